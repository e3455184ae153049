#pragma once

#include <functional>
#include <memory>

namespace Lumeno {

/// Brings the native part's calls to the main thread. Any thread may copy, use and free it.
class LMThreadService {
public:
    /// On the main thread at once, else in the next frame, in the order of the calls. A failure is reported as an error
    /// of the SDK.
    void RunOnMainThread(std::function<void()> action) const;

    /// On the main thread: no copy runs anything from now on.
    void Stop() { *_running = false; }

private:
    std::shared_ptr<bool> _running = std::make_shared<bool>(true);
};

} // namespace Lumeno
