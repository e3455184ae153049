/*
 * The stages that a request passes on its way to the server and that its answer passes on the way
 * back. Each calls InvokeNextAsync, and what stands before that call works on the request, what
 * stands after it on the answer; only WebApiSendMiddleware ends the chain and sends. Failures
 * travel back as exceptions, which the outer stages log, retry or translate. The stages share the
 * request's Secrets, so a value masked while the request is reported is also recognized in its
 * answer or error.
 */
#include "KorvaneServices/Middleware/Middlewares.h"

#include "Engine/Core/ConfidentialError.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Core/Waits.h"
#include "Engine/Net/HttpClient.h"
#include "KorvaneServices/Http/HashedResponse.h"
#include "KorvaneServices/Http/HttpRequestParser.h"
#include "KorvaneServices/Logging/KVSDiagnostics.h"
#include "KorvaneServices/Middleware/IStaticCacheProvider.h"
#include "KorvaneServices/Nakama/ApiResponseException.h"

namespace KorvaneServices {
namespace {

using namespace std::chrono_literals;
using Engine::Cancelled;
using Response = std::shared_ptr<HttpResponseBase>;

constexpr int NotModified = 304;
constexpr int NoGrpcStatus = -1;
constexpr auto RefreshBeforeExpiry = 5min;

/// "NotFound" for 404; the number for a status without a name.
std::string NameOfStatus(int status)
{
    std::string name(Engine::StandardReason(status));
    std::erase_if(name, [](char c) { return c == ' ' || c == '-'; });
    return name.empty() ? std::to_string(status) : name;
}

bool IsAnybodyWatching(const ILogger& logger)
{
    return logger.IsListening() || KVSDiagnostics::Instance().Enabled;
}

/// A refusal may repeat what it was sent. Its caller reads it as it came, but if nobody waits it ends up in the log.
template <class Refusal>
auto MaskedInTheLog(Refusal refusal, Secrets& secrets)
{
    // Deriving from the refusal lets handlers for that type still catch it, and what() keeps the
    // full text. Only TextForLog is masked.
    struct Masked : Refusal, Engine::ConfidentialError {
        explicit Masked(Refusal refusal) : Refusal(std::move(refusal)) {}
    } masked(std::move(refusal));
    masked.TextForLog = secrets.MaskText(masked.what());
    return masked;
}

} // namespace

ResponseTask ErrorHandlingMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    try {
        // The task has to be awaited inside the try block; if it were merely returned, its
        // exception would pass the handlers by.
        co_return co_await InvokeNextAsync(request);
    } catch (const Cancelled&) {
        throw;
    } catch (...) {
        // Only the logged likeness is masked. The caller gets the original through the rethrow,
        // and a cancellation isn't logged at all.
        if (_logger.IsListening())
            _logger.LogException(request->Secrets.MaskError(std::current_exception()));
        throw;
    }
}

ResponseTask NakamaErrorHandlingMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    try {
        co_return co_await ErrorHandlingMiddleware::InvokeAsync(request);
    } catch (const ApiResponseException& refusal) {
        // The base class has logged the refusal by now, so the log shows the general type and the
        // caller the Nakama one. The new object needs its own masked text for the log.
        throw MaskedInTheLog(Nakama::ApiResponseException(refusal.StatusCode, refusal.Contents, NoGrpcStatus),
                             request->Secrets);
    }
}

ResponseTask ValidationMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    // All checks of the request come before the next stage is called, so an invalid one goes no
    // further. The host is checked first, and the answer is validated only once the inner stages
    // have returned it.
    const std::optional<ServerCredentials>& server = request->Settings().ServerInfo;
    if (!server || server->Host.empty())
        throw ArgumentNullException("ServerInfo", "ServerInfo is not set in request!");
    HttpRequestParser::CheckNeededMembers(*request);
    request->ValidateRequest();
    HttpRequestParser::CheckMessage(*request);

    const Response response = co_await InvokeNextAsync(request);
    request->ValidateResponse(*response);
    co_return response;
}

