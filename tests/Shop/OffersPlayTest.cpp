/*
 * Tests the offers and the conditions that unlock them, mostly with offers written as JSON and fed
 * in through the remote config before the start. Watch builds a checker for conditions alone,
 * without an offer around them, and ties it to the OfferService of the current mode. The tests
 * then change balances, features, fog, gas or the tutorial, and ask whether a condition holds, an
 * offer is available or its popup has opened. The order of reports matters in some tests, since
 * they compare the whole list of offer events.
 */
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Economy/Shop/Offers/OfferConditionsChecker.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/ShopFixture.h"

namespace Game {
namespace {

using testing::ElementsAre;

// A group that can never be met, used where an offer must not open or must not be for sale.
constexpr const char* Never = R"({"Conditions": [{"$type": "AlwaysLockedOfferCondition"}]})";

class OffersPlayTest : public ShopFixture {
public:
    /// A booster's offer with these further members. It never opens by itself, unless they say so.
    static std::string Booster(std::string_view id, std::string_view members)
    {
        // The further members are written last, so a key that they repeat has to win over the one
        // above it. The test with the queue relies on this for ForceShowConditions. The id also
        // serves as the title, by which the popups are told apart.
        return fmt::format(R"({{"$type": "ToolBoosterOfferConfig", "ProductID": "booster_{}",
            "UIScreenType": "ToolBoosterOfferPopup", "LocalizedName": "{}", "ForceShowConditions": {},
            "MainIllustration": "sprites/icons/Gem.png", "PopupTemplateLink": "templates/Shared/UI/ToolBoosterOfferPopup.json",
            "ToolCellTemplate": "templates/Shared/UI/ToolBoosterPopupCellHammer.json",
            "HUDIconTemplateLink": "templates/Shared/UI/NoAdsHUDButton.json", {}}})",
                           id, id, Never, members);
    }

    /// Beside one against ads and those that the crews need, which are switched off.
    void StartWithOffers(std::string_view first, std::string_view second = "null")
    {
        // Must come before the start, because the offers are built while the game loads. Without a
        // second offer the list holds a JSON null, which loading has to pass over.
        SetRemoteConfig(fmt::format(R"({{"game_settings": {{"OffersAvailability": {{"booster_hammer": true,
            "booster_flamethrower": true, "no_ads": false}},
            "Offers": {{"Offers": [{}, {}, {{"$type": "NoAdsOfferConfig", "ProductID": "no_ads"}},
                {{"$type": "GroupWorkersOfferConfig", "ID": "cleaners", "GroupWorkerId": "Cleaner"}},
                {{"$type": "GroupWorkersOfferConfig", "ID": "helpers", "GroupWorkerId": "Expedition"}}]}}}}}})",
                                    first, second));
        StartAndLoad();
    }

    /// It ends with the mode.
    OfferConditionsChecker& Watch(std::string_view conditions, std::string_view type = "All")
    {
        // The groups are kept in a list because its elements stay where they are when more are
        // added, so a reference given to an earlier checker remains good for the whole test.
        const auto& group = _groups.emplace_back(FromJson<OfferConditionsGroup>(
            fmt::format(R"({{"Type": "{}", "Conditions": [{}]}})", type, conditions), "the test's conditions"));
        // The service owns the checker from here on. After a restart or a change of mode the
        // returned reference must not be used, and a test has to call this again.
        return Resolve<OfferService>().AddDisposable(Make<OfferConditionsChecker>("no_ads", group));
    }

    OfferService& Offers() const { return Resolve<OfferService>(); }

    // Joins the name with param1, so that one comparison covers which reports were sent, in what
    // order and with what number.
    std::vector<std::string> EventsOfOffers() const
    {
        std::vector<std::string> told;
        for (const auto& event : Events())
            if (event.name.starts_with("offer_"))
                told.push_back(fmt::format("{} {}", event.name, event.param1));
        return told;
    }

private:
    std::list<OfferConditionsGroup> _groups;
};

