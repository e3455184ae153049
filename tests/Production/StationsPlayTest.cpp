/*
 * Tests the stations as the warden meets them: feeding, collecting, tooltips, sounds, building,
 * pumping and rescue. Most tests open the prison in a chosen state, move him to an input or a
 * pile, let game time run and compare counts with the views. Several kill the game halfway and go
 * on, so that state which is not saved would show. The last two take all stations together, with
 * extreme numbers and with paths to their spots.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/Price.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Production/Tooltips/PumpTooltips.h"
#include "Game/Prison/Production/Tooltips/StationTooltips.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/RequirementNotMetTooltip.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/ProductionFixture.h"

namespace Game {
namespace {

class StationsPlayTest : public ProductionFixture {
protected:
    // Finds the first part of that name, hidden ones included, so that a test can ask whether a
    // warning is active. A missing name throws and so ends the test with a clear message.
    static SceneObject& Part(const Component& view, std::string_view name)
    {
        for (RectTransform* part : view.Object().GetComponentsInChildren<RectTransform>(Search::IncludeInactive))
            if (part->Object().Name() == name)
                return part->Object();
        throw std::runtime_error(fmt::format("There is no '{}'", name));
    }

    static std::string TextOf(const Component& view, std::string_view name)
    {
        return Part(view, name).GetComponent<Text>().GetText();
    }

    Animator& Machine(const std::string& id) const
    {
        return Station(id).AllViews().at(0)->GetComponentInChildren<Animator>();
    }

    bool IsHeard(std::string_view key) const { return Resolve<IAudioService>().IsSoundPlaying(key); }
};

TEST_F(StationsPlayTest, TheWardenFeedsTheSawAndPicksPlanksOffItsPile)
{
    Open();
    SetBalance("ResLog", 5);
    GoBefore(Sawmill);
    EXPECT_FALSE(ShownOrNull<ProductionItemsProgressTooltip>());
    WalkTo(PileOf(Sawmill));
    const auto* progress = ShownOrNull<ProductionItemsProgressTooltip>();
    ASSERT_TRUE(progress);
    // Kept for comparison, so that the test depends on the change of colour and not on a certain
    // colour.
    const Color starved = Part(*progress, "InputText").GetComponent<Text>().GetColor();
    TakePicture("empty");

    WalkTo(InputOf(Sawmill));
    RunSeconds(1.5);
    EXPECT_EQ(Balance("ResLog"), 0);
    // The saw is already heard while all 5 logs are still in the store, so a batch is not taken
    // off when it starts.
    EXPECT_EQ(Store(Sawmill).InputItems(), 5);
    EXPECT_NE(Part(*progress, "InputText").GetComponent<Text>().GetColor(), starved);
    EXPECT_TRUE(IsHeard("ProductionStationPlanks"));
    TakePicture("working");

    // One round of the clip for each batch.
    RunUntil("the first plank", [&] { return Station(Sawmill).ItemStackCount() == 1; });
    EXPECT_TRUE(Machine(Sawmill).IsInState("Work"));
    EXPECT_NEAR(Machine(Sawmill).NormalizedTime(), 1, 0.05);
    // Just short of the next plank. Two logs make one plank, so 5 logs give 2 and leave 1, with
    // which the saw goes idle and silent.
    RunSeconds(1.9);
    EXPECT_EQ(Station(Sawmill).ItemStackCount(), 1);
    RunSeconds(5);
    EXPECT_EQ(Station(Sawmill).ItemStackCount(), 2);
    EXPECT_EQ(Store(Sawmill).InputItems(), 1);
    EXPECT_TRUE(Machine(Sawmill).IsInState("Idle"));
    EXPECT_FALSE(IsHeard("ProductionStationPlanks"));

    KillAndRestart();
    // The store's content and the sum of all it has received are both saved: 1 is left of 5.
    EXPECT_EQ(Store(Sawmill).InputItems(), 1);
    EXPECT_EQ(Store(Sawmill).TotalReceived(), 5);
    GoBefore(Sawmill);
    WalkTo(PileOf(Sawmill));
    RunSeconds(1);
    EXPECT_EQ(Balance("ResPlank"), 2);
    EXPECT_EQ(Station(Sawmill).ItemStackCount(), 0);
}

TEST_F(StationsPlayTest, AFullStoreTakesOnlyWhatTheMachineUsesAndAFullPileStopsIt)
{
    Open({.stored = 8});
    SetBalance("ResScrap", 200);
    GoBefore(Furnace);
    WalkTo(InputOf(Furnace));
    RunSeconds(70);
    EXPECT_EQ(Station(Furnace).ItemStackCount(), 20);
    EXPECT_EQ(Store(Furnace).InputItems(), 40);
    // He had 200 and the store 8. Of these 208, 40 lie in the full store and 20 ingots took 2
    // each, which leaves him 128.
    EXPECT_EQ(Balance("ResScrap"), 200 + 8 - 40 - 2 * 20);

    const auto* capacity = ShownOrNull<ProductionCapacityTooltip>();
    ASSERT_TRUE(capacity);
    EXPECT_EQ(TextOf(*capacity, "CurrentItems") + TextOf(*capacity, "Capacity"), "20/20");
    EXPECT_TRUE(Part(*capacity, "Warning").IsActive());
    const auto bubble = [](const Component& tooltip) {
        return Part(tooltip, "Bubble").GetComponent<RectTransform>().ScreenRect();
    };
    // The strict order of the edges means that the two bubbles do not overlap.
    EXPECT_LT(bubble(*capacity).max.y, bubble(*ShownOrNull<ProductionItemsProgressTooltip>()).min.y);
    TakePicture("full");

    WalkTo(PileOf(Furnace));
    // Long enough to pick up the 20, but short enough that no new ingot is among them.
    RunSeconds(0.5); // before the next one is done
    EXPECT_EQ(Balance("ResIngot"), 20);
    EXPECT_FALSE(Part(*capacity, "Warning").IsActive());
    EXPECT_TRUE(Machine(Furnace).IsInState("Work"));
}

TEST_F(StationsPlayTest, BetweenTwoNeighboursHeEitherCollectsOrFeedsAndSeesNoTooltipUnlessHeDoes)
{
    Open();
    GoBefore(Furnace);
    const Vector3 from = PileOf(Furnace), to = InputOf(PressStation);
    std::set<std::string> deeds;
    // Walks from the pile to the press in steps of a twenty-fifth. The offset to the south
    // alternates: 1.5 - 0 = 1.5, then 1.5 - 1.5 = 0.
    for (float share = 0, south = 0; share <= 1; share += 0.04f, south = 1.5f - south) {
        // He is taken 4 away before each trial, so that filling the pile and emptying the store
        // are not mixed with what he does at the spot.
        Warden().Object().SetPosition(from - Axis::Forward * 4.f);
        RunFrames(3);
        while (Pile(Furnace).TotalValue() < 6)
            Pile(Furnace).CreateMoney(1, from);
        SetBalance("ResIngot", 2);
        Store(PressStation).RemoveItem(Store(PressStation).InputItems());
        const int received = Store(PressStation).TotalReceived();
        RunSeconds(0.5);

        Warden().Object().SetPosition(Lerp(from, to, share) - Axis::Forward * south);
        RunSeconds(0.8);
        // Fewer than 6 on the pile means that he collected, and a higher total means that he fed
        // the press. Doing both would give the joined word.
        const std::string deed = std::string(Pile(Furnace).TotalValue() < 6 ? "collects" : "") +
                                 (Store(PressStation).TotalReceived() > received ? "feeds" : "");
        deeds.insert(deed);
        const auto isShown = [](const auto* tooltip) { return IsShown(tooltip->GetAnimationState()); };
        // Where he does nothing, no tooltip may show, and elsewhere at most one.
        EXPECT_LE(std::ranges::count_if(Scene::Current().FindComponents<ProductionItemsProgressTooltip>(), isShown),
                  deed.empty() ? 0 : 1)
            << share << " of the way, " << south << " south of it";
    }
    // Doing nothing is allowed at some spots. The set is sorted and must then hold just these two,
    // so a single spot where he does both would fail the test as a third entry.
    deeds.erase("");
    EXPECT_THAT(deeds, testing::ElementsAre("collects", "feeds"));
}

TEST_F(StationsPlayTest, ABuildingHumsAlsoAfterARestartAndUnlocksFourSecondsAfterItsEnd)
{
    Open({.unbuilt = {Furnace, PressStation}});
    GoBefore(Furnace);
    TakePicture("sites");
    Resolve<UpgradesService>().UnlockStageByTutorial({Furnace, 0});
    // Each price is put into his balance and then paid into the upgrade, so that the building has
    // begun when the game is killed.
    for (const Price& price : Station(Furnace).Stages().Index().CurrentStage().UpgradePrice->Price) {
        SetBalance(price.id, price.WholeUnits());
        Station(Furnace).Stages().KeyUpgrade().ActiveUpgrade()->UnloadResource(price);
    }

    KillAndRestart();
    GoBefore(Furnace);
    RunSeconds(3);
    EXPECT_TRUE(IsHeard(Sounds::ConstructionIdle));
    TakePicture("building");

    WalkTo(Station(Furnace).Config().InteractionTooltipZone.Position);
    RunSeconds(30);
    Tap("FinishButton");
    RunUntil("it stands", [&] { return Resolve<UpgradesService>().IsUnlocked(Furnace); });
    // The two waits enclose the four seconds: nothing at 3.9, the store at 4.1. The stage itself
    // already counts as unlocked during this time, so that alone does not tell whether the station
    // can be used.
    RunSeconds(3.9);
    EXPECT_FALSE(IsHeard(Sounds::ConstructionIdle));
    EXPECT_FALSE(Station(Furnace).AccumulatorEntity());
    RunSeconds(0.2);
    EXPECT_TRUE(Station(Furnace).AccumulatorEntity());
}

TEST_F(StationsPlayTest, PumpingFillsTheDialAndAFullPumpTakesNoMoreAlsoAfterARestart)
{
    Open();
    GoBefore(WaterTower);
    WalkTo(PileOf(WaterTower));
    const auto* counter = ShownOrNull<ItemsTooltip>();
    ASSERT_TRUE(counter);
    EXPECT_TRUE(Part(*counter, "WarningIcon").IsActive());
    TakePicture("dry");

    WalkTo(InputOf(WaterTower));
    RunUntil("he has pumped enough", [&] { return Store(WaterTower).InputItems() == 20; });
    RunSeconds(0.45);
    const auto* dial = ShownOrNull<ProductionPumpTooltip>();
    ASSERT_TRUE(dial);
    EXPECT_FALSE(ShownOrNull<ItemsTooltip>());
    EXPECT_TRUE(IsHeard("ProductionStationPump"));
    EXPECT_TRUE(Warden().Object().GetComponentInChildren<Animator>().IsInState("Work"));
    // One unit pumped makes one unit on the pile, so what has left the store must lie there.
    EXPECT_EQ(Store(WaterTower).TotalReceived(), Store(WaterTower).InputItems() + Station(WaterTower).ItemStackCount());
    TakePicture("pumping");

    RunSeconds(80);
    EXPECT_EQ(Station(WaterTower).ItemStackCount(), 20);
    EXPECT_EQ(TextOf(*dial, "Description"), "5 BAR = 40");
    EXPECT_NEAR(Part(*dial, "ProgressMask").GetComponent<Image>().FillAmount(), 0.05, 1e-4);
    EXPECT_FALSE(IsHeard("ProductionStationPump"));

    // He pumps for another 3 seconds after the kill, and the store must stay at 40. A limit that
    // forgot the saved content would let it grow.
    KillAndRestart();
    GoBefore(WaterTower);
    WalkTo(InputOf(WaterTower));
    RunSeconds(3);
    EXPECT_EQ(Store(WaterTower).InputItems(), 40);
}

TEST_F(StationsPlayTest, APumpTellsWhomItLacksAndWorksFromWhenHeIsAtHisPost)
{
    Open({.isEverybodyRescued = false});
    GoBefore(WaterTower);
    EXPECT_TRUE(ShownOrNull<RequirementNotMetTooltip>());
    // Without its worker the pump has no store at all, so nothing can be put in yet.
    EXPECT_FALSE(Station(WaterTower).AccumulatorEntity());

    auto& plumber =
        Resolve<EntitySearchService>().GetEntity<RescuableWorkerEntity>(TargetType::RescuableWorker, "Plumber_1");
    plumber.ActivateActionPoint();
    RunSeconds(0.5);
    TakePicture("lacking");
    WalkTo(plumber.Config().ActionPoint.Position);
    RunUntil(
        "he is at his post", [&] { return plumber.IsRescued(); }, 10);
    ASSERT_TRUE(Station(WaterTower).AccumulatorEntity());

    GoBefore(WaterTower);
    EXPECT_FALSE(ShownOrNull<RequirementNotMetTooltip>());
    // One unit in the store is enough to set the plumber working, which shows that he follows the
    // pump.
    Store(WaterTower).AddItem(1);
    RunSeconds(1);
    EXPECT_TRUE(plumber.Transform().GetComponentInChildren<Animator>().IsInState("Work"));

    // Only an unlock that was given is reported.
    const auto reports = [this] { return Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read("water_tower_unlock"); };
    Restart();
    EXPECT_EQ(reports().size(), 0u);
    // The rescue alone has reported nothing. Two calls and another restart must together leave one
    // report, so the unlock has to be remembered.
    Station(WaterTower).EnsureUnlocked();
    Station(WaterTower).EnsureUnlocked();
    Restart();
    EXPECT_EQ(reports().size(), 1u);
}

TEST_F(StationsPlayTest, OreInHisHandsGoesIntoTheCrusherAsLongAsItHasRoom)
{
    Open({.stored = 38});
    while (Pile(Crusher).TotalValue() < 21)
        Pile(Crusher).CreateMoney(1, PileOf(Crusher));
    GoBefore(Crusher);
    RunSeconds(3);
    ASSERT_EQ(Store(Crusher).InputItems(), 37);

    ItemCarryingEntity& hands = Warden().ItemCarryingEntity();
    // The empty function means that these stones are not taken off the pile. With 37 in the store
    // there is room for 3 of the 4, so one stays in his hands until a place becomes free.
    for (int stone = 0; stone < 4; ++stone)
        hands.TryGetItemFromSource({PileOf(Crusher), [] {}, CarryType::CopperOre, true});
    ASSERT_EQ(hands.Items().Count(), 4);
    WalkTo(InputOf(Crusher));
    RunSeconds(2);
    EXPECT_EQ(Store(Crusher).InputItems(), 40);
    EXPECT_EQ(hands.Items().Count(), 1);
    TakePicture("full");

    Store(Crusher).RemoveItem(1);
    RunSeconds(1);
    EXPECT_TRUE(hands.Items().IsEmpty());
}

TEST_F(StationsPlayTest, AbsurdNumbersInARemoteSectionHangNothing)
{
    Open({.hasWorkers = true});
    ProductionStationsContent content = Resolve<ProductionStationsContent>();
    constexpr int Huge = std::numeric_limits<int>::max();
    const int numbers[] = {0, Huge, -1, 1};
    const float times[] = {0, -1, 1e-30f, 1e30f};
    size_t mix = 0;
    // The indices run at different paces, so that the stations get different mixtures of zero,
    // negative, huge and tiny numbers. Stations 0 and 4 both have an input capacity of 0, but the
    // shift by mix / 4 gives the first an output count of 0 and the other the largest int.
    for (auto& [id, station] : content.Stations) {
        station.CraftTime = station.InputTime = times[mix % 3 + (mix == 7)];
        station.InputCapacity = numbers[mix % 4];
        station.InputItemsCount = numbers[mix / 4 * 2 % 4];
        station.OutputCapacity = mix % 5 == 4 ? 0 : Huge;
        station.OutputItemsCount = numbers[(mix + mix / 4) % 4];
        ++mix;
    }
    SetRemoteConfig(R"({"game_settings": {"ProductionStations": )" + ToJson(content) + "}}");
    Restart();
    // Makes sure that the section was taken over; otherwise the rest would run on ordinary numbers
    // and prove nothing.
    ASSERT_EQ(Resolve<ProductionStationsContent>().Stations.at(Sawmill).CraftTime, content.Stations[Sawmill].CraftTime);

    for (const ProductionStationConfig* station : Resolve<ConfigSearchService>().ConfigCache().ProductionStations) {
        if (content.Stations[station->ID].Type == ProductionStationType::Items)
            SetBalance(content.Stations[station->ID].InputItemId, 1000);
        // No result is expected of the stations here. Getting through these frames and the restart
        // from the resulting save is the test.
        Warden().Object().SetPosition(station->Accumulator.Position);
        RunFrames(20);
    }
    KillAndRestart();
}

TEST_F(StationsPlayTest, EverySpotOfEveryStationCanBeReached)
{
    Open();
    const auto& stations = Resolve<ConfigSearchService>().ConfigCache().ProductionStations;
    ASSERT_EQ(stations.size(), 12u);
    for (const ProductionStationConfig* station : stations) {
        std::vector spots{station->Accumulator.Position, station->ItemStack->Position,
                          station->CurrencyReceiverPlace->Position};
        // Not every station has a worker or somebody to rescue, so their spots are added where
        // there are any.
        if (const auto& worker = station->ProductionWorker)
            spots.insert(spots.end(), {worker->SpawnPosition, worker->PickupPosition, worker->DropoffPosition});
        if (const auto& rescued = station->RescuableWorker)
            spots.insert(spots.end(), {rescued->StartPosition, rescued->WorkPosition, rescued->ActionPoint.Position});

        for (const Vector3& spot : spots) {
            SCOPED_TRACE(fmt::format("{} at {}, {}", station->ID, spot.x, spot.z));
            NavPath path;
            ASSERT_EQ(NavMesh::Current().FindPath(Resolve<LevelConfig>().PlayerStartPosition, spot, path),
                      PathStatus::Complete);
            // A complete path is not enough: its last corner must also lie at the spot itself,
            // within 0.02.
            EXPECT_LT(glm::distance(path.corners.back(), spot), 0.02f);
        }
    }
}

} // namespace
} // namespace Game
