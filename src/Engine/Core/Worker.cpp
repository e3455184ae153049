#include "Engine/Core/Worker.h"

#include "Engine/Core/Completion.h"
#include "Engine/Core/MainThread.h"

#include <list>
#include <thread>

namespace Engine {
namespace {

/// Jobs are few and long (reading the configuration, packing a log), so each gets a thread of its own.
struct Job {
    std::function<void()> function;
    Completion<> completion;
    std::exception_ptr error;
    std::jthread thread; // last, so that it is joined first
};

std::list<Job> jobs;

void Finish(std::list<Job>::iterator job)
{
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
    job->thread = std::jthread([job, outstanding = BackgroundWork()] {
        try {
            job->function();
        } catch (...) {
            job->error = std::current_exception();
        }
        MainThread::Post([job] { Finish(job); });
    });
    return job->completion.GetTask();
}

void StopWorkers()
{
    while (!jobs.empty())
        std::exchange(jobs, {});
}

} // namespace Engine
