#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Support/FullPrison.h"
#include "Support/PrisonFixture.h"
#include "Support/StuckWatch.h"

#include <malloc.h>

#include <random>

namespace Game {

namespace {

using enum PrisonerStateType;

constexpr int Minute = 60;
constexpr int WarmUp = 10 * Minute;
constexpr int TwoHours = 120 * Minute;

/// For the longest way through the prison, the whole queue, or a cleaner's round.
constexpr double Patience = 2 * Minute;

/// How many are in the prison swings by some prisoners. A leak of 200 bytes a stay is more than this.
constexpr double MemorySwing = 500'000;

double BytesInUse()
{
    const struct mallinfo2 heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd);
}

/// Watches the prisoners and beds of one run of the game, and fails the test for what must never happen.
class Inspector final : public BaseDisposable {
public:
    explicit Inspector(int& registrations)
    {
        for (const auto& [id, prisoner] : _creator->Prisoners())
            if (prisoner->Context().OccupiedCellPlace)
                Take(prisoner->Context().Bed().ID);

        _prisoners->OnPrisonerStartOccupiable.SubscribeWithSkip(*this, [this, &registrations](const std::string& bed) {
            Take(bed);
            ++_unpaid;
            ++registrations;
        });
        _prisoners->OnPrisonerStopRestingInCell.SubscribeWithSkip(
            *this, [this](const std::string& bed) { EXPECT_EQ(_takenBeds.erase(bed), 1u) << bed; });
        _prisoners->ReceivePrisonerReleaseRewardTrigger.SubscribeWithSkip(
            *this, [this](const Price&) { EXPECT_EQ(_unpaid--, 1) << "A payment without its registration"; });
    }

    void MakeRound()
    {
        EXPECT_EQ(_unpaid, 0) << "A registration has not paid";
        EXPECT_EQ(std::ssize(_takenBeds) + _places->AvailableCellPlacesInfos.Count() +
                      _places->NeedCleanCellsIds.Count(),
                  _prisoners->MaxPrisonersCount.Value())
            << "Each bed is taken, free or dirty";

        _watch.BeginLook();
        for (const auto& [id, prisoner] : _creator->Prisoners()) {
            const float rest = prisoner->State() == RestingInCell ? prisoner->Context().Save->TotalRestingTime : 0;
            _watch.ExpectNotStuck(fmt::format("{} in {}", id, EnumName(prisoner->State())), Patience + rest);
        }
        for (const std::string& bed : _places->NeedCleanCellsIds)
            _watch.ExpectNotStuck("The dirt of " + bed, Patience);
    }

private:
    void Take(const std::string& bed)
    {
        EXPECT_TRUE(_takenBeds.insert(bed).second) << bed << " is taken twice";
        EXPECT_FALSE(_places->NeedCleanCellsIds.Contains(bed)) << bed << " is taken while it is dirty";
    }

    Inject<PrisonerCreatorService> _creator;
    Inject<PrisonersProperties> _prisoners;
    Inject<PlacesProperties> _places;
    std::set<std::string> _takenBeds;
    StuckWatch _watch;
    int _unpaid = 0;
};

/// Clerks and cleaners do all the work.
class FullPrisonLongTest : public PrisonFixture {
protected:
    void SetUp() override
    {
        extras.mode = [](ContainerBuilder& builder) { FixPrisonLevel(builder, FullPrisonLevel); };
        EditPreferences([](Preferences& preferences) { SaveFullPrison(preferences, 80); });
        StartAndInspect();
    }

    /// Calls `everySecond` between its frames.
    void PlayTwoHours(const std::function<void()>& everySecond)
    {
        double memoryAfterWarmUp = 0;
        for (int second = 0; second < TwoHours && !HasFailure(); second += WarmUp) {
            SCOPED_TRACE(fmt::format("from minute {} on", second / Minute));
            const double memory = PlayTenMinutes(everySecond);
            EXPECT_GT(std::exchange(_registrations, 0), 100) << "The prison has come to a halt";
            if (second == WarmUp)
                memoryAfterWarmUp = memory;
            if (second + WarmUp == TwoHours) {
                EXPECT_LT(memory, memoryAfterWarmUp + MemorySwing);
            }
        }
    }

    void StartAndInspect()
    {
        StartAndLoad();
        _inspector = Prisoners().AddDisposable(Make<Inspector>(_registrations));
    }

    /// By prisoner, of those whose rest is not over.
    std::map<std::string, std::string> Beds() const
    {
        std::map<std::string, std::string> beds;
        for (const auto& [id, prisoner] : Resolve<PrisonerCreatorService>().Prisoners()) {
            const PrisonerContext& context = prisoner->Context();
            if (context.IsInPrison.Value() && context.RestingTimeLeft.Value() > 0)
                beds[id] = context.Bed().ID;
        }
        return beds;
    }

private:
    /// Returns the memory in use, on average.
    double PlayTenMinutes(const std::function<void()>& everySecond)
    {
        double bytes = 0;
        for (int second = 0; second < WarmUp && !HasFailure(); ++second) {
            RunSeconds(1);
            _inspector->MakeRound();
            bytes += BytesInUse();
            everySecond();
        }
        return bytes / WarmUp;
    }

    Ref<Inspector> _inspector;
    int _registrations = 0;
};

} // namespace

TEST_F(FullPrisonLongTest, RunsForTwoHours)
{
    PlayTwoHours([] {});
}

TEST_F(FullPrisonLongTest, RunsForTwoHoursWithRestartsAndKills)
{
    std::mt19937 chance(1);
    PlayTwoHours([&] {
        if (chance() % (3 * Minute) != 0)
            return;
        RunFrames(chance() % 60);
        const auto beds = Beds();
        const int released = Saved().PrisonersReleased;

        if (chance() % 2 == 0)
            Kill();
        StartAndInspect();

        EXPECT_THAT(Beds(), testing::IsSupersetOf(beds)) << "Who has paid for his bed keeps it";
        EXPECT_EQ(Saved().PrisonersReleased, released);
    });
}

} // namespace Game
