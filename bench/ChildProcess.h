#pragma once

#include <sys/types.h>

#include <functional>

/// Runs a function in a copy of this process. What it loads stays out of this one's memory and caches.
class ChildProcess {
public:
    explicit ChildProcess(const std::function<void()>& work);

    /// Returns the most memory that it has held, in megabytes. Throws if the function did.
    double Wait() const;

private:
    pid_t _id;
};
