#pragma once

namespace Engine {

/// How frames follow each other. A change counts from the next frame on; a new frame loop begins with the defaults.
struct FramePace {
    /// The most frames in a second, when the program runs in real time.
    int targetFrameRate = 60;
    /// A window waits for the display before it shows a frame.
    bool verticalSync = true;
    /// One physics step as long as the frame, in place of the fixed ones.
    bool physicsOnceAFrame = false;

    static FramePace& Current()
    {
        static FramePace pace;
        return pace;
    }

    bool operator==(const FramePace&) const = default;
};

} // namespace Engine
