#include "ChildProcess.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Engine/Render/Camera.h"
#include "FinishedGame.h"
#include "FixtureOutsideATest.h"
#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/Data/Map/RegistrationRoomConfig.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "ThreadTime.h"

#include <benchmark/benchmark.h>

#include <numeric>

namespace Game {
namespace {

constexpr double HourSeconds = 60 * 60;

struct Hour {
    /// The main thread's time for each frame.
    std::vector<float> Milliseconds;
    int Visits = 0;
    BOOST_DESCRIBE_CLASS(Hour, (), (Milliseconds, Visits), (), ())
};

void MakeQuads()
{
    benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);
    benchmark::DoNotOptimize(CanvasSystem::Current().WorldBatch(Camera::Main()).version);
}

/// Makes his rounds by touches: he empties every pile, fills every station, and closes the popups that he runs into.
class WardenAtWork final : public FixtureOutsideATest {
public:
    Hour Play(const std::filesystem::path& saves)
    {
        std::filesystem::copy(saves, Data(), std::filesystem::copy_options::recursive);
        PlayTutorial();
        StartAndLoad();
        MakeQuads(); // those of the frame that ends the start

        Hour hour;
        double last = ThreadMilliseconds();
        const auto watch = Make<BaseDisposable>();
        FrameLoop::At(FramePoint::Draw).Subscribe(*watch, [&] {
            MakeQuads();
            const double now = ThreadMilliseconds();
            hour.Milliseconds.push_back(static_cast<float>(now - std::exchange(last, now)));
        });

        const std::vector<Vector3> round = Round();
        const double end = Clock::RealTime() + HourSeconds;
        for (size_t stop = 0; Clock::RealTime() < end; ++stop)
            hour.Visits += WorkAt(round[stop % round.size()]);
        return hour;
    }

private:
    std::vector<Vector3> Round() const
    {
        const ConfigCache& records = Resolve<ConfigSearchService>().ConfigCache();
        std::vector<Vector3> stops;
        for (const RegistrationRoomConfig* room : records.RegistrationRooms)
            stops.push_back(room->StackOfMoneyConfig.Position);
        for (const NeedsRoomConfig* room : records.NeedsRooms)
            stops.push_back(room->StackOfMoneyConfig.Position);
        for (const ProductionStationConfig* station : records.ProductionStations) {
            stops.push_back(station->Accumulator.Position);
            if (station->ItemStack)
                stops.push_back(station->ItemStack->Position);
        }
        return stops;
    }

    /// Returns whether he got there.
    bool WorkAt(Vector3 stop)
    {
        constexpr double LongestWay = 30, Stay = 3;
        const double giveUp = Clock::RealTime() + LongestWay;
        bool isThere = false;
        while (!isThere && Clock::RealTime() < giveUp) {
            ClosePopup();
            isThere = StepToward(stop);
        }
        RunSeconds(Stay);
        return isThere;
    }

    void ClosePopup()
    {
        constexpr double Reading = 2;
        if (const Ref<UiPopup> popup = Resolve<UIService>().GetTopOpenedScreen().first) {
            LiftFinger();
            RunSeconds(Reading);
            if (popup)
                popup->Close(true);
            RunSeconds(Reading);
        }
    }
};

/// An hour in the finished prison, with the quads of the HUD and the indicators, without drawing. The time is that of
/// the average frame, and "worst" the milliseconds of the longest. "peakMB" is the most memory that a process held.
///
/// A virtual machine that is held up counts that as the thread's time. So two processes play the very same hour, and of
/// each frame the shorter time counts: what the game does shows in both. "worstOfEither" is without that.
void HourOfPlay(benchmark::State& state)
{
    const TemporaryFolder saves, results;
    SaveFinishedGame(saves.Path());
    const auto play = [&](const char* name) {
        return ChildProcess([&] { WriteFile(results.Path() / name, ToJson(WardenAtWork().Play(saves.Path()))); });
    };
    const auto read = [&](const char* name) { return FromJson<Hour>(ReadFile(results.Path() / name), name); };

    for (auto _ : state) {
        const ChildProcess one = play("one"), other = play("other");
        state.counters["peakMB"] = std::max(one.Wait(), other.Wait());

        const Hour hour = read("one"), twin = read("other");
        if (hour.Milliseconds.size() != twin.Milliseconds.size())
            return state.SkipWithError("The two have not played the same hour");
        std::vector<float> frames(hour.Milliseconds.size());
        std::ranges::transform(hour.Milliseconds, twin.Milliseconds, frames.begin(), std::ranges::min);

        state.SetIterationTime(std::reduce(frames.begin(), frames.end(), 0.0) / std::ssize(frames) / 1000);
        state.counters["worst"] = std::ranges::max(frames);
        state.counters["worstOfEither"] =
            std::max(std::ranges::max(hour.Milliseconds), std::ranges::max(twin.Milliseconds));
        state.counters["visits"] = hour.Visits;
    }
}
BENCHMARK(HourOfPlay)->Iterations(1)->UseManualTime()->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
