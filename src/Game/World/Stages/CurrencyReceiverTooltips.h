#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Services/Screens/BaseTooltip.h"
#include "Game/World/Stages/ReceiverLockData.h"

namespace Engine {
class Button;
class Template;
} // namespace Engine

namespace Game {

class ConverterPresenter;
class Cost;
class CurrencyReceiverRewardCell;
class InventoryService;
class LocalizedText;
struct InventoryContent;

/// A tooltip that comes with its pay spot, and is switched off while it is hidden.
class CurrencyReceiverTooltip : public BaseTooltip {
public:
    void OnShow() override;

protected:
    /// The last step of `BuildView`.
    void WaitHiddenAt(FollowPositionData anchor);
    void OnHideAnimationCompleted() override;

    BOOST_DESCRIBE_CLASS(CurrencyReceiverTooltip, (BaseTooltip), (), (), ())
};

/// Lists what the player lacks for a price, and offers to get it. It hides itself once he has enough.
class NotEnoughTooltip final : public CurrencyReceiverTooltip {
public:
    void BuildView(std::shared_ptr<const Cost> cost, FollowPositionData anchor);
    void OnShow() override;

private:
    void HandleBalanceChanged(const std::string& item);
    void UpdateCells();

    Ref<Button> _convertButton;
    Ref<SceneObject> _cellsParent;
    std::shared_ptr<const Template> _cellTemplate;
    BOOST_DESCRIBE_CLASS(NotEnoughTooltip, (CurrencyReceiverTooltip), (), (),
                         (_convertButton, _cellsParent, _cellTemplate))

    Inject<ConverterPresenter> _converter;
    Inject<InventoryContent> _inventoryContent;
    Inject<InventoryService> _inventory;

    std::shared_ptr<const Cost> _cost;
    std::map<std::string, Ref<CurrencyReceiverRewardCell>> _cells;
};

/// Tells why a pay spot takes no money. Its text follows the reason.
class UpgradeLockedTooltip final : public CurrencyReceiverTooltip {
public:
    void BuildView(const ReactiveProperty<ReceiverLockData>& unlockCondition, FollowPositionData anchor);

private:
    void ShowReason(ReceiverLockData lock);

    Ref<LocalizedText> _text;
    BOOST_DESCRIBE_CLASS(UpgradeLockedTooltip, (CurrencyReceiverTooltip), (), (), (_text))
};

} // namespace Game
