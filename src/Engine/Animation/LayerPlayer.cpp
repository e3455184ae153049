/*
 * Plays the states of one layer, cross-fades between them and lays the result over a posture.
 * `_playing` holds the states from oldest to newest: the newest one decides about transitions and
 * sends events, the others just fade out beneath it. `Advance` takes at most one transition, moves
 * every playback on, drops what is hidden and then gathers events; `Cover` turns the same list
 * into a pose. Time is counted in rounds of a state, not in seconds. `_isSettled` spares the
 * search for transitions while no parameter can have changed, so a change goes unnoticed until it
 * is cleared.
 */
#include "Engine/Animation/LayerPlayer.h"

namespace Engine {
namespace {

// The time in which the gap to the parameter shrinks to about 37 percent.
constexpr float BlendLagSeconds = 0.08f;

// A clip of one key has no length, and would loop without end in a single frame.
constexpr float ShortestState = 1 / 60.f;

// The states that fade out all cost a pose. Of a flickering parameter only the last few show.
constexpr size_t MostStatesAtOnce = 4;

/// How far into its clips a state is. The end of a round shows the last pose, not the first.
float ShareOf(const AnimatorState& state, double time)
{
    // In a loop 2.25 gives 0.25, but exactly 2 gives 1, where a plain fraction would give 0.
    const double share = state.Loop && time > 1 ? time - std::ceil(time) + 1 : std::min(time, 1.0);
    return static_cast<float>(state.Reverse ? 1 - share : share);
}

} // namespace

LayerPlayer::LayerPlayer(const AnimatorLayer& layer, const Rig& rig, Parameters& parameters, std::vector<bool> joints)
    : _layer(layer), _rig(rig), _parameters(parameters), _joints(std::move(joints))
{
    _playing.reserve(MostStatesAtOnce);
    Reset();
}

// Cuts off all fades. With both times equal no event is due until time moves, and then those
// before the starting point are left out.
void LayerPlayer::Play(const AnimatorState& state, double normalizedTime)
{
    const double time = std::max(0.0, normalizedTime);
    _playing.assign(1, {&state, time, time, BlendTarget(state)});
    _isSettled = false;
}

bool LayerPlayer::Advance(float seconds, std::vector<const AnimatorEvent*>& events)
{
    const AnimatorTransition* transition = _isSettled ? nullptr : NextTransitionOrNull();
    if (transition)
        Take(*transition);

    // Read before finished fades are removed, since their last step changes the pose too. The `|=`
    // below matters: with `||` the playbacks after the first change would not be advanced.
    bool changed = _playing.size() > 1;
    for (Playback& playback : _playing)
        changed |= Advance(playback, seconds);
    // At full weight the newest state hides all the others.
    if (_playing.back().weight >= 1)
        _playing.erase(_playing.begin(), _playing.end() - 1);
    CollectEvents(events);
    // Comes last, because a state just entered needs one step unsettled to work out its rate,
    // which is then kept.
    _isSettled = _isSettled || WaitsForParameters();
    return changed;
}

bool LayerPlayer::Advance(Playback& playback, float seconds) const
{
    const AnimatorState& state = *playback.state;
    if (playback.weight < 1)
        playback.weight =
            playback.fadeSeconds > 0 ? std::min(1.f, playback.weight + seconds / playback.fadeSeconds) : 1;
    const float target = BlendTarget(state);
    const bool isLagging = playback.blendValue != target;
    if (isLagging) {
        // The exponential makes the lag independent of the frame rate. Close to the target the
        // value snaps to it, so that the rate need not be worked out for ever.
        const float lagging = Lerp(target, playback.blendValue, std::exp(-seconds / BlendLagSeconds));
        playback.blendValue = std::abs(lagging - target) < 1e-3f ? target : lagging;
    }
    if (isLagging || !_isSettled)
        playback.roundsPerSecond = RoundsPerSecond(state, playback.blendValue);
    playback.previousTime = playback.time;
    playback.time += seconds * playback.roundsPerSecond;
    // A state that does not loop still counts as changed in the step that crosses its end, or its
    // last pose would not be shown.
    return state.blendBy || (!state.clips.empty() && (state.Loop || playback.previousTime < 1));
}

void LayerPlayer::CollectEvents(std::vector<const AnimatorEvent*>& events) const
{
    const Playback& now = _playing.back();
    if (now.state->Events.empty() || now.time == now.previousTime)
        return;
    const double firstRound = now.state->Loop ? std::floor(now.previousTime) : 0;
    double lastRound = now.state->Loop ? std::floor(now.time) : 0;
    // A loop that is about to be left at its end does not begin another round.
    if (const AnimatorTransition* next = NextTransitionOrNull(); next && next->ExitTime == 1)
        lastRound = firstRound;
    // From 0.95 to 1.05 a loop looks at rounds 0 and 1, and an event at 0 is sent for round 1. The
    // start of the span is excluded, so that nothing is sent twice, except at time 0, where the
    // first event would be lost.
    for (double round = firstRound; round <= lastRound; ++round)
        for (const AnimatorEvent& event : now.state->Events) {
            const double at = round + event.At;
            if ((at > now.previousTime || now.previousTime == 0) && at <= now.time && AllHold(event.If))
                events.push_back(&event);
        }
}

// Without the test for a trigger, a condition that stays true would lead from AnyState into the
// playing state again and again.
template <class Condition>
const AnimatorTransition* LayerPlayer::FirstTransitionOrNull(Condition fits) const
{
    for (const AnimatorTransition& transition : _layer.AnyState)
        if ((transition.hasTrigger || &_layer.States[transition.to] != &State()) && fits(transition))
            return &transition;
    for (const AnimatorTransition& transition : State().Transitions)
        if (fits(transition))
            return &transition;
    return nullptr;
}

const AnimatorTransition* LayerPlayer::NextTransitionOrNull() const
{
    return FirstTransitionOrNull([this](const AnimatorTransition& transition) { return CanTake(transition); });
}

// Exit times are ignored on purpose: where the conditions hold, time alone can make the transition
// fit, so the search has to go on.
bool LayerPlayer::WaitsForParameters() const
{
    return !FirstTransitionOrNull([this](const AnimatorTransition& transition) { return AllHold(transition.If); });
}

bool LayerPlayer::CanTake(const AnimatorTransition& transition) const
{
    return AllHold(transition.If) && (!transition.ExitTime || HasReached(_playing.back(), *transition.ExitTime));
}

bool LayerPlayer::AllHold(const std::vector<AnimatorCondition>& conditions) const
{
    return std::ranges::all_of(conditions, [this](const AnimatorCondition& condition) {
        return condition.Holds(_parameters[condition.parameter].value);
    });
}

bool LayerPlayer::HasReached(const Playback& playback, float exitTime)
{
    if (playback.state->Loop && exitTime <= 1)
        return std::floor(playback.time - exitTime) > std::floor(playback.previousTime - exitTime);
    return playback.time >= exitTime;
}

void LayerPlayer::Take(const AnimatorTransition& transition)
{
    for (const AnimatorCondition& condition : transition.If)
        if (AnimatorParameter& parameter = _parameters[condition.parameter];
            parameter.kind == AnimatorParameter::Kind::Trigger)
            parameter.value = 0;

    // The oldest state goes, and the next one becomes the base that `Cover` shows in full.
    if (_playing.size() == MostStatesAtOnce) {
        _playing.erase(_playing.begin());
        _playing.front().weight = 1;
    }
    const AnimatorState& state = _layer.States[transition.to];
    _playing.push_back(
        {.state = &state, .blendValue = BlendTarget(state), .weight = 0, .fadeSeconds = transition.Fade});
}

float LayerPlayer::BlendTarget(const AnimatorState& state) const
{
    return state.blendBy ? static_cast<float>(_parameters[*state.blendBy].value) : 0;
}

// Needs at least one clip, sorted by `At`. Between clips at 0 and 1.5, a value of 0.75 mixes them
// half and half; outside the range both places hold the same clip.
LayerPlayer::Mix LayerPlayer::MixOf(const AnimatorState& state, float blendValue)
{
    const auto above = std::ranges::upper_bound(state.clips, blendValue, {}, &BlendedClip::At);
    const BlendedClip& first = above == state.clips.begin() ? *above : above[-1];
    const BlendedClip& second = above == state.clips.end() ? first : *above;
    return {first.clip, second.clip, InverseLerp(first.At, second.At, blendValue)};
}

float LayerPlayer::RoundsPerSecond(const AnimatorState& state, float blendValue) const
{
    float speed = state.Speed;
    if (state.speedBy)
        speed *= std::max(0.f, static_cast<float>(_parameters[*state.speedBy].value));

    float length = state.Seconds;
    if (!state.clips.empty()) {
        const Mix mix = MixOf(state, blendValue);
        // Clips mixed half and half that last 1 and 0.6 seconds share a round of 0.8, which keeps
        // them in step.
        length = Lerp(_rig.Clip(mix.first).duration, _rig.Clip(mix.second).duration, mix.weight);
        // So that feet do not slide.
        if (const float fastest = state.clips.back().At; fastest > 0 && blendValue > fastest)
            speed *= blendValue / fastest;
    }
    return speed / std::max(length, ShortestState);
}

// Uses the value that the blend is heading for, not the lagging one. With a speed of 0 the length
// is infinite.
float LayerPlayer::LengthOf(const AnimatorState& state) const
{
    return 1 / RoundsPerSecond(state, BlendTarget(state));
}

void LayerPlayer::Cover(Rig::Posture& posture) const
{
    // Kept from call to call, so that posing allocates nothing.
    static Rig::Posture below, fading;

    // What lies below is saved before the first state overwrites it, since each newer state is
    // sampled over that and then mixed in. In a fade from rest to a height of 4 at weight 0.5 the
    // result is 2; a third state entering at weight 0 leaves it at 2, so nothing jumps. The
    // buffers are static and shared by all players, so calls must not overlap.
    if (_playing.size() > 1)
        below = posture;
    Sample(_playing.front(), posture);
    for (size_t i = 1; i < _playing.size(); ++i) {
        fading = below;
        Sample(_playing[i], fading);
        const float weight = _playing[i].weight;
        for (size_t joint = 0; joint < posture.size(); ++joint) {
            const auto& [position, rotation, scale] = posture[joint];
            posture[joint] = {Lerp(position, fading[joint].position, weight),
                              Lerp(rotation, fading[joint].rotation, weight), Lerp(scale, fading[joint].scale, weight)};
        }
    }
}

// Without clips the posture stays as it came in, which lets a lower layer show through.
void LayerPlayer::Sample(const Playback& playback, Rig::Posture& posture) const
{
    if (playback.state->clips.empty())
        return;
    const Mix mix = MixOf(*playback.state, playback.blendValue);
    const float share = ShareOf(*playback.state, playback.time);
    _rig.Sample(mix.first, share, 1, _joints, posture);
    if (mix.weight > 0)
        _rig.Sample(mix.second, share, mix.weight, _joints, posture);
}

} // namespace Engine
