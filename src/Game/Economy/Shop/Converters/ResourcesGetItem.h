#pragma once

#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"

namespace Game {

class ResourceConverterService;
class UIItemsFlightService;

/// One item that the player lacks. Gems bring all of it, each video a fixed part.
class ResourcesGetItem final : public Component {
public:
    /// Of the video for that item.
    static std::string_view AdPlacementOf(std::string_view itemId);

    void BuildView(const Price& neededResource);

private:
    Price HardPrice() const;
    void ShowLacking();
    void SetEnoughState(bool enough);
    void HandleHardRewarded();
    void HandleAdRewarded();
    void Grant(const Price& reward, const Component& button, std::string_view placement);

    std::vector<Ref<Image>> _resourceIcons;
    Ref<LocalizedText> _mainCountText;
    Ref<LocalizedText> _hardCountText;
    Ref<LocalizedText> _rewardedCountText;
    Ref<SceneObject> _enoughRoot;
    Ref<SceneObject> _notEnoughRoot;
    Ref<CurrencyButtonView> _gemsButton;
    Ref<RewardedButtonView> _rewardedButton;

    Inject<const InventoryContent> _inventoryContent;
    Inject<InventoryService> _inventory;
    Inject<ResourceConverterService> _converter;
    Inject<UIItemsFlightService> _flights;

    /// What is still lacking.
    Price _hardReward;
    Price _adReward;

    BOOST_DESCRIBE_CLASS(ResourcesGetItem, (Component), (), (),
                         (_resourceIcons, _mainCountText, _hardCountText, _rewardedCountText, _enoughRoot,
                          _notEnoughRoot, _gemsButton, _rewardedButton))
};

} // namespace Game
