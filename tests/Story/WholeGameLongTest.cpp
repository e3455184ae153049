/*
 * Plays a whole game in the visits that world/numbers.json schedules, and compares the minutes of
 * each chapter with the simulated plan. PlayWholeGame repeats PlayNextVisit until no segment is
 * open, then goes on until a visit has checked memory. A visit is Arrive, which moves the calendar
 * and starts the game, and Stay, which calls Play in steps of at most a second until he wants to
 * leave. Play books the time on the chapter at the front of `_open` and drops finished segments.
 * Leave notes his balances, and the next ComeBack expects them unchanged.
 */
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Caravan/CaravanHubEntity.h"
#include "Game/Services/Timers/TimerService.h"
#include "Story/Chronicle.h"
#include "Support/MainLineFixture.h"

#include <deque>
#include <malloc.h>
#include <random>

namespace Game {
namespace {

namespace fs = std::filesystem;

// A chapter planned at 40 minutes may take up to 60.
constexpr double TimesThePlan = 1.5;
constexpr double LongestIdleInFirstHour = 30;
constexpr int DayOfMemoryCheck = 12;
// Of the first reading in the same visit, and both ways: after 100 MB, the visit has to end
// between 80 and 120.
constexpr double ShareOfMemoryGrowth = 0.2;
/// One segment that takes him longer, or more visits, has him stuck.
constexpr double SecondsUntilStuck = 30 * 60;
// Stuck means more than this: a segment begun after 3 visits fails once 12 are behind him, not at
// 11.
constexpr int VisitsUntilStuck = 8;
/// A shorter countdown he sits out, even if that makes his visit longer.
constexpr double WorthWaitingFor = 60;
// As the moment of a kill, infinity needs no special case: the step stays at one second, and the
// time played never reaches it.
constexpr double Never = std::numeric_limits<double>::infinity();

struct PlannedVisit {
    int day;
    /// Since the first began.
    std::chrono::hours start;
    double seconds;
};

/// The first is 0.
PlannedVisit VisitOfThePlan(size_t number)
{
    // `number` is counted down day by day. With three visits on the first day and two on the
    // others, number 4 becomes 1 on day 2, the second visit of that day.
    const JsonValue sessions = FromJson<JsonValue>(Content::Read("world/numbers.json"), "the numbers")["sessions"];
    for (int day = 1;; ++day) {
        // Day 1 has its own list and each later day repeats the other, so the plan has no last
        // visit. "other_days" must hold at least one, as the loop ends only inside a day's list.
        const JsonValue::Array& visits = sessions[day == 1 ? "first_day" : "other_days"].AsArray();
        if (number < visits.size()) {
            const JsonValue::Array& hourAndMinutes = visits[number].AsArray();
            // Hour 8 of day 3 is 56 hours after the start of day 1.
            return {day, std::chrono::hours((day - 1) * 24 + hourAndMinutes[0].AsInteger()),
                    hourAndMinutes[1].AsNumber() * 60};
        }
        number -= visits.size();
    }
}

double MegabytesInUse()
{
    // Large blocks are mapped outside the heap's arenas and counted in `hblkhd`, so both figures
    // are needed.
    const struct mallinfo2 heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / 1e6;
}

/// From an empty folder to the caravan's countdown, in the visits of the plan. See docs/tutorial.md.
class WholeGameLongTest : public MainLineFixture {
protected:
    enum class Kills { None, InEveryVisit };

    void PlayWholeGame(uint64_t seed, Kills kills)
    {
        const std::vector<ChapterFigures> plan = SimulatedChapters();
        // The variable replaces the seed of whichever test runs; whether he is killed still
        // depends on the test.
        const char* otherSeed = std::getenv("WARDEN_SEED");
        _seed = otherSeed ? std::stoull(otherSeed) : seed;
        _kills = kills;
        // All starts in the plan count from here. A run that is taken over stays away until its
        // next visit is due by the same count.
        _firstVisit = Calendar();
        TakeOverIfAsked();

        // `_open` is still empty here, for the first Arrive fills it, so the condition can only be
        // asked after a visit.
        do {
            PlayNextVisit();
        } while (!_open.empty());
        // Who is through by then comes back on that day, to a finished prison.
        while (!_hasCheckedMemory) {
            // Counting a visit without playing it is enough: the next Arrive works out its absence
            // from the first visit, and so makes up for the skipped days.
            if (VisitOfThePlan(_chronicle.Visits).day < DayOfMemoryCheck)
                ++_chronicle.Visits;
            else
                PlayNextVisit();
        }

        const std::string table = _chronicle.Table(plan);
        fmt::print("{}", table);
        WriteFile(ProgramFolder() / fmt::format("whole-game-{}.md", _seed), table);
        for (size_t index = 0; index < plan.size(); ++index)
            EXPECT_LE(_chronicle.Chapters.at(index).Minutes, TimesThePlan * plan[index].Minutes)
                << "chapter " << index + 1;
        EXPECT_LE(_chronicle.IdleInFirstHour, LongestIdleInFirstHour);
    }

private:
    using Balances = std::map<std::string, int64_t>;

