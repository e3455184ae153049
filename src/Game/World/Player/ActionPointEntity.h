#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/World/Player/IActionPointDetector.h"

#include <functional>
#include <memory>

namespace Game {

class ActionPointIndicatorView;
class ActionPointView;
class IVibrationService;
struct ActionPointTriggerStayData;

/// A spot on the floor where a character gets something done by standing there. It begins inactive: its owner activates
/// it when there is something to do.
///
///     _point = Make<ActionPointEntity>(config.ActionPointConfig, [this] { FinishCleaning(); });
class ActionPointEntity final : public BaseDisposable {
public:
    /// `onFailInteracting` is called when somebody enters while it is blocked. The callbacks may dispose the point.
    ActionPointEntity(ActionPointConfig config, std::function<void()> onActionComplete,
                      std::shared_ptr<const ActionPointInteractionAnimationData> interactionAnimationData = nullptr,
                      std::function<void()> onFailInteracting = {});

    /// Both do nothing the second time, and else reset the progress.
    void Activate();
    void Deactivate();
    bool IsActive() const { return static_cast<bool>(_activity); }

    /// Somebody is at work here.
    const ReactiveProperty<bool>& IsInteracting() const;
    /// The player is among those who are inside and count.
    bool IsPlayerInteracting() const;

    /// Whether the player may use it, and sees its mark. He may at first.
    void SetNeedToInteractWithPlayer(bool isNeeded);

    /// While it is blocked, nothing gets done.
    void SetInteractingBlocked(bool isBlocked);
    /// The key of the text that the indicator shows while blocked, from the next `SetInteractingBlocked` on.
    void SetUnlockText(std::string textKey);

private:
    void HandleTriggerStay(const ActionPointTriggerStayData& data);
    void HandleInteractionStateChanged(bool isInteracting);
    void OnActionComplete(bool isPlayer);
    void ResetProgress();

    const ActionPointConfig _config;
    std::function<void()> _onActionComplete;
    Inject<IVibrationService> _vibration;
    ReactiveProperty<float> _progress{*this};
    Ref<ActionPointIndicatorView> _indicatorView;
    Ref<ActionPointView> _view;
    Owned<BaseDisposable> _activity{*this};
    /// The seconds of work done.
    float _completeRelativeValue = 0;
    bool _isInteractingBlocked = false;
};

} // namespace Game
