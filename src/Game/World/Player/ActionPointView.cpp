/*
 * Turns the trigger events of colliders into characters who start and stop working. An enter lists
 * a usable detector in `_currentDetectors`, a stay of a listed one is passed on unless the point
 * is blocked or he must stand first, and an exit strikes him off. `_isInteractingProperty` is one
 * flag for all who are inside, not one for each. `BuildView` has to come before the other calls,
 * since it supplies `_config`.
 */
#include "Game/World/Player/ActionPointView.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace Game {

namespace {

bool IsMoving(const IActionPointDetector& detector)
{
    constexpr float SpeedComparisonBorder = 0.0001f;
    return detector.CurrentSpeed() > SpeedComparisonBorder;
}

} // namespace

void ActionPointView::BuildView(const ActionPointConfig& config, const ReactiveProperty<float>& progress,
                                std::shared_ptr<const ActionPointInteractionAnimationData> animationData,
                                std::function<void()> onFailInteracting)
{
    // Only the address is kept, so the config must outlive its use here.
    _config = &config;
    _interactionAnimationData = std::move(animationData);
    _onFailInteracting = std::move(onFailInteracting);

    _trigger->OnTriggerEnter.Subscribe(Disposables(), [this](const Collider& other) { HandleEnter(other); });
    _trigger->OnTriggerStay.Subscribe(Disposables(), [this](const Collider& other) { HandleStay(other); });
    _trigger->OnTriggerExit.Subscribe(Disposables(), [this](const Collider& other) { HandleExit(other); });
    // The filler shows what is left to do: a progress of 0.25 fills it to 0.75. It stays out of it
    // where an indicator shows the progress.
    if (_filler && !config.IsNeedToIndicator && !config.HideProgressFill)
        progress.Subscribe(Disposables(), [this](float share) { _filler->SetFillAmount(1 - share); });
}

void ActionPointView::SetActive(bool active)
{
    _model->SetActive(active);
    if (!active)
        DismissAll();
}

void ActionPointView::SetNeedToInteractWithPlayer(bool isNeeded)
{
    _isNeedToInteractWithPlayer = isNeeded;
    if (_hidedFromPlayerModel)
        _hidedFromPlayerModel->SetActive(isNeeded && !_config->HideFloorIndicator);
}

void ActionPointView::Complete()
{
    // Once struck off the list, those inside are ignored by `HandleStay` until they enter again.
    // Otherwise they would go straight on with the next round.
    if (_config->TriggerEnterRequired)
        DismissAll();
}

bool ActionPointView::IsPlayerInteracting() const
{
    return std::ranges::any_of(_currentDetectors,
                               [](const auto& detector) { return detector && detector->IsPlayer(); });
}

void ActionPointView::HandleEnter(const Collider& other)
{
    IActionPointDetector* detector = UsableDetectorOrNull(other);
    if (!detector)
        return;
    // Who stands still at his enter did not walk in. He is only remembered, and his first move
    // repeats the enter from `HandleStay`. The next usable enter overwrites the note, so one
    // detector at a time is remembered.
    _standingSinceEnter = _config->TriggerEnterRequired && !IsMoving(*detector) ? detector : nullptr;
    if (_standingSinceEnter)
        return;

    _currentDetectors.emplace_back(detector);
    // He is listed already, so `HandleStay` starts the work as soon as he stands. On this path a
    // blocked point does not call `_onFailInteracting`.
    if (MustStandFirst(*detector))
        return;

    if (!_isInteractingBlocked)
        StartInteraction(*detector);
    else if (_onFailInteracting)
        _onFailInteracting();
}

void ActionPointView::HandleStay(const Collider& other)
{
    IActionPointDetector* detector = UsableDetectorOrNull(other);
    // He moves now, so the repeated enter clears the note and lists him.
    if (detector && detector == _standingSinceEnter && IsMoving(*detector))
        return HandleEnter(other);
    if (!detector || std::find(_currentDetectors.begin(), _currentDetectors.end(), detector) == _currentDetectors.end())
        return;

    if (MustStandFirst(*detector) || _isInteractingBlocked) {
        // Once the flag is down, further stays send no more stops.
        if (_isInteractingProperty.Value()) {
            _isInteractingProperty.Set(false);
            StopInteraction(*detector);
        }
        return;
    }

    // Reached by somebody who was listed without starting, because he was still walking or the
    // point was blocked.
    if (!_isInteractingProperty.Value())
        StartInteraction(*detector);
    _onCharacterTriggerStay.Emit(
        {detector->GetActionPointDetectorDataByType(_config->ActionPointType, _config->ID), detector->IsPlayer()});
}

void ActionPointView::HandleExit(const Collider& other)
{
    auto* detector = other.Object().GetComponentOrNull<IActionPointDetector>();
    if (!detector)
        return;

    // Whether or not he may still use the point: he may have lost that right while inside.
    std::erase(_currentDetectors, detector);
    // Others may still be at work, so the flag falls only with the last to leave.
    if (_currentDetectors.empty())
        _isInteractingProperty.Set(false);
    StopInteraction(*detector);
}

IActionPointDetector* ActionPointView::UsableDetectorOrNull(const Collider& other) const
{
    auto* detector = other.Object().GetComponentOrNull<IActionPointDetector>();
    if (!detector || (detector->IsPlayer() && !_isNeedToInteractWithPlayer))
        return nullptr;
    return detector->CanInteractWithActionPointByType(_config->ActionPointType) ? detector : nullptr;
}

bool ActionPointView::MustStandFirst(const IActionPointDetector& detector) const
{
    return _config->InteractOnStop && IsMoving(detector);
}

void ActionPointView::StartInteraction(IActionPointDetector& detector)
{
    _isInteractingProperty.Set(true);
    // A listener may have closed the point just now; then nobody would tell him to stop.
    if (_isInteractingProperty.Value())
        detector.StartInteraction(_config->ActionPointType, _interactionAnimationData.get());
}

void ActionPointView::StopInteraction(IActionPointDetector& detector)
{
    detector.StopInteraction(_config->ActionPointType, _interactionAnimationData.get());
}

void ActionPointView::DismissAll()
{
    _isInteractingProperty.Set(false);
    // The list is emptied before anybody is told to stop. A call that leads back here then finds
    // nobody to dismiss twice, and the loop runs over a list that no handler can change.
    for (const Ref<IActionPointDetector>& detector : std::exchange(_currentDetectors, {}))
        if (detector)
            StopInteraction(*detector);
}

} // namespace Game
