/*
 * Keeps a time together with the real time at which it held, and works out the present as that
 * time plus the real time passed since. The minute timer and the network's return both lead to
 * `Synchronize`, which replaces the pair with the server's answer, or with the device's clock when
 * offline or in a play test. Readers don't wait for any of this: they get the last pair, run on.
 */
#include "Game/Services/Cloud/ServerTimeService.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Timers.h"
#include "Engine/Core/Waits.h"
#include "Game/Base/PlayTestEnvironment.h"
#include "Game/Services/Cloud/NetworkMonitor.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

constexpr double RefreshSeconds = 60;
constexpr double AnswerSeconds = 20;

} // namespace

ServerTimeService::ServerTimeService(NetworkMonitor& networkMonitor) : _networkMonitor(networkMonitor)
{
    // Until the first answer, readers get the device's time and not one counted from the epoch.
    SetReference(Clock::UtcNow());
}

void ServerTimeService::Initialize()
{
    _networkMonitor.OnlineChanged().Subscribe(*this, [this](bool online) {
        if (online)
            Synchronize().Forget();
    });
    const auto refresh = [this] { Synchronize().Forget(); };
    Every(*this, RefreshSeconds, refresh, FirstTick::NextUpdate);
}

UtcTime ServerTimeService::DateTime() const
{
    // With a reference of 12:00:00 taken at real time 100, a call at 130.5 gives 12:00:30.5, even
    // if the device's clock was set in between.
    const std::chrono::duration<double> passed(Clock::RealTime() - _referenceAppTime);
    return _referenceTime + std::chrono::round<UtcTime::duration>(passed);
}

int64_t ServerTimeService::TimeStamp() const
{
    return std::chrono::floor<std::chrono::seconds>(DateTime()).time_since_epoch().count();
}

Task<> ServerTimeService::Synchronize()
{
    // A call during a running synchronization is dropped, not queued. The flag is cleared on every
    // way out, also by an exception, or no later call would get through.
    if (std::exchange(_isSynchronizing, true))
        co_return;
    const ScopeExit done([this] { _isSynchronizing = false; });

    // The SDK drops what it is asked before that.
    if (_networkMonitor.IsOnline() && !Lumeno::isInitialized())
        co_await Until(&Lumeno::isInitialized);

    if (_networkMonitor.IsOnline() && !PlayTestEnvironment::IsRunning)
        co_await AskServer();
    else
        SetReference(Clock::UtcNow());
    _synchronizations.Set(_synchronizations.Value() + 1);
}

// Without an answer the reference stays as it is. One that comes too late is stale, and ends with `request`.
Task<> ServerTimeService::AskServer()
{
    const auto request = Make<BaseDisposable>();
    bool answered = false;
    Lumeno::GetServerTimestamp(*request, [this, &answered](bool success, int64_t timestamp) {
        SetReference(success ? UtcTime(std::chrono::seconds(timestamp)) : Clock::UtcNow());
        answered = true;
    });

    // The limit is shorter than the refresh period, so a question left without an answer no longer
    // blocks the next tick. The callback writes to a local of this coroutine, so it must not
    // outlive the wait.
    const auto waiting = WhenAny(Until([&] { return answered; }), RealSeconds(AnswerSeconds));
    co_await waiting;
}

void ServerTimeService::SetReference(UtcTime time)
{
    _referenceTime = time;
    _referenceAppTime = Clock::RealTime();
}

} // namespace Game
