/*
 * Registers the shop's component classes, then its offer conditions and the tracker of its offers.
 * It only fills registries and creates no view, condition handler or tracker itself. The
 * conditions and trackers are found by the class of a config, so this has to run before the first
 * offer is set up from its data.
 */
#include "Game/Economy/Shop/ShopComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Shop/Cards/IAPShopCardViewMini.h"
#include "Game/Economy/Shop/Cards/IAPShopCardViews.h"
#include "Game/Economy/Shop/Converters/ResourcesGetBuyAll.h"
#include "Game/Economy/Shop/Converters/ResourcesGetBuyHard.h"
#include "Game/Economy/Shop/Converters/ResourcesGetItemV2.h"
#include "Game/Economy/Shop/Converters/ResourcesGetPopupV2.h"
#include "Game/Economy/Shop/Converters/ResourcesGetPopupV3.h"
#include "Game/Economy/Shop/Converters/TimeSkipPopup.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferViews.h"
#include "Game/Economy/Shop/IAPShopPopup.h"
#include "Game/Economy/Shop/Offers/CommonOfferConditions.h"
#include "Game/Economy/Shop/Offers/InventoryRewardOfferTracker.h"
#include "Game/Economy/Shop/Offers/NoAdsChoosePopup.h"
#include "Game/Economy/Shop/Offers/NoAdsHUDButtonView.h"
#include "Game/Economy/Shop/Offers/OfferPopups.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

// A new component class of the shop has to be added to one of these lists; the grouping is only
// for reading.
void RegisterShopComponents()
{
    // The small money card listed here is also the cell that SoftOfferPopup instantiates for each
    // pack.
    RegisterComponent<IAPShopPopup, IAPShopCardViewGroup, IAPShopCardViewMiniHard, IAPShopCardViewMiniSoft,
                      IAPShopCardViewNoAds, IAPShopCardViewToolBooster, IAPCardRewardCell,
                      IAPCardRewardCellConsumable>();
    RegisterComponent<ResourcesGetPopup, ResourcesGetItem, TimeSkipPopup, TimeSkipPopupAnimation>();
    // The second and third versions of the popup are both registered, whichever of them the
    // content switches on.
    RegisterComponent<ResourcesGetPopupV2, ResourcesGetPopupV3, ResourcesGetItemV2, ResourcesGetBuyAll,
                      ResourcesGetBuyHard>();
    // OfferPopupBase is left out, because it is abstract and only its concrete popups can be made.
    RegisterComponent<NoAdsChoosePopup, NoAdsHUDButtonView, NoAdsOfferPopup, SoftOfferPopup, ToolBoosterOfferPopup>();
    RegisterComponent<ExpeditionResourceOfferHudButton, ExpeditionResourceOfferPopup, ExpeditionResourceOfferView,
                      ExpeditionResourceRewardCell>();

    // Without this, making a checker for an offer that has one of these conditions would throw
    // std::out_of_range.
    RegisterCommonOfferConditions();
    // The first class is the tracker, the rest are the configs it serves. All four kinds of offer
    // thus count as bought by the same rule, the lasting reward in the inventory.
    OfferTrackersFactory::Register<InventoryRewardOfferTracker, NoAdsOfferConfig, SoftOfferConfig,
                                   ToolBoosterOfferConfig, ExpeditionResourceOfferConfig>();
}

} // namespace Game
