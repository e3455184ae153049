#pragma once

#include "Engine/Animation/Rig.h"

namespace Engine {

/// The state machine of one layer of one animator. Private to this folder.
class LayerPlayer {
public:
    using Parameters = std::vector<AnimatorParameter>;

    /// In its first state. All three outlive it.
    LayerPlayer(const AnimatorLayer& layer, const Rig& rig, Parameters& parameters, std::vector<bool> joints);

    const AnimatorState& State() const { return *_playing.back().state; }
    double NormalizedTime() const { return _playing.back().time; }

    void Reset() { Play(_layer.States.front(), 0); }

    /// Without a fade.
    void Play(const AnimatorState& state, double normalizedTime);

    /// Takes at most one transition, lets time pass, and adds the events that it passed. True if its pose has changed.
    bool Advance(float seconds, std::vector<const AnimatorEvent*>& events);

    /// Must be called after a parameter has changed, other than by `Advance`.
    void NoteChangedParameters() { _isSettled = false; }

    /// Lays its pose over that of the layers below.
    void Cover(Rig::Posture& posture) const;

    /// Seconds for one round, at its speed and by the parameters as they are now.
    float LengthOf(const AnimatorState& state) const;

private:
    struct Playback {
        const AnimatorState* state;
        /// In rounds, after and before the last advance.
        double time = 0;
        double previousTime = 0;
        /// Follows the parameter with a little lag, so that a sudden stop does not snap.
        float blendValue = 0;
        float weight = 1;
        float fadeSeconds = 0;
        /// As of the last advance.
        float roundsPerSecond = 0;
    };

    /// Two neighbours in a blend, and the share of the second.
    struct Mix {
        size_t first;
        size_t second;
        float weight;
    };

    static Mix MixOf(const AnimatorState& state, float blendValue);
    static bool HasReached(const Playback& playback, float exitTime);

    float BlendTarget(const AnimatorState& state) const;
    float RoundsPerSecond(const AnimatorState& state, float blendValue) const;
    bool AllHold(const std::vector<AnimatorCondition>& conditions) const;
    bool CanTake(const AnimatorTransition& transition) const;
    template <class Condition>
    const AnimatorTransition* FirstTransitionOrNull(Condition fits) const;
    const AnimatorTransition* NextTransitionOrNull() const;
    bool WaitsForParameters() const;
    void Take(const AnimatorTransition& transition);
    bool Advance(Playback& playback, float seconds) const;
    void CollectEvents(std::vector<const AnimatorEvent*>& events) const;
    void Sample(const Playback& playback, Rig::Posture& posture) const;

    const AnimatorLayer& _layer;
    const Rig& _rig;
    Parameters& _parameters;
    std::vector<bool> _joints;
    /// The last is the current state, and fades in over those before it.
    std::vector<Playback> _playing;
    /// Only a changed parameter can lead out of its state or change its speed. That is so in nearly every frame.
    bool _isSettled = false;
};

} // namespace Engine
