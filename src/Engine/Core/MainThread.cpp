/*
 * Keeps two things under one mutex: the queue of functions that other threads post for the main
 * thread, and the count of background work still under way.
 */
#include "Engine/Core/MainThread.h"

#include "Engine/Core/Log.h"

#include <unistd.h>

#include <condition_variable>
#include <mutex>
#include <utility>
#include <vector>

namespace Engine {
namespace {

std::mutex mutex;
std::vector<std::function<void()>> posted;
int outstandingWork = 0;
std::condition_variable workDone;

std::vector<std::function<void()>> TakePosted()
{
    const std::scoped_lock lock(mutex);
    return std::exchange(posted, {});
}

} // namespace

bool MainThread::IsCurrent()
{
    // On Linux the first thread of a process has the process id as its thread id.
    return gettid() == getpid();
}

void MainThread::Post(std::function<void()> function)
{
    const std::scoped_lock lock(mutex);
    posted.push_back(std::move(function));
}

void MainThread::RunPosted()
{
    // The queue is emptied before the first function runs, so the lock is free and functions may
    // post more, which waits for the next call.
    for (const auto& function : TakePosted())
        Guarded("A posted function", function);
}

void MainThread::DropPosted()
{
    TakePosted();
}

BackgroundWork::BackgroundWork()
{
    const std::scoped_lock lock(mutex);
    ++outstandingWork;
}

BackgroundWork::~BackgroundWork()
{
    const std::scoped_lock lock(mutex);
    if (--outstandingWork == 0)
        workDone.notify_all();
}

bool BackgroundWork::WaitForAll(std::chrono::milliseconds atMost)
{
    std::unique_lock lock(mutex);
    return workDone.wait_for(lock, atMost, [] { return outstandingWork == 0; });
}

} // namespace Engine