    struct OpenSegment {
        int chapter;
        std::string id;
    };

    void PlayNextVisit()
    {
        // The count of visits behind him is also the zero-based number of the next.
        const PlannedVisit visit = VisitOfThePlan(_chronicle.Visits);
        // By the visit, so that a run that is taken over draws the same.
        const uint64_t seed = _seed * 1'000'000 + static_cast<uint64_t>(_chronicle.Visits) * 10;
        Arrive(visit, seed);

        std::mt19937_64 random(seed);
        double killAt = Never;
        if (_kills == Kills::InEveryVisit)
            killAt = std::uniform_real_distribution(0.0, visit.seconds)(random);
        Stay(visit.seconds, killAt);

        // Counted before the saves are kept, so that the kept chronicle already points at the
        // visit to play next.
        ++_chronicle.Visits;
        KeepSavesIfAsked();
    }

    void Arrive(const PlannedVisit& visit, uint64_t seed)
    {
        using namespace std::chrono;
        _day = visit.day;
        // If the last visit ran past the start of this one, the difference is negative and he
        // comes back at once.
        StayAway(std::max(duration_cast<seconds>(_firstVisit + visit.start - Calendar()), 0s));
        SetSeed(seed);
        ComeBack();
        // Waits for the loaded game, since IsCompleted is asked about its progress.
        if (_open.empty())
            ListOpenSegments();
    }

    /// If he leaves before the moment of the kill, it is his leaving.
    void Stay(double seconds, double killAt)
    {
        const double start = player.SecondsPlayed();
        const auto played = [&] { return player.SecondsPlayed() - start; };
        std::optional<double> memory;
        while (!WantsToLeave(seconds - played())) {
            // The last step before a kill is cut to hit its moment: with the kill at 90.4 s and 90
            // s played, he plays 0.4 s.
            Play(std::min(1.0, killAt - played()));
            if (played() >= killAt) {
                // Marks the kill as done, so there is at most one per visit, and the visit then
                // ends with a normal quit.
                killAt = Never;
                Leave(&PlayFixture::Kill);
                ComeBack();
            }
            // WantsToLeave also asks for IsAtHome, so both readings of a visit are taken in the
            // prison. A visit without a first reading leaves the check to a later one.
            if (!memory && played() >= 60 && IsAtHome())
                memory = MegabytesInUse();
        }

        Tell(fmt::format("leaves visit {} after {:.1f} minutes, with {:.0f} s to wait; {:.1f} MB, then {:.1f}",
                         _chronicle.Visits + 1, played() / 60, player.SecondsToWait(), memory.value_or(0),
                         MegabytesInUse()));
        if (memory && _day >= DayOfMemoryCheck) {
            EXPECT_NEAR(MegabytesInUse(), *memory, ShareOfMemoryGrowth * *memory);
            _hasCheckedMemory = true;
        }
        // A kill that is still due gets no such pause. It cuts off whatever is under way, and the
        // balances have to match all the same.
        if (killAt == Never) {
            // What he has just handed in lands before he closes the window.
            LiftFinger();
            RunSeconds(2);
        }
        Leave(killAt == Never ? &PlayFixture::Quit : &PlayFixture::Kill);
    }

    bool IsAtHome() const { return IsInGameplay() && !ScreenReading::IsOnExpedition(); }

    /// He ends his trip first. Before his time is up, he leaves if only a countdown is left that outlasts it.
    bool WantsToLeave(double secondsLeft)
    {
        // Holds even when his time is up, so a trip or an open popup can stretch a visit beyond
        // its plan.
        if (!IsAtHome() || ScreenReading::IsPopupOpen())
            return false;
        // With 20 s left, a countdown of 45 s keeps him and one of 90 s sends him home. With 300 s
        // left, he stays for both.
        return secondsLeft <= 0 || player.SecondsToWait() > std::max(secondsLeft, WorthWaitingFor);
    }

    void Play(double seconds)
    {
        const double start = player.SecondsPlayed();
        player.PlayFor(seconds);
        if (_open.empty())
            return;
        // Booked before finished segments are dropped, so the step that completes a chapter still
        // counts for that chapter.
        _chronicle.NotePlay(_open.front().chapter, _day, player.SecondsPlayed() - start, player.SecondsIdle());

        // One step may complete several segments. Only the front is asked, so one that is done
        // early stays listed until those before it are done.
        while (IsInGameplay() && !_open.empty() && IsCompleted(_open.front().id)) {
            _chronicle.NoteCompleted(_open.front().chapter, _open.front().id);
            Tell(_open.front().id + HowTimeWasSpent());
            _open.pop_front();
            _segmentBegan = {player.SecondsPlayed(), _chronicle.Visits};
        }
        if (_open.empty()) {
            // Reached once, right after the last segment is dropped; later calls return above.
            EXPECT_TRUE(Resolve<TimerService>().IsTimerExists(CaravanHubEntity::ENDGAME_TIMER_ID));
            return;
        }
        if (player.SecondsPlayed() - _segmentBegan.first > SecondsUntilStuck ||
            _chronicle.Visits - _segmentBegan.second > VisitsUntilStuck) {
            // The condition is never true, so this call can't succeed. It is made for its message,
            // which names the segment and how the time went.
            player.PlayUntil(
                "'" + _open.front().id + "' is completed" + HowTimeWasSpent(), [] { return false; }, 0);
        }
    }

