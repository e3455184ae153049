/*
 * Lets the scripted player go through whole stretches of the game: the main tutorial line around
 * the first trips, a quest for a part, and a round through the levels with hammer 3. The tutorial
 * tests start after a chosen segment and wait for later ones to be completed, within a limit of
 * played seconds. The tests of the levels give the guide a goal themselves, or measure its paths
 * against the rubble without playing them. What counts is where he ends up, what he owns, which
 * features are on and how long it took.
 */
#include "Engine/Navigation/NavMesh.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/DestructibleObjectData.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/ExpeditionFixture.h"

#include <set>

namespace Game {

namespace {

struct ExpeditionsLongTest : ExpeditionFixture {
    /// With the main line on, and all that the truck costs.
    void StartAfter(const std::string& segment)
    {
        // The segments are skipped and the money is set before the tutorial is turned on. The
        // restart comes last, so that the game loads with all of this in place.
        StartAndLoad();
        SkipTutorialThrough(segment);
        SetBalance("Dollar", 10000);
        SetBalance("ResPlank", 22);
        SetBalance("ResSheet", 11);
        PlayTutorial();
        Restart();
    }

    bool IsCompleted(const std::string& segment) const
    {
        return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, segment);
    }

    void PlayThrough(const std::string& segment, double atMost = 180)
    {
        // A segment may be completed in the middle of a change of level. Waiting for gameplay as
        // well means that the next step of a test finds a level it can act in.
        player.PlayUntil(
            "'" + segment + "' is completed", [&] { return IsInGameplay() && IsCompleted(segment); }, atMost);
    }

    /// What hammer 3 can't break on the guide's path between the two.
    std::set<std::string> HardRubbleBetween(Vector3 from, Vector3 to) const
    {
        // How far from the middle of the path a piece still counts as being in the way.
        constexpr float Shoulder = 0.3f;
        NavPath path;
        EXPECT_EQ(NavMesh::Current().FindPath(from, to, path), PathStatus::Complete);
        std::set<std::string> ids;
        for (const auto& piece : StandingRubble()) {
            const DestructibleObjectConfig& config = piece->Config();
            // The tool's level is part of the loop's condition, so a piece that hammer 3 can break
            // is passed over without looking at any leg. A path with fewer than two corners has no
            // legs and gives no ids.
            for (size_t leg = 1; leg < path.corners.size() && piece->DestructibleObjectData().MinLevelTool > 3; ++leg) {
                // Each leg is sampled in hundredths of its length: on a leg of 10 units, that is a
                // look every 0.1.
                for (float share = 0; share < 1; share += 0.01f) {
                    const Vector3 place = glm::mix(path.corners[leg - 1], path.corners[leg], share);
                    // The distance to the edge of the piece's box on each axis, negative inside
                    // it. With an extent of 1, a place that is 1.2 from the centre has a gap of
                    // 0.2 and is too near, while one at 1.4 has 0.4 and is clear. Both x and z
                    // have to be below the shoulder, and the height doesn't count.
                    const Vector3 gap = glm::abs(place - config.Position) - config.BoundsExtents;
                    if (std::max(gap.x, gap.z) < Shoulder)
                        ids.insert(piece->Id());
                }
            }
        }
        return ids;
    }
};

} // namespace

TEST_F(ExpeditionsLongTest, ANewcomerRepairsTheTruckAndLearnsToBurn)
{
    StartAfter("clear_Parking");
    Resolve<InventoryService>().ApplyItemChange("ResScrap", 60, "test"); // of the rubble that was skipped
    PutWardenAt({25, 0, 10}); // from where the shortest way would lead through the workshop's fog
    PlayThrough("unlock_ExpeditionCar_1", 600);
    PlayThrough("goto_Expedition_1_first");
    PlayThrough("goto_Prison_1_first");

    EXPECT_TRUE(Resolve<FeaturesService>().IsFeatureEnabled(FeatureType::Expeditions));
    EXPECT_TRUE(Resolve<FeaturesService>().IsFeatureEnabled(FeatureType::Flamethrower));
    EXPECT_GE(Balance("ResAshes"), 4);
    EXPECT_EQ(Events("expedition_start").size(), 1u);
}

TEST_F(ExpeditionsLongTest, WhoDrivesHomeAfterEachLessonIsLedOutAgain)
{
    StartAfter("unlock_ExpeditionCar_1");
    for (const char* lesson : {"goto_Expedition_1_first", "pick_up_flamethrower", "fill_up_flamethrower_first"}) {
        PlayThrough(lesson);
        EXPECT_EQ(Level().Id, "Expedition_1") << lesson;
        // He leaves after every lesson, so the guide has to bring him back to the same level for
        // the next one. Three lessons and the last stretch make the four starts that are counted
        // below.
        GoHome();
    }
    PlayThrough("goto_Prison_1_first");
    EXPECT_EQ(Events("expedition_start").size(), 4u);
}

