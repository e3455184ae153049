#pragma once

#include "KorvaneServices/Logging/KVSDiagnostics.h"
#include "KorvaneServices/Nakama/KVSInject.h"

namespace KorvaneServices {

/// Lets the game server's client report its socket's traffic to `KVSDiagnostics`.
class NakamaSocketDiagnostics final : public Nakama::INakamaSocketDiagnostics {
public:
    void RegisterSocketError(const std::string& uri, const std::exception_ptr& exception) override
    {
        KVSDiagnostics::RegisterSocketError(uri, exception);
    }
    void RegisterSocketRequest(const std::string& uri) override { KVSDiagnostics::RegisterSocketRequest(uri); }
    void RegisterSocketResponse(const std::string& uri) override { KVSDiagnostics::RegisterSocketResponse(uri); }
};

} // namespace KorvaneServices
