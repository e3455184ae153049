#pragma once

#include "Game/Economy/Hud/PopupWithCounters.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"

namespace Game {

struct AdsContent;

/// Sells a parcel for a video, or for the gems that a video is worth. Its opener hands out the goods, and closes it.
class InstantOfferPopup final : public PopupWithCounters {
public:
    /// Is told how the player has paid: "hard" or "ad".
    using ClaimHandler = std::function<void(const std::string& paymentKind)>;

    void BuildView(const Price& rewardPrice, const std::string& placement, const std::string& analyticsShortName,
                   const ClaimHandler& onRewardClaimed);

private:
    Ref<LocalizedText> _header;
    Ref<Image> _rewardIcon;
    Ref<SceneObject> _rewardRoot;
    Ref<CurrencyButtonView> _gemsButton;
    Ref<RewardedButtonView> _rewardedButton;

    Inject<const AdsContent> _adsContent;

    BOOST_DESCRIBE_CLASS(InstantOfferPopup, (PopupWithCounters), (), (),
                         (_header, _rewardIcon, _rewardRoot, _gemsButton, _rewardedButton))
};

} // namespace Game
