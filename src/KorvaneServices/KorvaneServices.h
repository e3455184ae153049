#pragma once

#include "Engine/Core/Subject.h"
#include "KorvaneServices/KorvaneServicesConfig.h"
#include "KorvaneServices/Logging/Loggers.h"

#include <exception>

// The client of the publisher's backend, and of the game server behind the same host. Main thread only.
// Requests are run by `ExecuteRequestAsync`, which comes with the headers in Requests/. See docs/backend.md.

namespace Nakama {
class IKorvaneServices;
}

namespace KorvaneServices {

class KVSDiagnostics;

/// Makes the client ready, for as long as `owner` lives. It contacts nothing: each request names its own server.
/// Does nothing while the client is ready already. Throws `ArgumentNullException` without an app key.
void Initialize(Engine::BaseDisposable& owner, const KorvaneServicesConfig& config);

bool IsInitialized();

/// Who the application is. Empty before `Initialize`.
const Nakama::IKorvaneServices& Instance();

/// Throws if it is empty.
const std::string& GetRequiredAppKey();

/// Changes only what `Instance` tells. Requests keep the key of `Initialize`.
void ChangeAppKey(std::string appKey);

const char* SDKVersion();
KVSDiagnostics& Diagnostics();

/// The failure of a request, just before its caller gets it. A cancellation is none.
const Engine::Subject<std::exception_ptr>& OnRequestException();

} // namespace KorvaneServices
