/*
 * Drives the store, the ads and the popups of a running game for tests. Remote settings, saved
 * preferences and the ad overlay are prepared before the start, and the other methods then act
 * through the game's services. Purchases and analytics are checked in the local data under Lumeno,
 * apart from what the game's services report.
 */
#include "Support/ShopFixture.h"

#include "Engine/Canvas/Text.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Ads/AdsOptions.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Local/LocalStore.h"

namespace Game {

void ShopFixture::UseAdOverlay()
{
    // The earlier registrations are copied into the new function and run first, so nothing that
    // was added before is lost.
    extras.game = [others = extras.game](ContainerBuilder& builder) {
        others(builder);
        builder.Instance(std::make_shared<AdsOptions>(AdsOptions{.UsesOverlay = true}));
    };
}

void ShopFixture::StartWithAdsDue(int adsWatched, std::string_view gameSettings)
{
    // The given settings are inserted as they are, so they must be valid JSON. Their braces are
    // not read by the format and need no doubling.
    SetRemoteConfig(fmt::format(
        R"({{"ads_groups": [{{"group": "default", "skip_after_interstitial": 5, "skip_after_rewarded": 5}}],
             "game_settings": {}}})",
        gameSettings));
    EditPreferences([&](Preferences& preferences) {
        // 9999 seconds are about 2 hours and 47 minutes, well over the first half hour.
        preferences.SetString(PrefsKeys::DISABLE_INTERSTITIAL, R"({"TotalSecondsSinceFirstLaunch": 9999})");
        preferences.SetString(PrefsKeys::ADS, fmt::format(R"({{"InterstitialsWatched": {}}})", adsWatched));
    });
    StartAndLoad();
}

void ShopFixture::BeginPurchase(const std::string& productId)
{
    // A refusal throws at once, so that Purchase does not go on to wait for something that was
    // never begun.
    if (!Resolve<PurchaseFlowService>().TryPurchase(PurchaseRequestData::From(productId, "test")))
        throw std::runtime_error("The store has not listed its products");
}

void ShopFixture::Purchase(const std::string& productId)
{
    BeginPurchase(productId);
    RunUntil("the purchase is confirmed", [this] { return UnconfirmedPurchases() == 0; });
}

int ShopFixture::UnconfirmedPurchases() const
{
    // A new LocalStore is made over the file for each call, so RunUntil sees the count change
    // while the game plays.
    return static_cast<int>(Lumeno::LocalStore(Data() / "Lumeno/store.json").NonConfirmed().size());
}

void ShopFixture::OfferMomentForAd()
{
    // The pause comes before the offer, so two offers in a row are at least 0.6 s apart.
    RunSeconds(0.6);
    Resolve<AdsManagerService>().ShowInterstitial(AdsPlacements::INTERSTITIAL_CELL_CLEANED);
}

int ShopFixture::AdsWatched() const
{
    return Resolve<AdsManagerService>().InterstitialsWatched();
}

bool ShopFixture::IsOpen(UIScreenType screen) const
{
    return Resolve<UIService>().HasOpenedScreen(screen);
}

void ShopFixture::RunUntilOpen(UIScreenType screen)
{
    RunUntil(
        fmt::format("{} is open", EnumName(screen)), [&] { return IsOpen(screen); }, 10);
    // The screen counts as open while it still moves in, and a tap at that time could miss its
    // button.
    RunSeconds(0.7);
}

void ShopFixture::RunUntilAllAreClosed()
{
    RunUntil(
        "no popup is open", [this] { return !Resolve<UIService>().IsShowingScreens(); }, 10);
}

std::string ShopFixture::TextOf(std::string_view pathEnd) const
{
    const SceneObject* label = FindObjectOrNull(pathEnd);
    // A missing label gives a text of its own, so a failed comparison tells it from a label that
    // is empty.
    return label ? std::string(label->GetComponent<Text>().GetText()) : "(not shown)";
}

std::vector<Lumeno::AnalyticsEvent> ShopFixture::Events(std::string_view name) const
{
    return Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read(name);
}

} // namespace Game
