#pragma once

#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"

namespace Game {

class ResourceConverterService;
class UIItemsFlightService;

/// One item that the player lacks. Gems bring all of it, each video a fixed part.
class ResourcesGetItem : public Component {
public:
    /// Of the video for that item.
    static std::string_view AdPlacementOf(std::string_view itemId);

    virtual void BuildView(const Price& neededResource);

    /// What is still lacking, and its price in gems.
    const Price& HardReward() const { return _hardReward; }
    Price HardPrice() const;
    /// The player has enough.
    bool IsResolved() const { return _isResolved; }
    /// After every purchase and every video.
    const Subject<>& OnChanged() const { return _onChanged; }

    /// Hands out what is lacking, for that button has taken the gems.
    void HandleHardRewarded(const Component& button);

protected:
    Inject<ResourceConverterService> _converter;

private:
    void ShowLacking();
    void SetEnoughState(bool enough);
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
    Inject<UIItemsFlightService> _flights;

    Price _hardReward;
    Price _adReward;
    bool _isResolved = false;
    Subject<> _onChanged{*this};

    BOOST_DESCRIBE_CLASS(ResourcesGetItem, (Component), (), (),
                         (_resourceIcons, _mainCountText, _hardCountText, _rewardedCountText, _enoughRoot,
                          _notEnoughRoot, _gemsButton, _rewardedButton))
};

} // namespace Game
