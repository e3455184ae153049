/*
 * Runs the SDK's functions against the local bridge and checks what lasts when the app is made
 * anew. An override or a content file is written before Restart, for it is read at the start.
 * Where an answer comes later, through a callback that writes to a local variable, frames are run
 * before that variable is read.
 */
#include "Lumeno/LumenoApp.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Lumeno/Local/LocalRemoteConfig.h"
#include "Lumeno/Lumeno.h"

namespace Lumeno {
namespace {

using namespace Engine;
using testing::ElementsAre;

/// The facade with the desktop's native part, through restarts.
struct LumenoAppTest : EngineTest {
    LumenoAppTest()
    {
        Start<DataFolder>(Folder());
        Start<Preferences>();
    }

    void Restart()
    {
        // The old app ends before the new one is made, since LMManager::Instance can stand for
        // only one. DataFolder and Preferences stay, and carry the state over.
        sdk.Reset();
        sdk = Make<LumenoApp>();
        EXPECT_EQ(manager().InitState(), EInitState::None);
        EXPECT_EQ(remoteConfig(), nullptr);
        RunUntil(isInitialized, 0.1);
    }

    static LMManager& manager() { return LMManager::Instance(); }

    void Override(std::string_view json) { WriteFile(Folder() / LocalRemoteConfig::OverrideFile, json); }

    BillingError Buy(const LMProductInfo& product)
    {
        std::optional<BillingError> answer;
        // The outer optional says whether the callback came; the error inside is empty on success.
        // Without an answer within a second, value() throws, so silence isn't taken for success.
        PurchaseProduct(owner, product, [&](bool, const auto&, const BillingError& error) { answer.emplace(error); });
        RunSeconds(1);
        return answer.value();
    }

    std::vector<LMPurchasedProduct> NonConfirmed()
    {
        std::vector<LMPurchasedProduct> purchases;
        GetNonConfirmedProducts(owner, [&](const auto& given, const auto&) { purchases = given; });
        RunFrames();
        return purchases;
    }