TEST_F(ExpeditionsLongTest, WhoDrivesOutBeforeTheFirstTripHasItsTurnStillLearnsToBurn)
{
    StartAfter("clear_Parking");
    // Repairs the truck past the tutorial, which still stands right after "clear_Parking". The
    // free trip is then made by hand, before the line has asked for it.
    Resolve<UpgradesService>().SetStageIndex(Truck, 1);
    Restart();
    PutWardenAt(TruckPlace + Vector3(0, 0, -1.5f));
    Tap("ExpeditionsTooltipWithButtonTravel/Root/Body/Bubble/Button");
    RunUntilOpen(UIScreenType::ExpeditionEnterPopup);
    Tap("FreeGoButton");
    RunUntilLevel("Expedition_1");
    RunUntilOpen(UIScreenType::LevelUpPopup); // for the repaired truck
    Tap("NoThanks");
    // He gets to the flamethrower before its lesson has begun. The line must later cope with that
    // and still reach its end.
    PutWardenAt({12, 0, 8.2f}); // the flamethrower
    TakePicture("early");
    WalkIntoExit();
    Tap("ExitButton");
    RunUntilLevel("Prison_1");

    PlayThrough("goto_Prison_1_first", 900);
    EXPECT_TRUE(Resolve<FeaturesService>().IsFeatureEnabled(FeatureType::Flamethrower));
}

TEST_F(ExpeditionsLongTest, AQuestForAPartLeadsOutAndTheNextOneHome)
{
    StartAfter("unlock_1_3_Cell_2_2");
    PlayThrough("receive_ExpeditionManometr");
    EXPECT_EQ(Balance("ExpeditionManometr"), 1);
    EXPECT_EQ(Resolve<UpgradesService>().GetCurrentExpeditionItem(), "");

    // Nobody sends him home here: the segment that follows the part has to do it.
    player.PlayUntil(
        "he is home", [this] { return IsInGameplay() && Level().Id == "Prison_1"; }, 240);
}

TEST_F(ExpeditionsLongTest, HammerThreeFetchesThePartFromEveryLevel)
{
    StartAsTraveller();
    Resolve<UpgradesService>().SetCurrentExpeditionItem("ExpeditionBolt");
    const auto leadTo = [this](Vector3 place, std::string_view what, const std::function<bool()>& isThere) {
        player.PlayUntil(
            what,
            [&] {
                // The goal is given again at every check until he is there, so it also holds after
                // a change of level. Gameplay is asked about first, because the other questions
                // are about the level he is in.
                if (IsInGameplay() && !isThere())
                    Resolve<NavigationService>().Navigate(place);
                return IsInGameplay() && isThere();
            },
            240);
    };

    for (int number = 2; number <= 11; ++number) {
        const std::string level = fmt::format("Expedition_{}", number);
        // Ten is the price of one trip, so the fuel is enough for this level and no more. The part
        // is taken away again, since otherwise the count of 1 would already be true from the level
        // before.
        SetBalance("EnergyGasoline", 10);
        SetBalance("ExpeditionBolt", 0);
        leadTo(TruckPlace, "he is in " + level, [&] { return Level().Id == level; });
        // In levels 3, 6 and 9 he arrives with almost no gas and has to fill up on the way.
        if (number % 3 == 0)
            Gas().UpdateGasAmount(3);

        // The clock starts when he is in the level, so the way to the truck isn't part of the
        // time.
        const double start = player.SecondsPlayed();
        leadTo(PartPlace(), "he has the part of " + level, [this] { return Balance("ExpeditionBolt") == 1; });
        leadTo(Level().ExitPosition, "he leaves " + level,
               [this] { return IsOpen(UIScreenType::ExpeditionExitPopup); });
        const auto isLeftOver = [](const auto& piece) { return piece->IsDestroyable(); };
        // Counted while the exit popup is open, because the level's rubble can't be asked about
        // once he is home. Only pieces that can be broken at all count.
        EXPECT_LE(std::ranges::count_if(StandingRubble(), isLeftOver), 5) << level;
        leadTo(Level().ExitPosition, "he is home from " + level, [this] { return Level().Id == "Prison_1"; });
        RecordProperty(level, static_cast<int>(player.SecondsPlayed() - start));
        // A level should take between 140 and 220 seconds, so it fails for being too quick as well
        // as for being too slow.
        EXPECT_NEAR(player.SecondsPlayed() - start, 180, 40) << level;
    }
    // After the eleventh level the round goes on with the second, and the first one doesn't come
    // again.
    GoTo();
    EXPECT_EQ(Level().Id, "Expedition_2");
}

/// Also for the eye, with WARDEN_PICTURES.
TEST_F(ExpeditionsLongTest, InEveryLevelTheGuideLeadsPastHarderRubble)
{
    StartAsTraveller();
    Resolve<UpgradesService>().SetCurrentExpeditionItem("ExpeditionBolt");
    for (int number = 1; number <= 11; ++number) {
        GoTo(fmt::format("Expedition_{}", number));
        // He stands where he arrived. The exit must not take him for someone who wants to leave,
        // and he must be free to walk.
        RunSeconds(3.5);
        EXPECT_FALSE(IsOpen(UIScreenType::ExpeditionExitPopup));
        EXPECT_TRUE(CanSteer());
        const Vector3 start = Level().PlayerStartPosition;
        // The round of a usual visit: from the start to the gas, on to the part, and back to the
        // start, where no piece on the way may need more than hammer 3.
        for (const auto& [from, to] : {std::pair(start, GasRing()), {GasRing(), PartPlace()}, {PartPlace(), start}})
            EXPECT_THAT(HardRubbleBetween(from, to), testing::IsEmpty());
        // Two digits keep the pictures in the order of the levels when they are sorted by name.
        TakePicture(fmt::format("{:02}-start", number));
        PutWardenAt(GasRing());
        TakePicture(fmt::format("{:02}-gas", number));
        // Three units short of the part, as standing on its place would pick it up before the
        // picture.
        PutWardenAt(PartPlace() - Axis::Forward * 3.f);
        TakePicture(fmt::format("{:02}-part", number));
        WalkIntoExit();
    }
}

} // namespace Game
