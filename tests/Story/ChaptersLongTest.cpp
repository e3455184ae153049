#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Support/MainLineFixture.h"
#include "Support/Player/CardReading.h"

#include <random>

namespace Game {
namespace {

/// What any segment may take: to read, to walk across the prison, to pay, and to be killed on the way.
constexpr double UsualSeconds = 150;
/// With more than this left on a timer, he quits and comes back.
constexpr int LongestWait = 20;
constexpr int SegmentsBetweenKills = 6;

/// Of rubble and expeditions, for the stations to work on.
constexpr std::array RawGoods{"ResLog", "ResScrap", "ResPlastic", "ResRubber", "ResAshes"};
constexpr int RawAmount = 40;

/// With the chapter.
class ChaptersLongTest : public MainLineFixture, public testing::WithParamInterface<int> {
protected:
    /// Throws if it takes longer than the plan allows. He is killed once, after so many seconds.
    void PlaySegment(const std::string& segment, std::optional<double> killAfter)
    {
        const auto isDone = [&] { return IsInGameplay() && IsCompleted(segment); };
        const double start = player.SecondsPlayed();
        const auto played = [&] { return player.SecondsPlayed() - start; };
        const double allowed = SecondsFor(segment);

        for (const char* item : RawGoods)
            FillUp(item, RawAmount);
        FillUp("EnergyGasoline", static_cast<int>(_numbers["expeditions"]["fuel"].AsInteger()));

        while (!isDone() && played() < allowed) {
            const double next = played() + 1;
            player.PlayUntil(
                "a second has passed", [&] { return isDone() || played() >= next; }, allowed);
            if (isDone() || !IsInGameplay())
                continue;
            PayFromPurse();
            if (killAfter && played() >= *killAfter) {
                killAfter.reset();
                KillAndRestart();
            } else if (const int wait = ScreenReading::SecondsToWait(); wait > LongestWait) {
                Quit();
                StayAway(std::chrono::seconds(wait));
                StartAndLoad();
            }
        }
        player.PlayUntil(fmt::format("'{}' is completed, after {} s before", segment, allowed), isDone, 1);
        RecordProperty(segment, static_cast<int>(played()));
    }

    /// A skip rewards no quest of an expedition, and play opens none for a wait that is over already.
    Facts FactsWithoutRewards() const
    {
        Facts facts = LastingFacts();
        std::erase_if(facts, [](const std::string& fact) { return fact.ends_with(" is rewarded"); });
        return facts;
    }

    void FillUp(const std::string& item, int amount)
    {
        auto& inventory = Resolve<InventoryService>();
        if (const int lacking = amount - inventory.GetBalance(item); lacking > 0)
            inventory.ApplyItemChange(item, lacking, "test");
    }

    void ReadPlan()
    {
        _plan = FromJson<JsonValue>(Content::Read("world/plan.json"), "the plan");
        _numbers = FromJson<JsonValue>(Content::Read("world/numbers.json"), "the numbers");
    }

private:
    double SecondsFor(const std::string& segment) const
    {
        const auto& steps = _plan["order"].AsArray();
        const auto step = std::ranges::find(steps, segment, [](const auto& each) { return each["quest"].AsText(); });
        if (ScreenReading::IsOnExpedition() || (step != steps.end() && !(*step)["part"].IsNull()))
            return UsualSeconds + 2 * _numbers["expeditions"]["seconds"].AsNumber();
        if (step == steps.end())
            return UsualSeconds;
        for (const auto& [id, station] : _numbers["stations"].AsObject()) {
            if (station["item"] == (*step)["item"])
                return UsualSeconds + 2 * (*step)["amount"].AsNumber() * station["seconds"].AsNumber() +
                       SecondsForOre(station);
        }
        return UsualSeconds;
    }

    /// If the station's chain begins at the mine, whose cart may have to make another trip.
    double SecondsForOre(const JsonValue& station) const
    {
        if (!station["mine"].IsNull())
            return _numbers["mine"]["seconds"].AsNumber() + UsualSeconds;
        for (const auto& [id, earlier] : _numbers["stations"].AsObject()) {
            if (earlier["item"] == station["from"])
                return SecondsForOre(earlier);
        }
        return 0;
    }

    /// The purse holds what a price lacks, but nothing that this chapter has him craft or find.
    void PayFromPurse()
    {
        const ScreenReading::Lacking asked = ScreenReading::LackingOnTheCard();
        const bool isPrice = ScreenReading::CardShowsPrice();
        for (const auto& line : ScreenReading::LackingWithOrder()) {
            const bool isToBeMade = !isPrice && std::ranges::count(asked, line) > 0;
            if (!isToBeMade && !IsEarnedHere(line.first))
                Resolve<InventoryService>().ApplyItemChange(line.first, line.second, "test");
        }
    }

    bool IsEarnedHere(const std::string& item) const
    {
        return std::ranges::any_of(_plan["order"].AsArray(), [&](const JsonValue& step) {
            return step["chapter"].AsInteger() == GetParam() && step["item"] == JsonValue(item) &&
                   (step["kind"].AsText() == "craft" || !step["part"].IsNull());
        });
    }

    JsonValue _plan;
    JsonValue _numbers;
};

TEST_P(ChaptersLongTest, WithAPurseHePlaysItThroughAndLeavesWhatASkipDoes)
{
    PlayTutorial(false);
    StartAndLoad();
    const std::vector<std::string> segments = SegmentsOf(GetParam());
    SkipTutorialThrough(segments.back());
    const Facts skipped = FactsWithoutRewards();
    const int level = Resolve<LevelUpService>().Level();

    StartAtChapter(GetParam());
    ReadPlan();
    std::mt19937 random(GetParam());
    for (const std::string& segment : segments) {
        const bool isKilled = random() % SegmentsBetweenKills == 0;
        const double moment = random() % 8;
        PlaySegment(segment, isKilled ? std::optional(moment) : std::nullopt);
    }
    player.PlayUntil(
        "the prison has the chapter's level", [&] { return Resolve<LevelUpService>().Level() == level; }, 30);

    const Facts played = FactsWithoutRewards();
    for (const std::string& fact : skipped)
        EXPECT_TRUE(played.contains(fact)) << "Only after a skip: " << fact;
    // He may have bought something besides.
    for (const std::string& fact : played)
        EXPECT_TRUE(skipped.contains(fact) || fact.find(" stage ") != std::string::npos) << "Only in play: " << fact;
}

/// With a chapter in which new stations get their workers.
class FullPocketsLongTest : public ChaptersLongTest {};

TEST_P(FullPocketsLongTest, NoStepIsOverTooSoonForTheNext)
{
    constexpr int MoreThanIsEverAskedFor = 300;
    StartAtChapter(GetParam());
    ReadPlan();
    for (const std::string& segment : SegmentsOf(GetParam())) {
        for (const std::string_view item : InventoryItems::All) {
            if (item.starts_with("Res") || item.starts_with("AirDrop"))
                FillUp(std::string(item), MoreThanIsEverAskedFor);
        }
        PlaySegment(segment, std::nullopt);
    }
}

INSTANTIATE_TEST_SUITE_P(Chapter, ChaptersLongTest, testing::Range(1, MainLineFixture::Chapters + 1),
                         testing::PrintToStringParamName());
INSTANTIATE_TEST_SUITE_P(Chapter, FullPocketsLongTest, testing::Values(10, 11), testing::PrintToStringParamName());

} // namespace
} // namespace Game