TEST_F(OffersPlayTest, EachConditionComesTrueByWhatItWatches)
{
    // One ad counts as watched, so the single moment offered in the table brings the second, which
    // the ad condition asks for.
    StartWithAdsDue(1);
    SetBalance("Dollar", 50);
    // With 1000 as the dearest price, a balance of 2000 is enough for a value of 2.9. That fits a
    // factor cut down to 2, as the full one would need 2900.
    Resolve<CostHistoryService>().UpdateMaxCosts({{"Dollar", 1000}});
    auto& fog =
        *Resolve<EntitySearchService>().GetEntities<FogOfDestructibleEntity>(TargetType::FogOfDestructible).at(0);
    // The fog is named by level, type and id, taken from the loaded level, so the condition
    // watches the same fog that the deed hides.
    const std::string fogOpened =
        fmt::format(R"("$type": "FogOpenedOfferCondition", "FogTarget": {})",
                    ToJson(Target{Resolve<LevelConfig>().Id, TargetType::FogOfDestructible, fog.Id()}));
    auto& tutorial = Resolve<TutorialSaveService>();

    // The rows run in one game and leave their traces in it, so each condition must still be false
    // when its turn comes. That is why the step x is started before it is finished.
    const struct {
        std::string condition;
        std::function<void()> deed;
        // True where the condition is met again right after a reset: a finished step, a shown
        // offer, a purchase. The others wait for something new, even the balance, although the
        // 2000 are still there.
        bool holdsAfterReset;
    } cases[] = {
        {R"("$type": "CooldownOfferCondition", "SecondsCooldown": 1)", [&] { RunSeconds(1.1); }, false},
        {R"("$type": "CurrencyAmountOfferCondition", "CurrencyValue": {"id": "Dollar", "value": 2.9},
            "CalculationStrategy": "RelativeToMaxUpgradePrice")",
         [&] { SetBalance("Dollar", 2000); }, false},
        {R"("$type": "FeatureUnlockedOfferCondition", "Feature": "Safe")",
         [&] { Resolve<FeaturesService>().EnableFeature(FeatureType::Safe); }, false},
        {fogOpened, [&] { fog.Hide(); }, false},
        {R"("$type": "InterstitialCountOfferCondition", "InterstitialCount": 2)", [&] { OfferMomentForAd(); }, false},
        {R"("$type": "TutorialStepStartedOfferCondition", "TutorialID": "x")",
         [&] { tutorial.SetTutorialSegmentStarted("Main", "x"); }, false},
        {R"("$type": "TutorialStepFinishedOfferCondition", "TutorialID": "x")",
         [&] { tutorial.SetTutorialSegmentCompleted("Main", "x"); }, true},
        {R"("$type": "UpgradeOfferCondition", "Condition": {"UpgradeType": "Stage", "ID": "x", "Level": 2})",
         [&] { Resolve<UpgradesService>().SetStageIndex("x", 2); }, false},
        {R"("$type": "OfferShownOfferCondition", "OfferId": "no_ads")",
         [&] { Offers().ForceShowOffer("no_ads", true, OfferSource::PopupAlert); }, true},
        {R"("$type": "OfferPurchasedOfferCondition", "OfferId": "no_ads")", [&] { SetBalance("NoAds", 1); }, true},
    };
    for (const auto& [condition, deed, holdsAfterReset] : cases) {
        SCOPED_TRACE(condition);
        OfferConditionsChecker& checker = Watch("{" + condition + "}");
        // Checked before the deed, so that a condition which was true from the beginning cannot
        // pass.
        EXPECT_FALSE(checker.IsConditionFulfilled());
        deed();
        EXPECT_TRUE(checker.IsConditionFulfilled());
        checker.ResetConditions();
        EXPECT_EQ(checker.IsConditionFulfilled(), holdsAfterReset);
    }

    Restart();
    // The opened fog is in the saves, so a new checker finds it at once. As a one-time condition
    // it ignores what happened before the checker was made.
    EXPECT_TRUE(Watch("{" + fogOpened + "}").IsConditionFulfilled());
    EXPECT_FALSE(Watch("{" + fogOpened + R"(, "IsOneTimeConditionOnly": true})").IsConditionFulfilled());
}

