#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Hud/RewardClaimUIPresenter.h"
#include "Game/Economy/Shop/IAPShopPopupPresenter.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Screens/UIService.h"
#include "Support/ShopFixture.h"

namespace Game {
namespace {

using ShopPlayTest = ShopFixture;

TEST_F(ShopPlayTest, GemsAreBoughtFromTheCountersPlusAndMoneyWithThem)
{
    StartAndLoad();
    SetBalance("Gem", 5);
    const int money = Balance("Dollar");

    Tap("GemCounter");
    RunUntilOpen(UIScreenType::IAPShopPopup);
    TakePicture("shop");
    EXPECT_FALSE(FindObjectOrNull("IAPShopCardViewNoAds")) << "No ad has been seen yet";
    Tap("IAPShopCardViewMiniSoft/BuyButton");
    EXPECT_EQ(Balance("Dollar"), money) << "Five gems are too few";

    Tap("IAPShopCardViewMiniHard/BuyButton");
    RunSeconds(0.5);
    TakePicture("processing");
    EXPECT_TRUE(IsOpen(UIScreenType::PurchaseProcessingPopup));
    RunUntilOpen(UIScreenType::RewardClaimPopup);
    TakePicture("reward");
    EXPECT_EQ(Balance("Gem"), 85);
    EXPECT_FALSE(IsOpen(UIScreenType::IAPShopPopup));
    EXPECT_EQ(Events("iap_completed").at(0).extra1,
              R"({"ProductId":"gems_1","Name":"gems_1","Source":"counter_click"})");

    Tap("ClaimButton");
    RunUntilAllAreClosed();
    RunSeconds(0.3);
    TakePicture("flight");
    EXPECT_TRUE(FindObjectOrNull("FlightItem"));
    EXPECT_EQ(TextOf("GemCounter/Plate/CurrencyCountText"), "5");
    RunSeconds(2);
    EXPECT_EQ(TextOf("GemCounter/Plate/CurrencyCountText"), "85");

    Tap("IAPShopButton");
    RunUntilOpen(UIScreenType::IAPShopPopup);
    Tap("IAPShopCardViewMiniSoft/BuyButton");
    Tap("ClaimButton");
    RunUntilAllAreClosed();
    EXPECT_EQ(Balance("Gem"), 35);
    EXPECT_EQ(Balance("Dollar"), money + 50);
    EXPECT_FALSE(Resolve<BlockerService>().IsBlockedBy(Blocker::Interstitial, IAPShopPopupPresenter::BlockerId));
}

TEST_F(ShopPlayTest, ItScrollsToWhatIsLackingAndLeavesOutWhatIsOwned)
{
    EditPreferences(
        [](Preferences& saves) { saves.SetString("Tools", R"({"HammerBoost":{"WasFreeBoosterUsed":true}})"); });
    StartWithAdsDue(1);
    Resolve<FeaturesService>().EnableFeature(FeatureType::FlamethrowerBooster);

    Tap("DollarCounter");
    RunUntilOpen(UIScreenType::IAPShopPopup);
    RunSeconds(0.5);
    TakePicture("scrolled");
    const auto& shopList = FindObjectOrNull("Panel/Scroll")->GetComponent<ScrollArea>();
    EXPECT_GT(shopList.Offset().y, 0);
    EXPECT_FLOAT_EQ(shopList.Offset().y, shopList.Range().y);
    OfferMomentForAd();
    EXPECT_EQ(AdsWatched(), 1) << "No ad breaks into the shop";
    Tap("Panel/CloseButton");

    Tap("IAPShopButton");
    RunUntilOpen(UIScreenType::IAPShopPopup);
    TakePicture("top");
    Tap("IAPShopCardViewToolBoosterHammer/BuyButton");
    Tap("ClaimButton");
    EXPECT_EQ(Balance("ToolBoosterForever"), 1);

    Tap("IAPShopButton");
    RunUntilOpen(UIScreenType::IAPShopPopup);
    EXPECT_FALSE(FindObjectOrNull("IAPShopCardViewToolBoosterHammer"));
    EXPECT_TRUE(FindObjectOrNull("IAPShopCardViewToolBoosterFlamethrower"));
    EXPECT_TRUE(FindObjectOrNull("IAPShopCardViewNoAds"));
}

TEST_F(ShopPlayTest, RewardsFillTwoRowsAndThenGrowNarrower)
{
    StartAndLoad();
    const struct {
        size_t rewards;
        std::vector<size_t> rows;
        float width;
    } cases[] = {{3, {3}, 280}, {5, {3, 2}, 280}, {7, {4, 3}, 225}};
    for (const auto& [count, rows, width] : cases) {
        SCOPED_TRACE(count);
        std::vector<RewardInfo> rewards{{"NoAds", 1}, {"Dollar", 25000}};
        rewards.resize(count, {"ResPlank", 12});
        Resolve<RewardClaimUIPresenter>().ShowRewardsScreen(rewards);
        RunSeconds(1);
        TakePicture(std::to_string(count));

        std::vector<size_t> shown;
        for (const SceneObject* row : FindObjectOrNull("RowsRoot")->Children()) {
            shown.push_back(row->Children().size());
            EXPECT_FLOAT_EQ(row->Children()[0]->GetComponent<RectTransform>().Size().x, width);
        }
        EXPECT_EQ(shown, rows);
        Tap("ClaimButton");
        RunUntilAllAreClosed();
    }
}

TEST_F(ShopPlayTest, RestoringAfterTheSavesAreGoneEndsTheAdsWithoutTheGift)
{
    StartAndLoad();
    const int gems = Balance("Gem");
    Tap("SettingsButton");
    Tap("RestorePurchasesButton");
    RunSeconds(1);
    EXPECT_EQ(TextOf("RestorePurchasesButton/Label"), "Nothing to restore");
    Tap("CloseButton");
    RunUntilAllAreClosed();
    Purchase("no_ads");
    EXPECT_EQ(Balance("Gem"), gems + 100);

    EditPreferences([](Preferences& saves) { saves.DeleteAll(); });
    StartWithAdsDue(1);
    EXPECT_EQ(Balance("NoAds"), 0);
    Tap("SettingsButton");
    Tap("RestorePurchasesButton");
    Tap("ClaimButton");
    Tap("RestorePurchasesButton");
    RunSeconds(1);
    EXPECT_FALSE(IsOpen(UIScreenType::RewardClaimPopup)) << "Nothing is missing any more";
    EXPECT_EQ(TextOf("RestorePurchasesButton/Label"), "Purchases restored");
    EXPECT_EQ(Balance("NoAds"), 1);
    EXPECT_EQ(Balance("Gem"), gems);

    OfferMomentForAd();
    EXPECT_EQ(AdsWatched(), 1);
}

TEST_F(ShopPlayTest, BuyingWhatTheStoreKnowsAsOwnedRestoresIt)
{
    StartAndLoad();
    const int gems = Balance("Gem");
    Purchase("no_ads");
    EditPreferences([](Preferences& saves) { saves.DeleteAll(); });
    StartAndLoad();

    BeginPurchase("no_ads");
    RunUntilOpen(UIScreenType::RewardClaimPopup);

    EXPECT_EQ(Balance("NoAds"), 1);
    EXPECT_EQ(Balance("Gem"), gems);
}

TEST_F(ShopPlayTest, APurchaseArrivesThoughItsPopupsCannotBeShown)
{
    StartAndLoad();
    const int gems = Balance("Gem");

    Resolve<BlockerService>().Block(Blocker::Cinematic, "test");
    Purchase("gems_1");
    EXPECT_EQ(Balance("Gem"), gems + 80);
    Resolve<BlockerService>().Unblock(Blocker::Cinematic, "test");
    RunUntilOpen(UIScreenType::RewardClaimPopup);
    EXPECT_FALSE(Resolve<UIService>().HasOpenedOrQueuedScreen(UIScreenType::PurchaseProcessingPopup));
    Tap("ClaimButton");

    for (InventoryItem& item : Resolve<InventoryContent>().Items)
        item.RewardCellTemplateLink = {};
    Purchase("gems_1");
    EXPECT_EQ(log.Take("Showing what was bought failed"), 1);
    EXPECT_EQ(Balance("Gem"), gems + 160);
    RunUntilAllAreClosed();
}

TEST_F(ShopPlayTest, AStoreThatIsSlowFailsOrListsNothingLeavesTheGamePlayable)
{
    StartAndLoad();
    const int gems = Balance("Gem");

    Resolve<GeneralContent>().PurchaseLoadingScreenActiveTime = 0.2f;
    BeginPurchase("gems_1");
    RunUntilAllAreClosed();
    EXPECT_EQ(Balance("Gem"), gems);
    Tap("ClaimButton");
    EXPECT_EQ(Balance("Gem"), gems + 80) << "The late answer still counts";

    Resolve<GeneralContent>().PurchaseLoadingScreenActiveTime = 15;
    const std::filesystem::path ledger = Data() / "Lumeno/store.json";
    std::filesystem::remove(ledger);
    std::filesystem::create_directories(ledger / "in the way");
    BeginPurchase("gems_1");
    RunUntilAllAreClosed();
    EXPECT_GE(log.Take("store.json"), 1);
    std::filesystem::remove_all(ledger);

    extras.game = [](ContainerBuilder& builder) {
        builder.Factory<IProductsContainer>([](Container&) { return std::make_shared<ProductsContent>(); });
    };
    Restart();
    Tap("IAPShopButton");
    Tap("IAPShopCardViewMiniHard/BuyButton");
    EXPECT_TRUE(FindObjectOrNull("BuyButton/Loader"));
    EXPECT_FALSE(IsOpen(UIScreenType::PurchaseProcessingPopup));
    Tap("Panel/CloseButton");
    RunUntilAllAreClosed();
    EXPECT_EQ(Balance("Gem"), gems + 80);
}

} // namespace

} // namespace Game
