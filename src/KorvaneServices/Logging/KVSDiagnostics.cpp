/*
 * Counts each event in the client's HTTP and socket traffic and passes it to subscribers, but only
 * while the shared instance is enabled. Every static entry point first goes through Count, which
 * both updates the right counter and decides whether anything is emitted. HTTP events are passed
 * on as they come, so callers have to mask them beforehand; socket addresses and errors are masked
 * here.
 */
#include "KorvaneServices/Logging/KVSDiagnostics.h"

#include "KorvaneServices/Logging/Secrets.h"

namespace KorvaneServices {
namespace {

/// Returns whether anybody wants to know.
bool Count(int KVSDiagnostics::*counter)
{
    // The counter arrives as a pointer to a member, so one function serves all the counters and
    // none moves while Enabled is false.
    KVSDiagnostics& diagnostics = KVSDiagnostics::Instance();
    if (diagnostics.Enabled)
        ++(diagnostics.*counter);
    return diagnostics.Enabled;
}

} // namespace

KVSDiagnostics& KVSDiagnostics::Instance()
{
    static KVSDiagnostics instance;
    return instance;
}

void KVSDiagnostics::RegisterHttpRequest(const std::string& id, const Engine::HttpRequest& message)
{
    if (Count(&KVSDiagnostics::HttpRequestsCount))
        Instance().HttpRequestSent.Emit(id, message);
}

void KVSDiagnostics::RegisterHttpResponse(const std::string& id, const DiagHttpResponseMessage& response)
{
    if (Count(&KVSDiagnostics::HttpResponsesCount))
        Instance().HttpResponseReceived.Emit(id, response);
}

void KVSDiagnostics::RegisterHttpError(const std::string& id, const std::exception_ptr& exception)
{
    if (Count(&KVSDiagnostics::HttpErrorsCount))
        Instance().HttpErrorReceived.Emit(id, exception);
}

void KVSDiagnostics::RegisterSocketRequest(const std::string& address)
{
    // The address is masked only after the check, so a disabled instance costs no masking.
    if (Count(&KVSDiagnostics::SocketRequestsCount))
        Instance().SocketRequestSent.Emit(Secrets().MaskAddress(address));
}

void KVSDiagnostics::RegisterSocketResponse(const std::string& address)
{
    if (Count(&KVSDiagnostics::SocketResponsesCount))
        Instance().SocketResponseReceived.Emit(Secrets().MaskAddress(address));
}

void KVSDiagnostics::RegisterSocketError(const std::string& address, const std::exception_ptr& exception)
{
    if (!Count(&KVSDiagnostics::SocketErrorsCount))
        return;
    // One Secrets object serves both steps, and the address has to come first: a token found in
    // its query is remembered, and is then masked in the error text too.
    Secrets secrets;
    const std::string masked = secrets.MaskAddress(address);
    Instance().SocketErrorReceived.Emit(masked, secrets.MaskError(exception));
}

} // namespace KorvaneServices
