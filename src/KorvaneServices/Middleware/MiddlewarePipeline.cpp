/*
 * Links middlewares into a chain in which each one owns the next, while the pipeline owns the
 * first and refers to the last so that it can append. A request enters at the first.
 */
#include "KorvaneServices/Middleware/MiddlewarePipeline.h"

namespace KorvaneServices {

BaseMiddleware::BaseMiddleware(const std::string& name)
    : _logger(LoggerFactory::GetServiceLogger("Korvane.Services.Middleware." + name))
{
}

BaseMiddleware& BaseMiddleware::AddMiddleware(Engine::Owned<BaseMiddleware> middleware)
{
    _next = std::move(middleware);
    return *_next;
}

BaseMiddleware& MiddlewarePipeline::AddMiddleWare(Engine::Owned<BaseMiddleware> middleware)
{
    // The reference is taken before the move, which leaves the owning pointer empty.
    BaseMiddleware& added = *middleware;
    if (_lastMiddleware)
        _lastMiddleware->AddMiddleware(std::move(middleware));
    else
        _firstMiddleware = std::move(middleware);
    _lastMiddleware = added;
    return added;
}

} // namespace KorvaneServices
