#pragma once

#include "Engine/Core/Owned.h"

#include <string>

namespace Lumeno {

class AnalyticsLog;
class LMManager;
class LocalBridge;

/// The whole SDK with this platform's native part: the functions of Lumeno.h work for as long as it lasts. The program
/// makes it after `DataFolder` and `Preferences`, before the first scope. A test that only needs texts and analytics
/// may leave those two out; nothing is then kept after its end.
///
///     auto& sdk = Start<Lumeno::LumenoApp>();
///     RunUntil(Lumeno::isInitialized);
class LumenoApp final : public Engine::BaseDisposable {
public:
    static constexpr const char* AppKey = "qwardnx";
    static constexpr const char* ApplicationId = "warden";

    /// Without a host, none is contacted. See `LumenoConfig`.
    explicit LumenoApp(std::string liveRuntimeHost = "", std::string promotionHost = "");

    AnalyticsLog& Analytics() const;

private:
    // The manager ends first, for it calls the bridge.
    Engine::Owned<LMManager> _manager{*this};
    Engine::Owned<LocalBridge> _bridge{*this};
};

} // namespace Lumeno