    Owned<LumenoApp> sdk{owner};
};

} // namespace

TEST_F(LumenoAppTest, AFileInTheDataFolderChangesOnlyWhatItNamesAndABrokenOneNothing)
{
    Override(R"({"runtime": {"debug": 1}, "game_settings": {"Safe": {"Size": 3}, "Mine": "{broken"}})");
    Restart();
    EXPECT_TRUE(IsDebugUser());
    // Safe is an object in the override and arrives as compact text; Mine is a text already and is
    // kept as it stands, though it isn't JSON.
    EXPECT_EQ(gameConfig().Safe, R"({"Size":3})");
    EXPECT_EQ(gameConfig().Mine, "{broken");
    EXPECT_THAT(gameConfig().OffersAvailability, testing::StartsWith("{"));

    // One is cut off, one is no object, and one has an unknown member, for which its valid debug
    // of 1 is dropped too.
    for (const char* broken : {"{", "[]", R"({"runtime": {"debug": 1, "debgu": 1}})"}) {
        Override(broken);
        Restart();
        EXPECT_FALSE(IsDebugUser());
        EXPECT_THAT(gameConfig().DestructibleObjectSettings, testing::StartsWith("["));
        EXPECT_EQ(log.Take("remote-config.json' is ignored"), 1) << broken;
    }
}

TEST_F(LumenoAppTest, APurchaseWaitsForItsConfirmationThroughARestart)
{
    const LMProductInfo gems{LMProductType::Consumable, "gems"};
    const LMProductInfo noAds{LMProductType::NonConsumable, "no_ads"};
    Restart();
    EXPECT_FALSE(Buy(gems));
    EXPECT_FALSE(Buy(noAds));

    Restart();
    ASSERT_EQ(NonConfirmed().size(), 2);
    // Tried with the gems because no_ads would be refused as ItemAlreadyOwned: it is owned from
    // the moment it is bought.
    EXPECT_EQ(Buy(gems).value().Type, LMBillingErrorType::ProductAlreadyBought);
    for (const LMPurchasedProduct& purchase : NonConfirmed())
        ConfirmPurchase(purchase, [](bool success, const auto&) { EXPECT_TRUE(success); });

    Restart();
    EXPECT_EQ(NonConfirmed().size(), 0);
    EXPECT_EQ(Buy(noAds).value().Type, LMBillingErrorType::ItemAlreadyOwned);
    EXPECT_FALSE(Buy(gems));
    std::vector<std::string> restored;
    RestorePurchases(
        owner, [&](const auto& ids, auto...) { restored = ids; }, LMRestorePopupDisplayMode::Never);
    RunFrames();
    EXPECT_THAT(restored, ElementsAre("no_ads"));
}

TEST_F(LumenoAppTest, InterstitialsKeepThePaceOfTheirGroupAndAPlaceThatIsOffHasNoAds)
{
    Override(R"({"ads_places": [{"place": "chest", "status": "off"}],
                 "ads_groups": [{"group": "default", "skip_after_first_app_start": 10, "skip_after_interstitial": 20}]})");
    Restart();
    std::vector<int> shownAt;
    for (int second = 0; second < 40; second += 3) {
        if (showInterstitial("exit"))
            shownAt.push_back(second);
        RunSeconds(3);
    }
    // Attempts come every 3 seconds. Those at 0 to 9 fall within the first 10 seconds, so 12 is
    // the first to succeed; 30 is only 18 seconds later, so the next is 33. A third would need 20
    // more, past the last attempt at 39.
    EXPECT_THAT(shownAt, ElementsAre(12, 33));

    std::vector<bool> rewards;
    for (const char* place : {"chest", "double"}) {
        showRewarded(owner, place, [&](bool rewarded) { rewards.push_back(rewarded); });
        RunSeconds(2);
    }
    EXPECT_THAT(rewards, ElementsAre(false, true));
}

TEST_F(LumenoAppTest, AChosenLanguageIsKeptAndEnglishFillsItsGaps)
{
    WriteContent("texts/fi.json", R"({"only_finnish": "Hei"})");
    Restart();
    EXPECT_FALSE(hasLocalizedMessage("only_finnish"));
    manager().ChangeLanguage(LumenoLanguage::Finnish);
    EXPECT_EQ(getLocalizedString("only_finnish"), "Hei");

    Restart();
    EXPECT_EQ(getCurrentLanguage(), LumenoLanguage::Finnish);
    EXPECT_EQ(getLocalizedString("only_finnish"), "Hei");
    // The Finnish file has one text only, so this one must come from English.
    EXPECT_TRUE(hasLocalizedMessage("withdraw_consent_popup_title"));
}

TEST_F(LumenoAppTest, AnalyticsSurviveAKilledRunAndKeepToTheirSize)
{
    // A last line cut off in the middle, as a killed run may leave it. What is tracked afterwards
    // must still be readable.
    WriteFile(Folder() / "Lumeno/analytics.jsonl", R"({"name": "cut o)");
    sdk = Make<LumenoApp>();
    trackTagEvent("upgrade", "A7", 1, 2, 3, "line\nbreak", "context");
    Restart();
    const AnalyticsEvent event = sdk->Analytics().Read("upgrade").at(0);
    EXPECT_EQ(std::tie(event.tag, event.param1, event.param3, event.extra1), std::tuple("A7", 1, 3, "line\nbreak"));

    // Each event carries a tenth of FullAtBytes, so fifty make five times that size. Twenty
    // remain, and the newest is among them.
    for (int number = 1; number <= 50; ++number) {
        trackEvent("large", number, std::string(AnalyticsLog::FullAtBytes / 10, 'x'), "");
        RunFrames();
    }
    const std::vector<AnalyticsEvent> kept = sdk->Analytics().Read("large");
    EXPECT_EQ(kept.size(), 20);
    EXPECT_EQ(kept.back().param1, 50);
}

} // namespace Lumeno
