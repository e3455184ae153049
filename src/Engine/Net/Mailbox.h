#pragma once

#include "Engine/Core/MainThread.h"

#include <memory>

namespace Engine {

/// The way from a network thread to an object on the main thread that may end before its mail arrives. Copies lead to
/// the same object.
class Mailbox {
public:
    /// From any thread. The function runs on the main thread, in order of posting, unless the box is closed by then.
    void Post(std::function<void()> function) const
    {
        MainThread::Post([open = _open, function = std::move(function)] {
            if (*open)
                function();
        });
    }

    /// Main thread only.
    void Close() { *_open = false; }

private:
    std::shared_ptr<bool> _open = std::make_shared<bool>(true);
};

} // namespace Engine
