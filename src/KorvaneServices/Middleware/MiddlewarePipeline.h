#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Ref.h"
#include "KorvaneServices/Http/ExecuteRequest.h"
#include "KorvaneServices/Logging/Loggers.h"

namespace KorvaneServices {

/// One stage on the way of a request to the server, and of its answer back. It keeps nothing of any one request, so any
/// number may pass at a time. It owns the stages behind it.
class BaseMiddleware : public Engine::BaseDisposable {
public:
    virtual ResponseTask InvokeAsync(std::shared_ptr<AnyRequest> request) = 0;

    /// Sets the next stage, and gives it back.
    BaseMiddleware& AddMiddleware(Engine::Owned<BaseMiddleware> middleware);

protected:
    /// The name is for the log.
    explicit BaseMiddleware(const std::string& name);

    ResponseTask InvokeNextAsync(std::shared_ptr<AnyRequest> request) { return _next->InvokeAsync(std::move(request)); }

    ServiceLogger _logger;

private:
    Engine::Owned<BaseMiddleware> _next{*this};
};

class MiddlewarePipeline final : public Engine::BaseDisposable {
public:
    /// Behind those that are there.
    BaseMiddleware& AddMiddleWare(Engine::Owned<BaseMiddleware> middleware);

    ResponseTask Run(std::shared_ptr<AnyRequest> request) { return _firstMiddleware->InvokeAsync(std::move(request)); }

private:
    Engine::Owned<BaseMiddleware> _firstMiddleware{*this};
    Engine::Ref<BaseMiddleware> _lastMiddleware;
};

} // namespace KorvaneServices