TEST_F(OffersPlayTest, AFogCountsAsOpenedWhenTheLastOfItsRubbleHasGone)
{
    StartAndLoad();
    const auto& entities = Resolve<EntitySearchService>();
    const auto fogs = entities.GetEntities<FogOfDestructibleEntity>(TargetType::FogOfDestructible);
    // A fog with a single piece would not show the difference between the first and the last of
    // its rubble.
    const auto fog = std::ranges::find_if(
        fogs, [](const auto& other) { return other->Config().DestructibleObjectsToHide.size() > 1; });
    ASSERT_NE(fog, fogs.end());
    const OfferConditionsChecker& checker =
        Watch(fmt::format(R"({{"$type": "FogOpenedOfferCondition", "FogTarget": {}}})",
                          ToJson(Target{Resolve<LevelConfig>().Id, TargetType::FogOfDestructible, (*fog)->Id()})));

    // The check comes before each piece is destroyed, so it also runs when just one is left.
    for (const std::string& piece : (*fog)->Config().DestructibleObjectsToHide) {
        EXPECT_FALSE(checker.IsConditionFulfilled());
        entities.GetEntity<DestructibleObjectEntity>(TargetType::DestructibleObject, piece).SilentDestroy();
    }

    EXPECT_TRUE(checker.IsConditionFulfilled());
}

TEST_F(OffersPlayTest, WhatHeldAtFirstIsLatchedAndAResetSparesWhatDoesNotHold)
{
    StartAndLoad();
    SetBalance("Dollar", 10);
    // The money condition holds at the moment the checker is made, and the feature condition does
    // not yet.
    OfferConditionsChecker& any =
        Watch(R"({"$type": "CurrencyAmountOfferCondition", "CurrencyValue": {"id": "Dollar", "value": 10}},
                 {"$type": "FeatureUnlockedOfferCondition", "Feature": "Safe"})",
              "Any");
    // Spending the money does not undo the condition, since it was already met.
    SetBalance("Dollar", 0);
    EXPECT_TRUE(any.IsConditionFulfilled());
    // The reset forgets the money, which is now gone. The feature condition had not been met, so
    // it goes on watching and answers when the feature is enabled.
    any.ResetConditions();
    EXPECT_FALSE(any.IsConditionFulfilled());
    Resolve<FeaturesService>().EnableFeature(FeatureType::Safe);
    EXPECT_TRUE(any.IsConditionFulfilled());
}

TEST_F(OffersPlayTest, TheGasCountsAsEndedAfterItsDelayAndOnlyInAnExpedition)
{
    StartAndLoad();
    EXPECT_FALSE(Watch(R"({"$type": "GasEndedOfferCondition"})").IsConditionFulfilled());

    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    // Watched only after the switch, as a checker made before it would end with the level.
    const OfferConditionsChecker& ended = Watch(R"({"$type": "GasEndedOfferCondition", "FulfillDelay": 2})");
    Resolve<ExpeditionGasService>().UpdateGasAmount(0);
    // 1.5 seconds lie within the delay of 2, and one second more makes 2.5, which lies beyond it.
    RunSeconds(1.5);
    EXPECT_FALSE(ended.IsConditionFulfilled());
    RunSeconds(1);
    EXPECT_TRUE(ended.IsConditionFulfilled());
    // This condition is not latched: new gas makes it false again without a reset.
    Resolve<ExpeditionGasService>().FillGas();
    EXPECT_FALSE(ended.IsConditionFulfilled());
}

TEST_F(OffersPlayTest, AWholeCrewUsesUpItsOfferButMeetsItsConditionOnlyInAnExpedition)
{
    constexpr const char* AllBought = R"({"$type": "AllExpeditionWorkersBoughtOfferCondition"})";
    StartAndLoad();
    Resolve<GameModeService>().SwitchToExpedition("Expedition_2");
    RunUntilGameplay();
    const OfferConditionsChecker& whole = Watch(AllBought);

    // One worker neither completes the crew nor uses up the offer; the purchase of the whole crew
    // does both at once.
    Purchase("crew_expedition_1");
    EXPECT_FALSE(whole.IsConditionFulfilled() || Offers().WasOfferPurchased("crew_expedition"));
    Purchase("crew_expedition_all");
    EXPECT_TRUE(whole.IsConditionFulfilled() && Offers().WasOfferPurchased("crew_expedition"));

    Resolve<GameModeService>().SwitchToLevel();
    RunUntilGameplay();
    // The condition needs the expedition and fails in the level, while the purchase itself stays
    // recorded. The checker is new, because the former one ended with the mode.
    EXPECT_FALSE(Watch(AllBought).IsConditionFulfilled());
    EXPECT_TRUE(Offers().WasOfferPurchased("crew_expedition"));
}

