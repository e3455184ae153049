#pragma once

#include "Engine/Core/Clock.h"

#include <algorithm>

namespace Engine {

/// How frames follow each other. A change counts from the next frame on; a new frame loop begins with the defaults.
struct FramePace {
    /// The most frames in a second, when the program runs in real time.
    int targetFrameRate = 60;
    /// A window waits for the display before it shows a frame.
    bool verticalSync = true;
    /// One physics step as long as the frame, in place of the fixed ones.
    bool physicsOnceAFrame = false;
    /// Until this real time, frames wait neither for their turn nor for the display, and few are drawn. It is for
    /// loading, whose steps each wait for the next frame.
    double hurriesUntil = 0;

    bool IsHurried() const { return Clock::RealTime() < hurriesUntil; }

    /// From the start of one frame to that of the next, at the least.
    double FrameSeconds() const
    {
        constexpr double InAHurry = 0.0005; // leaves the processor to the threads that do the loading
        // A display sets the pace by itself; sleeping right up to its beat would miss it every so often.
        constexpr double RoomForTheDisplay = 0.001;
        return IsHurried() ? InAHurry : 1.0 / std::max(targetFrameRate, 1) - RoomForTheDisplay;
    }

    static FramePace& Current()
    {
        static FramePace pace;
        return pace;
    }

    bool operator==(const FramePace&) const = default;
};

} // namespace Engine
