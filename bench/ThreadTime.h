#pragma once

#include <ctime>

/// How long this thread has worked. Unlike the wall clock, it stands still while other programs have the core.
inline double ThreadMilliseconds()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}
