#pragma once

#include "Engine/Canvas/Image.h"
#include "Game/Data/Sections/OfferSlotInfo.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"

namespace Game {

class PurchaseFlowService;

/// What the two cards share that sell workers: a picture, lines about them, and the button with the price.
class GroupWorkersOfferPopupSlot : public Component {
protected:
    void BuildCard(std::string_view header, const AssetSpriteInAtlasLink& icon, const std::string& productId);
    /// Without a level, the lines that would tell of its speed or capacity have no value.
    void AddStats(const std::vector<OfferSlotStat>& stats, const WorkersLevel* level, const AssetLink<Template>& line);

    Ref<LocalizedText> _header;
    /// All show the same picture: a crowd is several of one.
    std::vector<Ref<Image>> _icons;
    Ref<SceneObject> _statsRoot;
    /// A `Base/StoreButton`.
    Ref<Button> _purchaseButton;

private:
    Inject<PurchaseFlowService> _purchases;

    BOOST_DESCRIBE_CLASS(GroupWorkersOfferPopupSlot, (Component), (), (_header, _icons, _statsRoot, _purchaseButton),
                         ())
};

/// Sells one worker of a pair, or one level of a crew.
class GroupWorkersOfferPopupSlotSmall final : public GroupWorkersOfferPopupSlot {
public:
    void BuildView(const OfferSlotInfoSmall& slotInfo, const WorkersLevel* level, OfferSlotState state,
                   std::function<void()> onLockedSlotClick);
    void UpdateRoots(OfferSlotState state);
    /// Shows so many of its pictures, as far as it has them.
    void SetHeadCount(int count);

private:
    Ref<SceneObject> _availableRoot;
    Ref<SceneObject> _boughtRoot;
    Ref<SceneObject> _lockedRoot;
    Ref<Button> _lockedRootButton;

    BOOST_DESCRIBE_CLASS(GroupWorkersOfferPopupSlotSmall, (GroupWorkersOfferPopupSlot), (), (),
                         (_availableRoot, _boughtRoot, _lockedRoot, _lockedRootButton))
};

/// Sells all of them at once, for less.
class GroupWorkersOfferPopupSlotMain final : public GroupWorkersOfferPopupSlot {
public:
    void BuildView(const OfferSlotInfoBig& slotInfo, const WorkersLevel* level);

private:
    Ref<IAPPriceLoader> _priceBeforeDiscount;
    Ref<LocalizedText> _discountText;

    BOOST_DESCRIBE_CLASS(GroupWorkersOfferPopupSlotMain, (GroupWorkersOfferPopupSlot), (), (),
                         (_priceBeforeDiscount, _discountText))
};

} // namespace Game
