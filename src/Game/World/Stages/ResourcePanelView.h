#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Container/Inject.h"
#include "Game/Data/Values/Price.h"
#include "Game/Economy/Hud/FlightData.h"

namespace Game {

class AttentionService;
class InventoryService;
class UIItemsFlightService;
struct InventoryItem;

enum class ResourcePanelState {
    /// The player has all that is missing.
    Add,
    /// He has not, but can get it for gems.
    Convert,
    Disabled,
    Completed,
};

/// The row of one item in a `KeyUpgradeTooltip`: how much of it is delivered, and the button to deliver the rest.
class ResourcePanelView final : public Component {
public:
    /// Once. It shows the row.
    void BuildView(const InventoryItem& item, const Price& price, bool allowSearch, std::function<void()> onAdd,
                   std::function<void()> onConvert);

    void SetLoadedValue(int amount);
    void UpdateButtonsState(ResourcePanelState state);

    /// Lets icons fly into the row. `onUnloaded` is called when they have landed, or the row is hidden before.
    void CreateRewardFlyVfx(int amount, std::function<void()> onUnloaded);

    const std::string& ResourceID() const { return _resourceId; }
    /// What is still missing.
    Price PlacementPrice() const { return {_resourceId, static_cast<float>(_amountRequired - _amountLoaded)}; }
    ResourcePanelState State() const { return _state; }
    bool AnimationInProgress() const { return _animationInProgress; }

    /// The button that is shown: to add, or in its place to convert.
    SceneObject& ButtonTransform() const;

private:
    void OnEnabled() override;
    void OnDisabled() override;

    void SetCounterText();
    void SetAnimationInProgress(bool inProgress);
    void PlayIconBounce();

    Ref<Image> _resourceIcon;
    Ref<Text> _counterText;
    Ref<SceneObject> _completeView;
    Ref<CanvasGroup> _buttonGroup;
    Ref<Button> _addButton;
    Ref<Button> _convertButton;
    Ref<SceneObject> _magnifier;
    Ref<Button> _searchButton;
    /// Of the delivered amount, while the player lacks some of the rest. As `Theme::ColorOf` reads it.
    std::string _insufficientColor = "bad";
    Ref<SceneObject> _bounceRoot;
    float _counterScale = 1.15f;
    float _scaleTime = 0.35f;
    FlyAwayFlightSettings _flightSettings;

    Inject<UIItemsFlightService> _flights;
    Inject<InventoryService> _inventory;
    Inject<AttentionService> _attention;

    std::string _resourceId;
    bool _allowResourceSearch = false;
    int _amountRequired = 0;
    int _amountLoaded = 0;
    ResourcePanelState _state = ResourcePanelState::Disabled;
    bool _animationInProgress = false;
    std::optional<FlightItemReceiverData> _flightItemReceiverData;
    Tween _counterBounceTween;

    BOOST_DESCRIBE_CLASS(ResourcePanelView, (Component), (), (),
                         (_resourceIcon, _counterText, _completeView, _buttonGroup, _addButton, _convertButton,
                          _magnifier, _searchButton, _insufficientColor, _bounceRoot, _counterScale, _scaleTime,
                          _flightSettings))
};

} // namespace Game
