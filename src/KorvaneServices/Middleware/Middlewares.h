#pragma once

#include "KorvaneServices/Middleware/MiddlewarePipeline.h"

// The stages of the pipeline, from the outside in.

namespace Engine {
class HttpClient;
}

namespace KorvaneServices {

class IStaticCacheProvider;

/// Logs every failure, and passes it on.
class ErrorHandlingMiddleware : public BaseMiddleware {
public:
    explicit ErrorHandlingMiddleware(const std::string& name = "ErrorHandlingMiddleware") : BaseMiddleware(name) {}
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;
};

/// Also turns a refusal by the server into the error that the game knows.
class NakamaErrorHandlingMiddleware final : public ErrorHandlingMiddleware {
public:
    NakamaErrorHandlingMiddleware() : ErrorHandlingMiddleware("NakamaErrorHandlingMiddleware") {}
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;
};

/// Refuses a request that no further attempt could mend, and lets the request check its answer.
class ValidationMiddleware final : public BaseMiddleware {
public:
    ValidationMiddleware() : BaseMiddleware("ValidationMiddleware") {}
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;
};

/// Tries again after any failure, as the request's retry settings say.
class RetryMiddleware final : public BaseMiddleware {
public:
    RetryMiddleware() : BaseMiddleware("RetryMiddleware") {}
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;

private:
    Engine::Task<> WaitAsync(int milliseconds, Engine::CancellationToken token);
};

/// For routes that ask for it: sends the tag of the answer that it has, and uses that answer if the server has no
/// other.
class StaticCachingMiddleware final : public BaseMiddleware {
public:
    explicit StaticCachingMiddleware(Engine::Owned<IStaticCacheProvider> provider);
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;

private:
    ResponseTask InvokeCachedAsync(std::shared_ptr<AnyRequest> request);

    Engine::Owned<IStaticCacheProvider> _provider;
};

class HashMiddleware final : public BaseMiddleware {
public:
    HashMiddleware() : BaseMiddleware("HashMiddleware") {}
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;
};

/// Reads the body, reports the answer, and judges its status.
class ResponseParseMiddleware final : public BaseMiddleware {
public:
    ResponseParseMiddleware() : BaseMiddleware("ResponseParseMiddleware") {}
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;

private:
    void Report(AnyRequest& request, const HttpResponseBase& response);
};

/// The last stage: builds the message, reports it, and sends it.
class WebApiSendMiddleware final : public BaseMiddleware {
public:
    WebApiSendMiddleware();
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;

private:
    void Report(AnyRequest& request, const Engine::HttpRequest& message);

    Engine::Owned<Engine::HttpClient> _client;
};

/// Renews a session that is about to expire, before a session request whose answer has no type. It is not among the
/// stages that `Initialize` installs.
class SessionRefreshMiddleware final : public BaseMiddleware {
public:
    SessionRefreshMiddleware() : BaseMiddleware("SessionRefreshMiddleware") {}
    ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) override;

    static bool IsSessionRefreshRequired(const Session* session);
};

} // namespace KorvaneServices
