#include "Engine/Core/Worker.h"

#include "Engine/Core/Completion.h"
#include "Engine/Core/MainThread.h"

#include <algorithm>
#include <atomic>
#include <list>
#include <thread>

namespace Engine {
namespace {

/// Jobs are few and long (reading the configuration, packing a log), so each gets a thread of its own.
struct Job {
    std::function<void()> function;
    Completion<> completion;
    std::exception_ptr error;
    std::atomic<bool> isDone = false;
    std::jthread thread; // last, so that it is joined first
};

std::list<Job> jobs;

/// Each job posts this once. Of those that are done, the first to have been started is the first to end, so that the
/// game doesn't depend on which thread was quicker.
void FinishOne()
{
    const auto job = std::ranges::find_if(jobs, [](const Job& each) { return each.isDone.load(); });
    const Completion<> completion = job->completion;
    const std::exception_ptr error = std::move(job->error);
    jobs.erase(job);
    if (error)
        completion.Fail(error);
    else
        completion.Complete();
}

} // namespace

Task<> RunOnWorker(std::function<void()> function)
{
    const auto job = jobs.emplace(jobs.end());
    job->function = std::move(function);
    job->thread = std::jthread([job] {
        try {
            job->function();
        } catch (...) {
            job->error = std::current_exception();
        }
        job->isDone = true;
        MainThread::Post(FinishOne);
    });
    return job->completion.GetTask();
}

void WaitForWorkers()
{
    for (Job& job : jobs)
        if (job.thread.joinable())
            job.thread.join();
}

void StopWorkers()
{
    while (!jobs.empty())
        std::exchange(jobs, {});
}

} // namespace Engine