ResponseTask RetryMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    const std::shared_ptr<IRetrySettings> settings = request->Settings().RetrySettings;
    std::vector<std::exception_ptr> errors;
    while (true) {
        try {
            co_return co_await InvokeNextAsync(request);
        } catch (const Cancelled&) {
            throw;
        } catch (...) {
            // Without retry settings the first failure goes straight to the caller, with its own
            // type. With them it is collected, and the caller finally gets one exception that
            // holds every attempt.
            if (!settings)
                throw;
            errors.push_back(std::current_exception());
        }
        // AttemptCount includes the first try: with 3, the third failure ends the loop after two
        // pauses. A count of 0 still allows one try.
        if (std::ssize(errors) >= settings->AttemptCount())
            break;
        const Engine::Task<> pause = WaitAsync(settings->GetNextRetryInterval(), request->Settings().CancellationToken);
        co_await pause;
    }

    const RetryExceededException exceeded("Exceeded max retry attempts.", std::move(errors));
    if (_logger.IsListening())
        _logger.LogError(request->Secrets.MaskText(exceeded.ToString()));
    throw exceeded;
}

Engine::Task<> RetryMiddleware::WaitAsync(int milliseconds, Engine::CancellationToken)
{
    // Dividing by a floating-point number keeps fractions: 1500 becomes 1.5 seconds.
    co_await Engine::RealSeconds(milliseconds / 1000.0);
}

StaticCachingMiddleware::StaticCachingMiddleware(Engine::Owned<IStaticCacheProvider> provider)
    : BaseMiddleware("StaticCachingMiddleware"), _provider(*this, std::move(provider))
{
}

ResponseTask StaticCachingMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    return request->Kind.route.staticCache ? InvokeCachedAsync(request) : InvokeNextAsync(request);
}

ResponseTask StaticCachingMiddleware::InvokeCachedAsync(std::shared_ptr<AnyRequest> request)
{
    // Taken together with its tag: another request may replace both before the answer comes.
    const std::string stored = _provider->GetCachedValue(*request).value_or("");
    // The tag is sent only if there is content to go with it, since a reply of "not modified" has
    // no use without a stored answer.
    if (const OptionalText tag = _provider->GetETag(*request); tag && !stored.empty())
        request->Settings().AddCustomHeader("If-None-Match", *tag);

    const Response response = co_await InvokeNextAsync(request);
    if (response->Message.status == NotModified) {
        if (stored.empty())
            throw KVSException("The server says that nothing has changed, but no earlier answer is stored");
        // The answer is filled from the copy taken before sending, so what the cache holds by now
        // doesn't matter.
        response->FillFromJSON(stored, request->Settings().JsonSerializerSettings);
    } else if (KVSUtil::GetETag(response->Message)) {
        // Without a tag the answer could never be asked about again, so it is logged and not
        // stored. The caller gets it either way.
        _provider->SaveToCache(*request, *response);
    } else {
        _logger.LogError(Engine::TypeName(typeid(*response.get())) + ": No ETag");
    }
    co_return response;
}

ResponseTask HashMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    const Response response = co_await InvokeNextAsync(request);
    // Runs after the inner stages have returned. Answers that don't implement the interface pass
    // unchanged.
    if (auto* hashable = dynamic_cast<ICalcHashable*>(response.get()))
        hashable->CalculateHash();
    co_return response;
}

ResponseTask ResponseParseMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    const Response response = co_await InvokeNextAsync(request);
    // A parsing error is held back until the answer has been reported and its status checked. A
    // refusal then replaces it; with an accepted status it is thrown as it is.
    std::exception_ptr error;
    try {
        response->DeconstructMessage(request->Settings().JsonSerializerSettings);
    } catch (...) {
        error = std::current_exception();
    }
    Report(*request, *response);

    // The body of a refusal is seldom of the expected shape, and the refusal is what matters.
    if (const Engine::HttpResponse& message = response->Message; !request->IsValidHttpResponseCode(message.status)) {
        error = std::make_exception_ptr(
            MaskedInTheLog(ApiResponseException(message.status, message.reason, response->Content), request->Secrets));
        // Masking is done here because RegisterHttpError passes on what it gets. The check spares
        // that work while the diagnostics are off.
        if (KVSDiagnostics::Instance().Enabled)
            KVSDiagnostics::RegisterHttpError(request->Settings().RequestId, request->Secrets.MaskError(error));
    }
    if (error)
        std::rethrow_exception(error);
    co_return response;
}

