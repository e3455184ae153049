#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"

namespace KorvaneServices {

struct CustomHttpRequestModel {
    std::string Method;
    std::string RelativePath;
    Engine::HttpHeaders Headers;
    JsonValue::Object Query;
    AnyBody Body;
};

/// A call that has no record of its own, for development. Its answer is a `T`, or only status and text.
template <class T = void>
class CustomHttpSessionRequest
    : public SessionRequest<std::conditional_t<std::is_void_v<T>, HttpResponseBase, TypedResponse<T>>> {
public:
    static constexpr Route route = Route().DevOnly();

    CustomHttpSessionRequest(std::shared_ptr<KorvaneServices::Session> session, CustomHttpRequestModel model)
        : RequestBody(std::move(model.Body)), _path(std::move(model.RelativePath))
    {
        this->Session = std::move(session);
        this->CustomMethod = std::move(model.Method);
        this->CustomHeaders = std::move(model.Headers);
        this->CustomQuery = std::move(model.Query);
    }

    OptionalText RelativePath() const { return _path; }

    AnyBody RequestBody;

private:
    BOOST_DESCRIBE_CLASS(CustomHttpSessionRequest, (), (RequestBody), (), ())

    std::string _path;
};

} // namespace KorvaneServices