TEST_F(OffersPlayTest, AnOfferOpensWhenItIsUnlockedAndRetiresWhenItIsBought)
{
    // For sale once the feature is unlocked. ForceShowOfferOnActivate then opens the popup in
    // spite of the conditions that never let it open by itself.
    StartWithOffers(Booster("hammer", R"("ForceShowOfferOnActivate": true, "ActiveConditions":
        {"Conditions": [{"$type": "FeatureUnlockedOfferCondition", "Feature": "Safe"}]})"));
    EXPECT_FALSE(Offers().IsOfferAvailable("booster_hammer"));

    Resolve<FeaturesService>().EnableFeature(FeatureType::Safe);
    RunUntilOpen(UIScreenType::ToolBoosterOfferPopup);
    Tap("BuyButton");
    Tap("ClaimButton");
    RunUntilAllAreClosed();

    EXPECT_FALSE(Offers().IsOfferAvailable("booster_hammer"));
    // The whole life of the offer, with one report for each step; a second showing or a repeated
    // purchase would lengthen the list.
    EXPECT_THAT(EventsOfOffers(), ElementsAre("offer_available 0", "offer_shown 4", "offer_purchase_attempt 4",
                                              "offer_purchase_success 4", "offer_unavailable 2"));
    // The purchase must outlast the session, or the offer would be for sale again at the next
    // start.
    Restart();
    EXPECT_FALSE(Offers().IsOfferAvailable("booster_hammer"));
}

TEST_F(OffersPlayTest, AnOfferThatIsBoughtWhileItWaitsInTheQueueDoesNotOpen)
{
    // It is queued at the start without being for sale, and nobody shows it in the prison.
    StartWithOffers(Booster("hammer", fmt::format(R"("TargetGameMode": "Expeditions", "ActiveConditions": {},
        "ForceShowConditions": {{"Conditions": []}})",
                                                  Never)));
    ASSERT_TRUE(Offers().HasOffersForLevel(GameMode::Expeditions));

    // Owning the goods is enough to count as bought, without a purchase through the popup.
    SetBalance("ToolBoosterForever", 1);
    // Would open the waiting offer. It has to be checked again at this point and dropped from the
    // queue, not merely passed over.
    Offers().ShowNextOffer(GameMode::Expeditions);

    EXPECT_FALSE(IsOpen(UIScreenType::ToolBoosterOfferPopup));
    EXPECT_FALSE(Offers().HasOffersForLevel(GameMode::Expeditions));
}

TEST_F(OffersPlayTest, EachOfferHasItsOwnButtonAndMayAskForOneThatIsListedLater)
{
    // The hammer's offer holds as long as the flamethrower has not been bought, and it asks about
    // that offer before its entry in the list has been reached.
    StartWithOffers(Booster("hammer", R"("ActiveConditions": {"Conditions":
                        [{"$type": "OfferPurchasedOfferCondition", "OfferId": "booster_flamethrower", "Invert": true}]})"),
                    Booster("flamethrower", R"("ActiveConditions": {})"));
    SceneObject& buttons = *FindObjectOrNull("OfferButton");
    ASSERT_EQ(buttons.Children().size(), 2u);
    // The buttons stand in the order of the list, and the title shows that each opens its own
    // offer.
    for (const auto& [place, title] : {std::pair{0, "hammer"}, std::pair{1, "flamethrower"}}) {
        Tap(*buttons.Children()[place]);
        RunUntilOpen(UIScreenType::ToolBoosterOfferPopup);
        EXPECT_EQ(TextOf("Ribbon/Title"), title);
        Tap("Panel/CloseButton");
    }
    // EarliestTime means that no forced showing was recorded. Opening by button must not count as
    // one, or it would use up the limit for popups.
    EXPECT_EQ(Offers().GetLastTimeForceOfferShown("booster_hammer").utc, EarliestTime) << "He has opened it himself";

    SetBalance("FlamethrowerBoosterForever", 1);
    // One button goes at once. The hammer's inverted condition is judged anew at the next start
    // and is then false, so its offer is gone as well.
    EXPECT_EQ(buttons.Children().size(), 1u);
    Restart();
    EXPECT_FALSE(Offers().IsOfferAvailable("booster_hammer"));
}