void ResponseParseMiddleware::Report(AnyRequest& request, const HttpResponseBase& response)
{
    if (!IsAnybodyWatching(_logger))
        return;
    const std::string& id = request.Settings().RequestId;
    const int status = response.Message.status;
    // For a route with a secret answer the whole content is hidden, but only on success; a refusal
    // is still shown, with its secrets masked.
    const bool isSecret = request.Kind.route.secretAnswer && request.IsValidHttpResponseCode(status);
    const std::string content = isSecret ? std::string(Secrets::Mask) : request.Secrets.MaskText(response.Content);
    // The tripled braces print one literal pair around the id: id 7 with status 404 gives "{7}
    // RECEIVED MESSAGE: (NotFound) " and then the content.
    _logger.LogDebug(fmt::format("{{{}}} RECEIVED MESSAGE: ({}) {}", id, NameOfStatus(status), content));
    KVSDiagnostics::RegisterHttpResponse(id, {status, content});
}

WebApiSendMiddleware::WebApiSendMiddleware()
    : BaseMiddleware("WebApiSendMiddleware"), _client(*this, Engine::Make<Engine::HttpClient>())
{
}

ResponseTask WebApiSendMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    const Engine::CancellationToken token = request->Settings().CancellationToken;
    // A request that was cancelled earlier is neither built nor reported.
    token.ThrowIfCancelled();
    Engine::HttpRequest message = HttpRequestParser::ParseRequest(*request);
    // Has to come before the message is moved into SendAsync. The Accept header is added
    // afterwards and so doesn't appear in the report.
    Report(*request, message);

    message.headers.push_back({"Accept", "application/json"});
    const Engine::Task<Engine::HttpResponse> sending = _client->SendAsync(std::move(message), token);
    const Response response = request->MakeResponse();
    response->Message = co_await sending;
    co_return response;
}

void WebApiSendMiddleware::Report(AnyRequest& request, const Engine::HttpRequest& message)
{
    if (!IsAnybodyWatching(_logger))
        return;
    // Masking works on a copy; the message itself is sent with its real values. Address, headers
    // and body also teach the request's Secrets what to look for later.
    Engine::HttpRequest masked = message;
    masked.url = request.Secrets.MaskAddress(message.url);
    masked.headers = request.Secrets.MaskHeaders(message.headers);
    if (message.body)
        masked.body = request.Secrets.MaskText(*message.body);

    std::string headers;
    for (const auto& [name, value] : masked.headers)
        headers += fmt::format("{}[{}, {}]", headers.empty() ? "" : ", ", name, value);
    const std::string& id = request.Settings().RequestId;
    _logger.LogDebug(fmt::format("{{{}}} SENDING MESSAGE: {} {}\n{}\nHeaders: {}", id, masked.method, masked.url,
                                 masked.body.value_or("No body"), headers));
    KVSDiagnostics::RegisterHttpRequest(id, masked);
}

ResponseTask SessionRefreshMiddleware::InvokeAsync(std::shared_ptr<AnyRequest> request)
{
    const HttpSessionRequest* call = request->AsSessionRequest();
    const Response blank = request->MakeResponse();
    // A blank answer is made only to look at its type. The session is refreshed just for requests
    // whose answer is exactly HttpResponseBase, not a class derived from it.
    if (call && typeid(*blank.get()) == typeid(HttpResponseBase) && IsSessionRefreshRequired(call->Session.get())) {
        if (!call->SessionRefreshProvider)
            throw ArgumentNullException("SessionRefreshProvider");
        // Awaited before the request goes on, so a failed refresh ends the call here and nothing
        // is sent.
        co_await call->SessionRefreshProvider->Refresh(call->Session);
    }
    co_return co_await InvokeNextAsync(request);
}

bool SessionRefreshMiddleware::IsSessionRefreshRequired(const Session* session)
{
    // Looks five minutes ahead: at 12:00 it asks whether the session will have expired by 12:05.
    // Without a session or a refresh token there is nothing to refresh, and the request goes on as
    // it is.
    return session && !session->RefreshToken().empty() &&
           session->WillExpire(Engine::Clock::UtcNow() + RefreshBeforeExpiry);
}

} // namespace KorvaneServices
