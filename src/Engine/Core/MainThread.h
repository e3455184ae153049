#pragma once

#include <chrono>
#include <functional>

namespace Engine {

/// The one way from other threads into the game.
namespace MainThread {

bool IsCurrent();

/// From any thread: runs the function at the beginning of the next frame, in order of posting. An error goes to the
/// log.
void Post(std::function<void()> function);

/// For the frame loop.
void RunPosted();
void DropPosted();

} // namespace MainThread

/// Held as long as a request to a server is under way, and let go after its answer is posted. A simulated clock stands
/// still meanwhile.
class BackgroundWork {
public:
    BackgroundWork();
    BackgroundWork(const BackgroundWork&) : BackgroundWork() {}
    BackgroundWork& operator=(const BackgroundWork&) = default;
    ~BackgroundWork();

    /// Returns whether all work is done.
    static bool WaitForAll(std::chrono::milliseconds atMost);
};

} // namespace Engine
