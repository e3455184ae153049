/*
 * Plays through the life of parcels: which item is chosen, where it lies, when its popup opens,
 * how it is paid for and how the goods arrive. Most tests set balances and a cost, let the game
 * run for a few seconds and compare what lies in the scene. The waits are part of what is tested,
 * since a parcel changes only some time after the balances do. The last test uses a plain
 * ShopFixture, because it needs a quest that is really being paid.
 */
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/ScopeExit.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/CheatFlags.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Story/InstantOffers/InstantOfferPlaces.h"
#include "Game/Story/InstantOffers/InstantOfferPopupService.h"
#include "Game/Story/InstantOffers/QuestResourceAnalyzer.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Gifts/ParcelsFixture.h"
#include "Support/Player/TutorialPlayer.h"

#include <numeric>

namespace Game {
namespace {

using testing::ElementsAre;
using testing::Key;

constexpr UIScreenType Popup = UIScreenType::InstantOffer;

struct ParcelsPlayTest : ParcelsFixture {
    ParcelsPlayTest()
    {
        UseAdOverlay();
        StartWithParcels();
    }

    InventoryItem& Item(std::string_view id) const
    {
        // The id has to be in the content, as the result of the search is dereferenced directly.
        // The item is the shared one, so a change to it reaches the running game.
        return *std::ranges::find(Resolve<InventoryContent>().Items, id, &InventoryItem::ItemId);
    }
};

TEST_F(ParcelsPlayTest, WhatIsLeastCoveredComesFirst)
{
    // This replaces the whole list of recipes, so an anvil can be split into 2 logs and 1 cork,
    // while CraftEngine has no recipe.
    Resolve<CraftContent>().RecipeConfigs = {
        {.ResultResource = "CraftAnvil", .RequiredResources = {{"ResLog", 2}, {"ResCork", 1}}}};
    // An item worth no gems is not offered, which the last case relies on.
    Item("ResScrap").CostInGems = 0;
    SetBalance("Dollar", 50);
    // Chosen for the craft case: two anvils add 4 logs to the 100, and 51 / 104 = 0.49 falls just
    // below the 50 / 100 of the dollars. Without the parts, 51 / 100 = 0.51 would put dollars
    // first.
    SetBalance("ResLog", 51);
    SetBalance("ResPlank", 1);
    const struct {
        const char* name;
        Cost cost;
        std::vector<std::string> order;
    } cases[] = {
        {"by share, not by amount",
         {{"Dollar", 100}, {"ResPlank", 4}, {"ResLog", 51}},
         {"ResPlank", "Dollar", "ResLog"}},
        {"money wins a tie", {{"ResPlank", 2}, {"Dollar", 100}}, {"Dollar", "ResPlank"}},
        {"a craft is its parts", {{"Dollar", 100}, {"ResLog", 100}, {"CraftAnvil", 2}}, {"ResLog", "Dollar"}},
        {"never offered", {{"CraftEngine", 1}, {"ResCork", 3}, {"ResScrap", 3}, {"ResIngot", 0}, {"Gone", 1}}, {}},
    };
    // The cases share one game, so each order has to come from the cost asked for last.
    for (const auto& [name, cost, order] : cases) {
        SCOPED_TRACE(name);
        AskFor(cost);
        EXPECT_EQ(Resolve<QuestResourceAnalyzer>().GetPrioritizedRewards(3), order);
    }
}

TEST_F(ParcelsPlayTest, AParcelOpensOnceAStayAndIsTakenForAVideo)
{
    AskFor({{"ResLog", 40}});
    RunSeconds(2);
    const Vector3 parcel = Parcels().at("Dynamic_ResLog");

    WalkTo(parcel + Vector3{2.5f, 0, 0});
    TakePicture("map");
    // He comes within 0.3 of the centre without stopping, and the next walk takes him straight off
    // again.
    RunUntil("he is on it", [&] {
        Steer(parcel - Warden().Object().Position());
        return glm::distance(parcel, Warden().Object().Position()) < 0.3f;
    });
    WalkTo(parcel + Vector3{2.5f, 0, 0});
    EXPECT_FALSE(IsOpen(Popup)) << "He did not stop";

    StopOn(parcel);
    TakePicture("popup");
    Tap("CloseButton");
    RunUntilAllAreClosed();
    // At 0.4 from the centre he still counts as standing on it, so closing the popup must not make
    // it open again.
    WalkTo(parcel + Vector3{0.4f, 0, 0});
    RunSeconds(1);
    EXPECT_FALSE(IsOpen(Popup)) << "It is the same stay";

    // Going 2.5 away ends the stay, and only then may the popup open a second time.
    WalkTo(parcel + Vector3{2.5f, 0, 0});
    StopOn(parcel);
    const int logs = Balance("ResLog");
    // The first video is broken off and the second runs to its end. The check for exactly 25 more
    // logs shows that only one of them paid.
    Tap("RewardedButton");
    Tap("InterruptedButton");
    Tap("RewardedButton");
    Tap("SuccessButton");
    RunSeconds(0.15);
    TakePicture("burst");
    EXPECT_EQ(Balance("ResLog"), logs) << "They are in the air";
    RunSeconds(7);
    EXPECT_EQ(Balance("ResLog"), logs + 25);
    EXPECT_THAT(Parcels(), ElementsAre(Key("Static_Dollar"))) << "Its place stays empty until the next choice";
}

TEST_F(ParcelsPlayTest, AParcelThatCouldNotOpenDoesSoLaterOnlyIfHeStillStandsOnIt)
{
    AskFor({{"ResLog", 40}});
    RunSeconds(2);
    const Vector3 parcel = Parcels().at("Dynamic_ResLog");
    auto& blockers = Resolve<BlockerService>();
    // The round in which he leaves has to come first, because the other one ends with the popup
    // open.
    for (const bool hasGone : {true, false}) {
        blockers.Block(Blocker::Tutorial, "a lesson");
        WalkTo(parcel);
        RunSeconds(1);
        EXPECT_FALSE(IsOpen(Popup));
        if (hasGone)
            WalkTo(parcel + Vector3{2.5f, 0, 0});

        blockers.Unblock(Blocker::Tutorial, "a lesson");
        RunSeconds(1);
        // Open exactly when he has not gone.
        EXPECT_NE(IsOpen(Popup), hasGone);
    }
}

TEST_F(ParcelsPlayTest, TheParcelFollowsTheBalancesAfterAPause)
{
    // With 0 of 10 logs and 5 of 10 planks, the shares are 0 and 0.5, so the parcel starts with
    // logs.
    AskFor({{"ResLog", 10}, {"ResPlank", 10}});
    SetBalance("ResLog", 0);
    SetBalance("ResPlank", 5);
    WaitFor<InstantOfferActionPointView>();
    RunFrames(5);
    const Vector3 place = Parcels().at("Dynamic_ResLog");

    CheatFlags::DynamicInstantOfferLogs = true;
    const ScopeExit restore([] { CheatFlags::DynamicInstantOfferLogs = false; });
    // Logs rise to 0.9 and planks are now the least covered at 0.5. The old parcel must still lie
    // there after 4 seconds and be replaced by the sixth.
    SetBalance("ResLog", 9);
    RunSeconds(4);
    EXPECT_TRUE(Parcels().contains("Dynamic_ResLog"));
    RunSeconds(2);
    EXPECT_THAT(Parcels(), ElementsAre(Key("Dynamic_ResPlank"), Key("Static_Dollar")));
    EXPECT_EQ(Parcels().at("Dynamic_ResPlank"), place);
    EXPECT_EQ(log.Take("Reason: BalanceChanged\nItems: ResPlank (0.50) \n"
                       "CREATED (-5.00, 0.00, -2.00): ResPlank (was: ResLog)\nREMOVED (-5.00, 0.00, -2.00): ResLog"),
              1);

    // Holds on to this one object instead of searching by name again, since a new parcel of planks
    // would bear the same name.
    const Ref<SceneObject> planks = FindObjectOrNull("InstantOffer_Dynamic_ResPlank");
    // 0.6 is still below the 0.9 of the logs, so the balance changes but the choice does not.
    SetBalance("ResPlank", 6);
    RunSeconds(6);
    EXPECT_TRUE(planks) << "It has kept its rank";
}

TEST_F(ParcelsPlayTest, PlacesUnderFogAreLeftOut)
{
    std::vector<Vector3> open;
    for (const auto* place : Resolve<InstantOfferPlaces>().OpenPlaces(PlaceForSpawnInGameOfferType::Dynamic))
        open.push_back(place->Position);

    // The first street but for its far east, and the front of the registration.
    EXPECT_THAT(open,
                ElementsAre(Vector3(-5, 0, -2), Vector3(12, 0, 11.2f), Vector3(-21.5f, 0, 9.2f), Vector3(-28, 0, 10)));
}

TEST_F(ParcelsPlayTest, TheParcelOfMoneyIsTakenForGemsAndReturnsAfterAnUpgrade)
{
    Resolve<CostHistoryService>().UpdateMaxCosts({{"Dollar", 1234}});
    // Enough for two purchases at 10 gems each: buying twice would leave 5 instead of 15.
    SetBalance("Gem", 25);
    RunSeconds(2);
    const Vector3 parcel = Parcels().at("Static_Dollar");
    WalkTo(parcel - Vector3{2, 0, 0});
    TakePicture("map");
    StopOn(parcel);
    TakePicture("popup");
    const int money = Balance("Dollar");
    // The point is worked out once, before the first tap, so the second tap lands in the same spot
    // whatever the popup does in between.
    const Vector2 button = FindObjectOrNull("GemsButton")->GetComponent<RectTransform>().ScreenRect().Center();
    Tap(button);
    Tap(button);
    RunSeconds(3);
    EXPECT_EQ(Balance("Gem"), 15) << "A double tap buys once";
    EXPECT_EQ(Balance("Dollar"), money + 300);
    EXPECT_FALSE(Parcels().contains("Static_Dollar"));

    // He steps aside first, so that the parcel does not come back under his feet.
    WalkTo(parcel - Vector3{2, 0, 0});
    Resolve<UpgradesService>().SetStageIndex("1_ProductionRoom_1", 1);
    RunFrames(3);
    EXPECT_TRUE(Parcels().contains("Static_Dollar"));
}

TEST_F(ParcelsPlayTest, OfTwoStaticPlacesWithOneItemTheFirstCountsAndAWorthlessItemGetsNone)
{
    static const auto placeOf = [](const char* id, float x) {
        PlaceForSpawnInstantOfferConfig place;
        place.ID = id;
        place.Type = PlaceForSpawnInGameOfferType::Static;
        place.Position = {x, 0, 10};
        return place;
    };
    // "b" is added before "a", so the expected position shows that the order of adding decides and
    // not the order of the ids. The configs have static storage and keep their addresses after the
    // test body; OpenPlaces hands out places by pointer.
    static const PlaceForSpawnInstantOfferConfig places[] = {placeOf("b", -18), placeOf("a", -28), placeOf("c", 12)};
    for (const auto& place : places)
        Resolve<InstantOfferPlaces>().AddInstantOfferSpawnPoint(place);
    auto& conditions = Resolve<InstantOffersContent>().StaticConditions;
    conditions["a"] = conditions["b"] = {.ShowAfterTutorialStep = "show_chapter_4", .RewardType = "ResLog"};
    conditions["c"] = {.ShowAfterTutorialStep = "show_chapter_4", .RewardType = "ResScrap"};
    Item("ResScrap").CostInGems = 0;
    RunSeconds(2);

    EXPECT_EQ(Parcels().at("Static_ResLog"), places[0].Position);
    EXPECT_FALSE(FindObjectOrNull("InstantOffer_Static_ResScrap"));
}

TEST_F(ParcelsPlayTest, TheDropsAddUpAndNoneTakesAnythingAway)
{
    std::vector<int> changes;
    const auto listener = Make<BaseDisposable>();
    Resolve<InventoryService>().OnBalanceChanged().Subscribe(*listener, [&](const InventoryChangeInfo& info) {
        if (info.ItemId == "ResLog")
            changes.push_back(info.Change);
    });
    // Small, neighbouring and large totals show whether the split into drops loses or adds a
    // remainder.
    for (const int total : {1, 10, 25, 26, 27, 500}) {
        SCOPED_TRACE(total);
        changes.clear();
        Resolve<InstantOfferPopupService>().CreateMoneyReward({"ResLog", static_cast<float>(total)}, "ad");
        RunSeconds(1.6);
        // This also passes when nothing arrived at all; the sum below catches that.
        EXPECT_THAT(changes, testing::Each(testing::Gt(0)));
        EXPECT_EQ(std::accumulate(changes.begin(), changes.end(), 0), total);
    }
}

using QuestResourcesPlayTest = ShopFixture;

TEST_F(QuestResourcesPlayTest, WhatIsPaidAlreadyCountsAsCovered)
{
    PlayTutorial();
    StartAndLoad();
    std::shared_ptr<CostTracker> bill;
    TutorialPlayer(*this).PlayUntil(
        "he begins to pay",
        [&] {
            const auto& quest = Resolve<QuestService>().MainQuest();
            // A quest without cost data yields null here, so the player goes on until one has a
            // bill with dollars spent.
            const auto* data =
                quest ? dynamic_cast<const QuestCostData*>(quest->Logic->QuestCustomData().Value().get()) : nullptr;
            bill = data ? data->CostTracker : nullptr;
            return bill && bill->Spent().GetValueByIdOrZero("Dollar") > 0;
        },
        60);
    // Leaves him just what is still owed. With 30 of 100 dollars paid he would hold 70, which is
    // 0.7 of the full price but 1 once the payment counts.
    SetBalance("Dollar", bill->Left().GetValueByIdOrZero("Dollar"));

    EXPECT_EQ(Resolve<QuestResourceAnalyzer>().GetPrioritizedItems(1).at(0).Coefficient, 1);
}

} // namespace
} // namespace Game
