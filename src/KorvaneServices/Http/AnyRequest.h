#pragma once

#include "KorvaneServices/Http/HttpRequestBase.h"
#include "KorvaneServices/Logging/Secrets.h"

namespace KorvaneServices {

/// The names that a record's members have in C++, in the order of its description.
using MemberNames = std::span<const std::string_view>;

/// What the builder needs to know of a type of request.
struct RequestKind {
    Route route;
    /// Null for a request without members.
    Engine::TypeGetter type = nullptr;
    MemberNames names;
    MemberNames bodyNames;
};

/// A request of whatever type, as the builder and the pipeline see it, so that neither is a template.
class AnyRequest {
public:
    explicit AnyRequest(const RequestKind& kind) : Kind(kind), Secrets(kind.route.secretKey) {}
    virtual ~AnyRequest() = default;

    virtual HttpRequestBase& Settings() = 0;
    virtual const HttpRequestBase& Settings() const = 0;
    /// Null unless it is a request in the name of a player.
    virtual const HttpSessionRequest* AsSessionRequest() const = 0;
    virtual const void* Record() const = 0;
    virtual std::shared_ptr<HttpResponseBase> MakeResponse() const = 0;

    // See `HttpRequestBase`.
    virtual void ValidateRequest() const = 0;
    virtual void ValidateResponse(const HttpResponseBase& response) const = 0;
    virtual bool IsValidHttpResponseCode(int status) const = 0;
    virtual std::string PathSegment() const = 0;
    virtual OptionalText RelativePath() const = 0;
    virtual Engine::HttpHeaders OwnHeaders() const = 0;

    const RequestKind& Kind;
    KorvaneServices::Secrets Secrets;
};

template <class Members>
inline constexpr std::array<std::string_view, 0> NamesIn{};
template <template <class...> class List, class... Members>
inline constexpr std::array<std::string_view, sizeof...(Members)> NamesIn<List<Members...>>{Members::name...};

template <class R>
constexpr RequestKind KindOf()
{
    RequestKind kind{R::route};
    if constexpr (Engine::Described<R>) {
        kind.type = Engine::TypeOf<R>;
        // With the inherited ones: requests that differ only in their route share a base.
        using namespace boost::describe;
        kind.names = NamesIn<describe_members<R, mod_any_access | mod_inherited>>;
    }
    if constexpr (requires { typename R::Body; })
        kind.bodyNames = NamesIn<MembersOf<typename R::Body>>;
    return kind;
}

/// Whether every name in the route is one of the request's.
constexpr bool RouteFitsRequest(const RequestKind& kind)
{
    const auto has = [](MemberNames names, std::string_view name) { return std::ranges::count(names, name) > 0; };
    for (std::string_view path = kind.route.path; !path.empty();) {
        const std::string_view name = PlaceholderIn(TakeSegment(path));
        if (!name.empty() && name != "AppKey" && name != "*" && !has(kind.names, name))
            return false;
    }
    for (const std::string_view name : kind.route.needs)
        if (!name.empty() && !has(kind.names, name) && !has(kind.bodyNames, name))
            return false;
    return kind.route.body == Route().body || has(kind.names, kind.route.body);
}

template <class R>
class RequestOfType final : public AnyRequest {
public:
    explicit RequestOfType(R request) : AnyRequest(TheKind), _request(std::move(request)) {}

    HttpRequestBase& Settings() override { return _request; }
    const HttpRequestBase& Settings() const override { return _request; }
    const HttpSessionRequest* AsSessionRequest() const override { return SessionPartOf(&_request); }
    const void* Record() const override { return &_request; }
    std::shared_ptr<HttpResponseBase> MakeResponse() const override { return std::make_shared<Response>(); }

    void ValidateRequest() const override { _request.ValidateRequest(); }
    void ValidateResponse(const HttpResponseBase& response) const override
    {
        _request.ValidateResponse(static_cast<const Response&>(response));
    }
    bool IsValidHttpResponseCode(int status) const override { return _request.IsValidHttpResponseCode(status); }
    std::string PathSegment() const override { return _request.PathSegment(); }
    OptionalText RelativePath() const override { return _request.RelativePath(); }
    Engine::HttpHeaders OwnHeaders() const override { return _request.OwnHeaders(); }

private:
    using Response = typename R::Response;

    static constexpr RequestKind TheKind = KindOf<R>();
    static_assert(RouteFitsRequest(KindOf<R>()), "The route names a member that the request's description lacks");

    static const HttpSessionRequest* SessionPartOf(const HttpSessionRequest* request) { return request; }
    static const HttpSessionRequest* SessionPartOf(const void*) { return nullptr; }

    R _request;
};

template <class R>
std::shared_ptr<AnyRequest> ToAnyRequest(R request)
{
    return std::make_shared<RequestOfType<R>>(std::move(request));
}

} // namespace KorvaneServices
