#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/World/Player/IActionPointDetector.h"

#include <functional>
#include <memory>
#include <vector>

namespace Engine {
class Collider;
class Image;
} // namespace Engine

namespace Game {

struct ActionPointTriggerStayData {
    /// The seconds that the one who stays needs in all.
    float Duration = 0;
    bool IsPlayer = false;
};

/// The mark of an action point on the floor. It knows who is inside, and who of them is at work.
class ActionPointView final : public DisposableComponent {
public:
    /// The config must last as long as the view.
    void BuildView(const ActionPointConfig& config, const ReactiveProperty<float>& progress,
                   std::shared_ptr<const ActionPointInteractionAnimationData> animationData,
                   std::function<void()> onFailInteracting);

    /// An inactive point is not seen, and has nobody inside.
    void SetActive(bool active);
    void SetNeedToInteractWithPlayer(bool isNeeded);
    void SetInteractingBlocked(bool isBlocked) { _isInteractingBlocked = isBlocked; }
    bool IsInteractingBlocked() const { return _isInteractingBlocked; }

    /// The work is done: if the point says so, all must walk in anew.
    void Complete();

    const ReactiveProperty<bool>& IsInteracting() const { return _isInteractingProperty; }
    bool IsPlayerInteracting() const;

    /// In each physics step, once for each who is at work.
    const Subject<ActionPointTriggerStayData>& OnCharacterTriggerStay() const { return _onCharacterTriggerStay; }

private:
    void HandleEnter(const Collider& other);
    void HandleStay(const Collider& other);
    void HandleExit(const Collider& other);
    IActionPointDetector* UsableDetectorOrNull(const Collider& other) const;
    bool MustStandFirst(const IActionPointDetector& detector) const;
    void StartInteraction(IActionPointDetector& detector);
    void StopInteraction(IActionPointDetector& detector);
    void DismissAll();

    /// Holds all that is seen, and the trigger.
    Ref<SceneObject> _model;
    Ref<Collider> _trigger;
    /// These two may be left out.
    Ref<SceneObject> _hidedFromPlayerModel;
    /// Covers the ring, and gives way as the work goes on.
    Ref<Image> _filler;
    BOOST_DESCRIBE_CLASS(ActionPointView, (DisposableComponent), (), (),
                         (_model, _trigger, _hidedFromPlayerModel, _filler))

    const ActionPointConfig* _config = nullptr;
    std::shared_ptr<const ActionPointInteractionAnimationData> _interactionAnimationData;
    std::function<void()> _onFailInteracting;
    ReactiveProperty<bool> _isInteractingProperty{*this};
    Subject<ActionPointTriggerStayData> _onCharacterTriggerStay{*this};
    std::vector<Ref<IActionPointDetector>> _currentDetectors;
    /// The point has opened under his feet, and wants him to walk in. His first step counts as that.
    Ref<IActionPointDetector> _standingSinceEnter;
    bool _isInteractingBlocked = false;
    bool _isNeedToInteractWithPlayer = true;
};

} // namespace Game
