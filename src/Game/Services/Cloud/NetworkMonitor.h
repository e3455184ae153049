#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/HalvexTools/IInternetReachableProvider.h"

namespace Game {

/// Tells whether the device is online, and when that changes.
class NetworkMonitor final : public BaseDisposable, public IInitializable, public IInternetReachableProvider {
public:
    void Initialize() override;

    bool IsOnline() const override;
    const Subject<bool>& OnlineChanged() const { return _onlineChanged; }

private:
    Subject<bool> _onlineChanged{*this};
    bool _wasOnline = IsOnline();
};

} // namespace Game
