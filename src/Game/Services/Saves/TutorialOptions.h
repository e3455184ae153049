#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Lets tests and benchmarks of other features play without being led.
struct TutorialOptions {
    /// Off, no line is played. What is completed, or skipped on request, still has its effects.
    bool IsOn = true;
};

} // namespace Game