    void ListOpenSegments()
    {
        // The order of chapters, and of segments within them, is the order in which Play expects
        // them to be completed.
        for (int chapter = 1; chapter <= Chapters; ++chapter)
            for (const std::string& id : SegmentsOf(chapter))
                if (!IsCompleted(id))
                    _open.push_back({chapter, id});
        _segmentBegan = {player.SecondsPlayed(), _chronicle.Visits};
        if (_isTakenOver)
            player.Survey();
    }

    void Leave(void (PlayFixture::*end)())
    {
        // Has to come before `end`, as the balances are read from the running game.
        _balancesLeft = Possessions();
        (this->*end)();
    }

    void ComeBack()
    {
        StartAndLoad();
        auto& store = Resolve<PurchaseFlowService>();
        store.OnPurchaseAttempt().Subscribe(
            store, [](const std::string& product) { ADD_FAILURE() << "He has tried to buy " << product; });
        // Empty at the first start, when there is nothing to compare with.
        if (_balancesLeft) {
            for (const auto& [item, amount] : Possessions())
                EXPECT_EQ(amount, _balancesLeft->at(item)) << item << " in visit " << _chronicle.Visits + 1;
        }
    }

    /// With what flies to him, and without the fuel, which comes back by itself.
    Balances Possessions() const
    {
        Balances balances;
        const auto& inventory = Resolve<InventoryService>();
        // Goods in flight count as his: 100 held and 5 on their way are 105, the same as 105 after
        // they have landed.
        for (const InventoryItem& item : Resolve<InventoryContent>().Items)
            if (!item.Energy)
                balances[item.ItemId] = inventory.GetBalance(item.ItemId) + inventory.GetIncoming(item.ItemId);
        return balances;
    }

    /// One line of his diary.
    void Tell(const std::string& what) const
    {
        fmt::print("day {:2} minute {:5.1f} ${:<7} {}\n", _day, _chronicle.SecondsPlayed / 60,
                   ScreenReading::Balance(InventoryItems::Dollar), what);
        std::fflush(stdout);
    }

    std::string HowTimeWasSpent()
    {
        constexpr double WorthTelling = 5;
        std::string text = fmt::format(", walked {:.0f} s", player.TakeSecondsWalked());
        for (const auto& [deed, seconds] : player.TakeSecondsSpent())
            if (seconds >= WorthTelling)
                text += fmt::format(", {} {:.0f} s", deed, seconds);
        return text;
    }

    void KeepSavesIfAsked() const
    {
        const char* folder = std::getenv("WARDEN_KEEP_VISITS");
        if (!folder)
            return;
        const fs::path kept = fs::path(folder) / fmt::format("{}-{}", _seed, _chronicle.Visits);
        // Files from an earlier run would make the copy below fail, since it isn't told to
        // overwrite.
        fs::remove_all(kept);
        WriteFile(kept / "chronicle.json", ToJson(_chronicle));
        fs::copy(Data(), kept / "data", fs::copy_options::recursive);
    }

    // Has to run before the first start, which loads the copied data. A kept visit takes
    // precedence over a chapter. The seed isn't read from the folder, so the draws match the kept
    // run only under the same seed.
    void TakeOverIfAsked()
    {
        if (const char* kept = std::getenv("WARDEN_AFTER_VISIT")) {
            _chronicle = FromJson<Chronicle>(ReadFile(fs::path(kept) / "chronicle.json"), kept);
            fs::copy(fs::path(kept) / "data", Data(), fs::copy_options::recursive);
            _isTakenOver = true;
        } else if (const char* chapter = std::getenv("WARDEN_FROM_CHAPTER")) {
            StartAtChapter(std::stoi(chapter));
            // Arrive starts the game itself, so the one that was used to reach the chapter has to
            // end first.
            Quit();
            _isTakenOver = true;
        }
    }

    uint64_t _seed = 0;
    Kills _kills = Kills::None;
    UtcTime _firstVisit;
    bool _isTakenOver = false;

    Chronicle _chronicle;
    int _day = 0;
    // The front is the segment that he is working on. Empty before the first visit and once the
    // game is finished.
    std::deque<OpenSegment> _open;
    /// The seconds that he had played, and the visit.
    std::pair<double, int> _segmentBegan;
    std::optional<Balances> _balancesLeft;
    bool _hasCheckedMemory = false;
};

TEST_F(WholeGameLongTest, Seed1)
{
    PlayWholeGame(1, Kills::None);
}

TEST_F(WholeGameLongTest, Seed2)
{
    PlayWholeGame(2, Kills::None);
}

TEST_F(WholeGameLongTest, Seed3WithAKillInEveryVisit)
{
    PlayWholeGame(3, Kills::InEveryVisit);
}

} // namespace
} // namespace Game
