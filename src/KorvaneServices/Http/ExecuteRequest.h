#pragma once

#include "KorvaneServices/Http/AnyRequest.h"

namespace KorvaneServices {

/// `ExecuteRequestAsync` without the types.
ResponseTask ExecuteAnyRequestAsync(std::shared_ptr<AnyRequest> request, Engine::CancellationToken token = {});

/// Sends a request through the pipeline, and gives its answer in a later frame. It fails with
///
/// - `std::invalid_argument` if something is missing or unfit; then nothing was sent;
/// - `Nakama::ApiResponseException` for a status that the request does not accept;
/// - `Engine::NetError`, `Engine::TimeoutError`, `Engine::JsonError` or `KVSException` if no usable answer came;
/// - `RetryExceededException` in place of all but the first, if the request has retry settings.
///
/// Cancelling ends it at once.
template <class R>
Engine::Task<typename R::Response> ExecuteRequestAsync(R request, Engine::CancellationToken token = {})
{
    const ResponseTask running = ExecuteAnyRequestAsync(ToAnyRequest(std::move(request)), token);
    const std::shared_ptr<HttpResponseBase> response = co_await running;
    co_return std::move(static_cast<typename R::Response&>(*response));
}

} // namespace KorvaneServices
