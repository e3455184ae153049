#pragma once

#include "Engine/Audio/AudioClip.h"

#include <cstdint>
#include <vector>

namespace Engine {

/// One playing of a clip, as the listener hears it at this moment.
struct Voice {
    /// New whenever a source begins or jumps.
    uint64_t id = 0;
    std::shared_ptr<const AudioClip> clip;
    /// Where in the clip it began, and where the game's clock has it now.
    float startTime = 0;
    float time = 0;
    bool loop = false;
    float pitch = 1;
    /// With its group and its distance worked in.
    float gain = 1;
    /// From -1, left, to 1, right.
    float pan = 0;
};

/// All that is to be heard. It tells the whole state, so an output that has missed one has lost nothing.
struct Mix {
    std::vector<Voice> voices;
    bool paused = false;
};

/// Turns mixes into sound. The game never asks it anything, so it plays the same with any output or none.
class IAudioOutput {
public:
    virtual ~IAudioOutput() = default;

    /// Once a frame.
    virtual void Present(const Mix& mix) = 0;
};

} // namespace Engine