TEST_F(OffersPlayTest, AnOfferForExpeditionsBeginsWithOneAndThenHoldsInBothModes)
{
    StartWithOffers(Booster("hammer", R"("ActivateOnEnterGameMode": "Expeditions", "ForceShowOfferOnActivate": true)"));
    EXPECT_FALSE(Offers().IsOfferAvailable("booster_hammer"));

    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    // Gives a popup time to open, so that its absence means something.
    RunSeconds(0.5);
    EXPECT_TRUE(Offers().IsOfferAvailable("booster_hammer"));
    EXPECT_FALSE(IsOpen(UIScreenType::ToolBoosterOfferPopup)) << "Its popup is meant for the prison";

    Resolve<GameModeService>().SwitchToLevel();
    RunUntilGameplay();
    RunFrames();
    // The offer is reported as available in both modes, and no offer_unavailable stands between
    // them, so returning to the level has not ended it.
    EXPECT_THAT(EventsOfOffers(), ElementsAre("offer_available 0", "offer_available 1"));
}

TEST_F(OffersPlayTest, MoneyIsOfferedFromTheSixthChapterOnWhenItRunsOut)
{
    StartAndLoad();
    // Before the chapter is reached, running out of money brings nothing.
    SetBalance("Dollar", 0);
    RunSeconds(1);
    EXPECT_FALSE(Resolve<UIService>().IsShowingScreens());

    // Now the chapter and the gems are right, but he still has money.
    SetBalance("Dollar", 5000);
    SetBalance("Gem", 50);
    Resolve<TutorialSaveService>().SetTutorialSegmentCompleted("Main", "unlock_ExpeditionCar_1");
    RunSeconds(1);
    EXPECT_FALSE(IsOpen(UIScreenType::SoftOfferPopup));
    // One gem short of 50 with no money left: the offer has to wait.
    SetBalance("Gem", 49);
    SetBalance("Dollar", 0);
    RunSeconds(1);
    EXPECT_FALSE(IsOpen(UIScreenType::SoftOfferPopup)) << "He can afford none of the offers";
    // The fiftieth gem is the last thing missing, so a change of gems must lead to a new check
    // just as a change of money does.
    SetBalance("Gem", 50);
    RunUntilOpen(UIScreenType::SoftOfferPopup);
    TakePicture("money");
    Tap("BuyButton");
    Tap("ClaimButton");
    RunUntilAllAreClosed();
    EXPECT_EQ(Balance("Dollar"), 50);

    // All conditions hold again except the time since the last showing.
    SetBalance("Dollar", 0);
    RunSeconds(1);
    EXPECT_FALSE(IsOpen(UIScreenType::SoftOfferPopup)) << "Once a day";

    Offers().ForceShowOffer("booster_hammer", true, OfferSource::ToolBoosterPopup);
    RunUntilOpen(UIScreenType::ToolBoosterOfferPopup);
    TakePicture("booster");
}

TEST_F(OffersPlayTest, NonsenseInTheSavesLeavesAdsAndOffersWorking)
{
    EditPreferences([](Preferences& saves) {
        // Values at both ends of the int range, a null where a collection belongs, a source number
        // of 77 and a date at the end of the calendar. Loading has to get through them, and
        // counting on from 2147483647 must not upset the game.
        saves.SetString(PrefsKeys::OFFERS, R"({"OfferActivatedTimes": {"no_ads": 2147483647}, "DisabledOffers": null,
            "LastOfferUnlockedSource": {"no_ads": 77}, "LastTimeForceOfferShown": {"no_ads": "9999-12-31"}})");
        saves.SetString(PrefsKeys::ADS, R"({"InterstitialsWatched": -2147483648})");
        saves.SetString(PrefsKeys::DISABLE_INTERSTITIAL,
                        R"({"TotalSecondsSinceFirstLaunch": 2147483647, "TotalSecondsSinceLastInApp": 2147483647})");
    });
    StartAndLoad();
    // Lets the time counters run on from their highest value before anything is bought.
    RunSeconds(2);
    // A purchase from the popup to the claimed reward shows that the offers still work after such
    // saves.
    Offers().ForceShowOffer("no_ads", true, OfferSource::PopupAlert);
    Tap("BuyButton");
    Tap("ClaimButton");
    EXPECT_EQ(Balance("NoAds"), 1);
}

} // namespace

} // namespace Game
