#include "Engine/Canvas/Text.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Gear/ToolBoosterPopup.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/ShopFixture.h"
#include "Tools/RubbleFixture.h"

namespace Game {
namespace {

struct BoosterPlayTest : RubbleFixture {
    static constexpr const char* HudButton = "HammerButtonHudBoosterGet";
    const Vector3 Stand{-9, 0, 2.4f};

    HammerBoosterService& Booster() const { return Resolve<HammerBoosterService>(); }

    void Unlock()
    {
        Resolve<FeaturesService>().EnableFeature(FeatureType::ToolBooster);
        SetHammer(2);
    }

    void RestartWithSaved(float timeLeft, bool wasFreeUsed)
    {
        Quit();
        EditPreferences([&](Preferences& preferences) {
            const ToolSaveData save{2, {BoosterUseType::Free, timeLeft, wasFreeUsed}, {}};
            preferences.SetString(PrefsKeys::TOOLS, ToJson(save));
        });
        StartAndLoad();
    }

    bool IsPopupOpen() const { return FindOrNull<ToolBoosterPopup>() != nullptr; }

    std::vector<std::string> Uses() const
    {
        std::vector<std::string> uses;
        for (const auto& event : Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read("hammer_get"))
            uses.push_back(event.extra1);
        return uses;
    }
};

TEST_F(BoosterPlayTest, TheFreeRunTriplesHisBlowsGoesOnAfterAKillAndThenCostsGems)
{
    StartAndLoad();
    EXPECT_FALSE(FindObjectOrNull(HudButton));
    Unlock();
    Tap(HudButton);
    RunSeconds(0.6);
    TakePicture("free");
    EXPECT_FALSE(FindObjectOrNull("ToolBoosterPopup/Panel/CloseButton"));
    Tap("FreeButton");
    RunSeconds(0.5);
    TakePicture("boosted");
    EXPECT_FALSE(FindObjectOrNull(HudButton));

    PutWardenAt(OpenGround);
    const auto heap = Put("ScrapHeap", OpenGround + Vector3(0, 0, 2));
    RunSeconds(0.5);
    EXPECT_EQ(heap->CurrentHealth(), heap->DestructibleObjectData().MaxHealth - 3 * 6);

    Kill();
    EditPreferences([](Preferences& preferences) {
        EXPECT_EQ(preferences.GetString(PrefsKeys::TOOLS),
                  R"({"HammerLevel":2,"HammerBoost":{"LastUseType":1,"TimeLeft":118.0,"WasFreeBoosterUsed":false},)"
                  R"("FlamethrowerBoost":{"LastUseType":0,"TimeLeft":0.0,"WasFreeBoosterUsed":false}})");
    });
    StartAndLoad();
    EXPECT_EQ(Booster().BoosterTimeLeft().Value(), 118);
    EXPECT_EQ(Booster().DamageScaler(), 3);

    Booster().StartBooster(4);
    RunSeconds(3.5);
    EXPECT_TRUE(Booster().IsBoosterActive()) << "One countdown, not two";
    RunSeconds(1);
    EXPECT_EQ(Booster().DamageScaler(), 1);

    Resolve<InventoryService>().ApplyItemChange("Gem", 100, "test");
    const int gems = Balance("Gem");
    Tap(HudButton);
    RunSeconds(0.6);
    TakePicture("paid");
    Tap("GemButton");
    EXPECT_LT(Balance("Gem"), gems);
    EXPECT_EQ(Booster().BoosterTimeLeft().Value(), 120);
    RunFrames();
    EXPECT_THAT(Uses(), testing::ElementsAre("free", "hard"));
}

TEST_F(BoosterPlayTest, AShortRestOfARunIsDroppedAndStillCountsAsTheFreeOne)
{
    struct {
        float saved;
        bool runs;
        bool isFree;
    } const cases[] = {{0, false, true}, {5, false, false}, {5.5f, true, true}};
    StartAndLoad();
    Unlock();
    for (const auto& [saved, runs, isFree] : cases) {
        SCOPED_TRACE(saved);
        RestartWithSaved(saved, false);
        EXPECT_EQ(Booster().IsBoosterActive(), runs);
        EXPECT_EQ(Booster().CanUseFreeBooster(), isFree);
    }
}

TEST_F(BoosterPlayTest, BoughtForEverItEndsTheRunTakesItsButtonAwayAndNeverStops)
{
    StartAndLoad();
    Unlock();
    Booster().StartBooster(3);
    Resolve<InventoryService>().ApplyItemChange("ToolBoosterForever", 1, "test");
    for (int start = 0; start < 2; ++start) {
        RunSeconds(4);
        EXPECT_EQ(Booster().DamageScaler(), 3);
        EXPECT_FALSE(FindObjectOrNull(HudButton));
        EXPECT_TRUE(FindObjectOrNull("HammerButtonHud/PermanentBoosterRoot"));
        KillAndRestart();
    }
    RunFrames();
    EXPECT_THAT(Uses(), testing::ElementsAre("iap"));
}

TEST_F(BoosterPlayTest, TheStandOpensThePopupOnceAVisitAndIsGoneWhileTheBoosterRuns)
{
    StartAndLoad();
    Unlock();
    RestartWithSaved(0, true);
    PutWardenAt({-9, 0, 6});
    TakePicture("stand");
    PutWardenAt(Stand);
    ASSERT_TRUE(IsPopupOpen());
    Tap("CloseButton");
    RunSeconds(2);
    EXPECT_FALSE(IsPopupOpen());

    Booster().StartBooster(8);
    PutWardenAt({-9, 0, 6});
    PutWardenAt(Stand);
    EXPECT_FALSE(IsPopupOpen());
}

using BoosterShopPlayTest = ShopFixture;

TEST_F(BoosterShopPlayTest, AfterTheFreeRunAVideoStartsAnotherAndTheBannerSellsItForGood)
{
    const auto booster = [this]() -> HammerBoosterService& { return Resolve<HammerBoosterService>(); };
    const auto openPopupAfterARun = [&] {
        booster().StartBooster(1);
        RunSeconds(2);
        Tap("HammerButtonHudBoosterGet");
        RunUntilOpen(UIScreenType::ToolBoosterPopup);
    };
    UseAdOverlay();
    StartAndLoad();
    Resolve<FeaturesService>().EnableFeature(FeatureType::ToolBooster);

    openPopupAfterARun();
    TakePicture("banner");
    Tap("RewardedButton");
    Tap("InterruptedButton");
    EXPECT_FALSE(booster().IsBoosterActive());
    Tap("RewardedButton");
    Tap("SuccessButton");
    RunUntilAllAreClosed();
    EXPECT_TRUE(booster().IsBoosterActive());

    openPopupAfterARun();
    Tap("BannerButton");
    RunUntilOpen(UIScreenType::ToolBoosterOfferPopup);
    TakePicture("offer");
    EXPECT_EQ(
        TextOf("ToolBoosterOfferPopup/Panel/ToolIconRoot/ToolBoosterPopupCellHammer/AnimationRoot/MultiplierText"),
        "x3");
    Tap("BuyButton");
    RunUntil("it is his", [&] { return booster().IsForeverBoosterPurchased(); });
    RunSeconds(1);
    EXPECT_FALSE(IsOpen(UIScreenType::ToolBoosterPopup));
    EXPECT_FALSE(booster().IsBoosterActive()) << "Not before he has seen his prize";
    TakePicture("prize");
}

TEST_F(BoosterPlayTest, TheLessonNeverLocksThePlayerIn)
{
    const auto finger = [this] {
        const UiTutorialOverlayInfo* info = Resolve<UiTutorialOverlayService>().OverlayInfo();
        return info ? info->UiToHighlight->Name() : "";
    };
    StartWith({Step("ShowToolBoosterButton")});
    RunUntilDone(Play(0));
    Unlock();

    const Task<> lesson = Play(0);
    Tap(HudButton);
    RunSeconds(1);
    EXPECT_EQ(finger(), "FreeButton");
    FindOrNull<ToolBoosterPopup>()->Close(false);
    RunSeconds(1);
    EXPECT_EQ(finger(), HudButton);
    Tap(HudButton);
    Tap("FreeButton");
    RunUntilDone(lesson);

    for (const float timeLeft : {60.f, 0.f}) {
        RestartWithSaved(timeLeft, timeLeft == 0);
        EXPECT_TRUE(Play(0).IsDone());
        EXPECT_EQ(finger(), "");
    }
}

} // namespace
} // namespace Game
