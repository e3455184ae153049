#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Clock.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class NetworkMonitor;

/// The time for rules that must not follow a clock that the player can set. It asks the server every minute and when
/// the network comes back, and runs on by real time in between. Offline, it falls back to the device's clock.
class ServerTimeService final : public BaseDisposable, public IInitializable {
public:
    explicit ServerTimeService(NetworkMonitor& networkMonitor);

    void Initialize() override;

    UtcTime DateTime() const;
    /// In whole Unix seconds.
    int64_t TimeStamp() const;

    /// How often it has asked the server, answered or not. Until it has, take no saved time for wrong.
    const ReactiveProperty<int>& Synchronizations() const { return _synchronizations; }

private:
    Task<> Synchronize();
    Task<> AskServer();
    void SetReference(UtcTime time);

    NetworkMonitor& _networkMonitor;
    UtcTime _referenceTime;
    /// The real time at `_referenceTime`.
    double _referenceAppTime = 0;
    bool _isSynchronizing = false;
    ReactiveProperty<int> _synchronizations{*this};
};

} // namespace Game
