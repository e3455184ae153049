/*
 * Forks, runs the function in the child and passes success or failure on through the exit status.
 */
#include "ChildProcess.h"

#include <fmt/core.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <stdexcept>

ChildProcess::ChildProcess(const std::function<void()>& work)
{
    // Text still buffered at the fork would be copied into the child and could be printed twice.
    std::fflush(nullptr);
    _id = fork();
    if (_id != 0)
        return;
    try {
        work();
        _exit(0);
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        _exit(1);
    }
}

double ChildProcess::Wait() const
{
    int status = 0;
    rusage usage{};
    if (_id < 0 || wait4(_id, &status, 0, &usage) != _id || status != 0)
        throw std::runtime_error("A child process of the benchmark has failed");
    // Linux counts in units of 1024 bytes: 500,000 of them become 512 megabytes.
    return static_cast<double>(usage.ru_maxrss) * 1024 / 1e6;
}
