/*
 * Moves the machine's model to match production. BuildView must run first: it measures the clips
 * and chooses between two ways, an animator steered by parameters or, when a start clip is named,
 * poses worked out from the time.
 */
#include "Game/Prison/Production/ProductionStationView.h"

#include "Engine/Core/Clock.h"
#include "Engine/Render/Model.h"
#include "Game/Base/Lookup.h"

namespace Game {

namespace {

constexpr NameHash IsActive("IsActive");
constexpr NameHash WorkSpeed("WorkSpeed");

/// However short its batches are, a machine moves no faster than one round in so many seconds.
constexpr float ShortestRound = 0.1f;

} // namespace

void ProductionStationStage1View::BuildView(StationResourcesData resources, float craftTime)
{
    _resources = std::move(resources);
    const float round = std::max(ShortestRound, craftTime);
    // A clip of 2 seconds and a craftTime of 4 give a speed of 0.5, so one round fills one batch.
    // A craftTime of 0 counts as 0.1.
    if (!_workingClip.empty())
        _workingSpeed = ClipLength(_workingClip) / round;
    if (!_workStartClip.empty()) {
        _manual = ManualAnimation{
            .player{*_stationAnimator, *_visibilityRenderer},
            .idle = IdleAnimationStateMachine(ClipLength(_idleClip)),
            .craft{ClipLength(_workStartClip), ClipLength(_workCycleClip), ClipLength(_workEndClip), round}};
    }
}

void ProductionStationStage1View::UpdateWorkAnimation(bool isWorking)
{
    // A posed machine gets only its idle pose here. While it works, UpdateCraftProgress sets the
    // pose from the batch's time.
    if (_manual) {
        if (!isWorking)
            _manual->player.Play(_manual->idle.Evaluate(static_cast<float>(Clock::GameTime())));
    } else if (_stationAnimator) {
        _stationAnimator->SetBool(IsActive, isWorking);
        _stationAnimator->SetFloat(WorkSpeed, isWorking ? _workingSpeed : 1);
    }
}

void ProductionStationStage1View::UpdateCraftProgress(float elapsed)
{
    if (_manual)
        _manual->player.Play(_manual->craft.Evaluate(elapsed));
}

void ProductionStationStage1View::SetAnimatorBool(const NameHash& parameter, bool value)
{
    if (const Ref<Animator>& animator = _interactionAnimator ? _interactionAnimator : _stationAnimator)
        animator->SetBool(parameter, value);
}

float ProductionStationStage1View::ClipLength(const std::string& name) const
{
    // An unnamed clip returns before the animator is touched, so a template that names no clips
    // needs no animator.
    if (name.empty())
        return 0;
    const std::vector<const ModelClip*> clips = _stationAnimator->Clips();
    return GetEntry(clips, name, &ModelClip::name, "The clips of a station")->duration;
}

} // namespace Game
