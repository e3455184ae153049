/*
 * Builds the HTTP message for a request whose type is known only through its run-time description.
 * `Value` pairs a member's address with its type, and `MemberOf` finds one by its C++ name; path,
 * query, body and the check of needed members all rest on these two. `ParseRequest` makes address,
 * method and headers first and adds the body last, while `CheckMessage` takes the same steps
 * without the body. No state is kept between calls, but the app key is read from `KorvaneAppInfo`,
 * which must be filled before.
 */
#include "KorvaneServices/Http/HttpRequestParser.h"

#include "Engine/Net/Url.h"
#include "KorvaneServices/Common/KVSUtil.h"
#include "KorvaneServices/Common/KorvaneAppInfo.h"

namespace KorvaneServices {
namespace {

using Engine::HttpHeaders;
using Engine::PercentEncode;
using Kind = Engine::Type::Kind;

/// Something of a type that is known only at run time. Optionals are looked through: `data` is null if it is absent.
struct Value {
    Value() = default;
    Value(const Engine::Type& ofType, const void* at) : type(&ofType), data(at)
    {
        // Calls itself for what the optional holds, so nested optionals and a JSON null inside one
        // also end as absent. An absent value has no `type` either, so test it before reading
        // that.
        if (type->kind == Kind::Optional)
            *this = type->held(data) ? Value(type->element(), type->held(data)) : Value();
        else if (type->kind == Kind::Json && Tree().IsNull())
            *this = Value();
    }

    explicit operator bool() const { return data != nullptr; }

    const JsonValue& Tree() const { return *static_cast<const JsonValue*>(data); }

    const std::string* TextOrNull() const
    {
        if (data && type->kind == Kind::Text)
            return static_cast<const std::string*>(data);
        // A JSON text is unwrapped, so that it goes out as abc and not with its quotes.
        return data && type->kind == Kind::Json && Tree().IsText() ? &Tree().AsText() : nullptr;
    }

    /// A text stays as it is. All else is compact JSON, which also says numbers and truth values as they are wanted.
    std::string ToText() const
    {
        const std::string* text = TextOrNull();
        // The value must be present, for `type` is dereferenced here. Callers test it first.
        return text ? *text : Engine::WriteJson(*type, data, Engine::WriteSettings::HttpBodies());
    }

    const Engine::Type* type = nullptr;
    const void* data = nullptr;
};

bool Contains(MemberNames names, std::string_view name)
{
    return std::ranges::find(names, name) != names.end();
}

Value MemberOf(const Value& record, MemberNames names, std::string_view name)
{
    if (!record || !Contains(names, name))
        return {};
    // `names` and the type's `members` run in parallel: the index of the C++ name is that of the
    // member, whose own `name` is the key on the wire.
    const Engine::Member& member = record.type->members[std::ranges::find(names, name) - names.begin()];
    return {member.type(), member.In(record.data)};
}

Value MemberOf(const AnyRequest& request, std::string_view name)
{
    const RequestKind& kind = request.Kind;
    // A kind without a type has no members to find, so every name counts as absent.
    return kind.type ? MemberOf({kind.type(), request.Record()}, kind.names, name) : Value();
}

Value BodyOf(const AnyRequest& request)
{
    return MemberOf(request, request.Kind.route.body);
}

const ServerCredentials& ServerOf(const AnyRequest& request)
{
    if (!request.Settings().ServerInfo)
        throw ArgumentNullException("ServerInfo");
    return *request.Settings().ServerInfo;
}

// --- Path

std::string FillPlaceholder(const AnyRequest& request, std::string_view name)
{
    if (name == "*")
        return request.PathSegment();
    if (name != "AppKey") {
        const Value member = MemberOf(request, name);
        // An absent member becomes an empty text, which `CheckSegment` then refuses under the
        // member's name.
        return member ? member.ToText() : "";
    }
    if (KorvaneAppInfo::Instance().AppKey().empty())
        throw KVSException("AppKey is not set!");
    return KorvaneAppInfo::Instance().AppKey();
}

/// Servers resolve dots and drop empty segments, so that any of these would reach another endpoint.
void CheckSegment(std::string_view segment, std::string_view name)
{
    if (segment.empty())
        throw ArgumentNullException(name);
    if (segment == "." || segment == "..")
        throw std::invalid_argument(fmt::format("{} can't be '{}'", name, segment));
}

std::string FillPath(const AnyRequest& request)
{
    std::string filled;
    for (std::string_view path = request.Kind.route.path; !path.empty();) {
        const std::string_view segment = TakeSegment(path);
        if (const std::string_view name = PlaceholderIn(segment); !name.empty()) {
            const std::string value = FillPlaceholder(request, name);
            CheckSegment(value, name);
            // The value is checked before it is escaped, and escaping leaves dots as they are. A
            // slash within it is escaped, so it can't begin another segment. With the key KEY,
            // "api/{AppKey}/ping" becomes "/api/KEY/ping".
            filled += "/" + PercentEncode(value);
        } else if (!segment.empty()) {
            filled.append("/").append(segment);
        }
    }
    return filled;
}

/// The caller has written the whole path, with escapes of its own if it wants any.
std::string EscapeFreePath(std::string_view path)
{
    std::string escaped;
    while (!path.empty()) {
        // Empty segments are dropped, so "v2//user/" becomes "/v2/user".
        if (const std::string_view segment = TakeSegment(path); !segment.empty()) {
            CheckSegment(segment, "A segment of RelativePath");
            // The percent sign is among the characters left alone, so the caller's "%20" is not
            // escaped a second time.
            escaped += "/" + PercentEncode(segment, "!$%&'()*+,:;=@");
        }
    }
    return escaped.empty() ? "/" : escaped;
}

bool IsInPath(const Route& route, std::string_view name)
{
    // `{AppKey}` is filled from the application and not from a member, so a member of that name
    // still goes into the query.
    for (std::string_view path = route.path; !path.empty();)
        if (PlaceholderIn(TakeSegment(path)) == name)
            return name != "AppKey";
    return false;
}

// --- Query

void AddPair(std::string& query, std::string_view key, const Value& value)
{
    // An absent value or an empty text adds no pair at all, but 0 and false do. The first pair
    // opens with a question mark, the later ones with an ampersand.
    if (const std::string text = value ? value.ToText() : ""; !text.empty())
        query += fmt::format("{}{}={}", query.empty() ? '?' : '&', PercentEncode(key, "[]"), PercentEncode(text));
}

void AddPairs(std::string& query, std::string_view key, const Value& value)
{
    if (!value)
        return;
    const Engine::Type& type = *value.type;
    if (type.kind == Kind::Form) {
        // The value is first turned into its stored form, which may itself be a list, hence the
        // call to itself. `stored` must outlive that call, since `Value` only points into it.
        const Engine::AnyValue stored = Engine::CreateValue(type.element());
        type.toStored(value.data, stored.get());
        AddPairs(query, key, {type.element(), stored.get()});
    } else if (type.kind == Kind::List) {
        // The elements lie side by side, so the address of each is the first plus its index times
        // the element size. Elements go to `AddPair`, so a list within a list becomes one pair of
        // JSON text.
        const auto [first, count] = type.elements(value.data);
        for (size_t i = 0; i < count; ++i)
            AddPair(query, key, {type.element(), static_cast<const char*>(first) + i * type.element().size});
    } else if (type.kind == Kind::Json && value.Tree().IsArray()) {
        // Each element is a JSON value like the whole, so `type` fits it too. Null elements add
        // nothing.
        for (const JsonValue& element : value.Tree().AsArray())
            AddPair(query, key, {type, &element});
    } else {
        AddPair(query, key, value);
    }
}

std::string QueryOf(const AnyRequest& request)
{
    std::string query;
    const RequestKind& kind = request.Kind;
    // The route's own path decides what is left out, even if `RelativePath` replaces it. With
    // "groups/{Id}/list", `Id` stays out of the query and `Limit` = 20 goes in.
    for (size_t i = 0; i < kind.names.size(); ++i)
        if (const std::string_view name = kind.names[i]; name != kind.route.body && !IsInPath(kind.route, name))
            AddPairs(query, kind.type().members[i].name, MemberOf(request, name));
    // These are appended and replace nothing: a key that the request has already written appears
    // again.
    for (const auto& [key, value] : request.Settings().CustomQuery)
        AddPairs(query, key, {Engine::TypeOf<JsonValue>(), &value});
    return query;
}

// --- The rest

std::string MethodOf(const AnyRequest& request)
{
    // A custom method that is set but empty does not fall back to the route's; it is refused
    // below.
    const std::string method = request.Settings().CustomMethod.value_or(std::string(request.Kind.route.method));
    if (method.empty())
        throw ArgumentNullException("HttpMethod", "Http Method is not specified in the request");
    Engine::CheckMethod(method);
    return method;
}

HttpHeaders HeadersOf(const AnyRequest& request)
{
    const Route& route = request.Kind.route;
    // The list only grows: own headers, authorisation, common, custom, then those for development.
    // A custom header does not replace an earlier one of the same name.
    HttpHeaders headers = request.OwnHeaders();
    const auto append = [&](const HttpHeaders& more) { headers.insert(headers.end(), more.begin(), more.end()); };

    if (route.basicAuthorisation)
        headers.push_back({"Authorization", KVSUtil::BuildBasicAuthHeader(ServerOf(request).ServerKey, "")});
    if (const HttpSessionRequest* call = request.AsSessionRequest())
        headers.push_back({"Authorization", "Bearer " + (call->Session ? call->Session->AuthToken() : "")});
    append(HttpRequestParser::CommonHeaders(ServerOf(request)));
    append(request.Settings().CustomHeaders);
    if (route.devOnly)
        append({{"Request-Type", "customDev"}, {"Request-Type2", "customDev"}, {"Request-Type3", "customDev"}});
    // Comes last, so that it also covers what the request and its caller have added.
    Engine::CheckHeaders(headers);
    return headers;
}

// Kept apart from the body, so that `CheckMessage` can run these checks without writing the body's
// JSON.
Engine::HttpRequest MessageWithoutBody(const AnyRequest& request)
{
    Engine::HttpRequest message{.gzipBody = true, .timeout = request.Settings().Timeout};
    message.url = HttpRequestParser::GetRequestUri(request);
    message.method = MethodOf(request);
    message.headers = HeadersOf(request);
    return message;
}

} // namespace

Engine::HttpRequest HttpRequestParser::ParseRequest(const AnyRequest& request)
{
    Engine::HttpRequest message = MessageWithoutBody(request);
    if (const Value body = BodyOf(request))
        message.body = body.ToText();
    return message;
}

std::string HttpRequestParser::GetRequestUri(const AnyRequest& request)
{
    const ServerCredentials& server = ServerOf(request);
    if (!Engine::SameName(server.Scheme, "https") && !Engine::SameName(server.Scheme, "http"))
        throw std::invalid_argument("The server's scheme is '" + server.Scheme + "', but must be 'https' or 'http'");
    // Nothing is put between port and path, because each segment brings its own leading slash.
    return server.Scheme + "://" + Engine::HostAndPort(server.Host, server.Port) + GetPathAndQuery(request);
}

std::string HttpRequestParser::GetPathAndQuery(const AnyRequest& request)
{
    const OptionalText freePath = request.RelativePath();
    // A free path replaces only the path. The query is added in both cases.
    return (freePath ? EscapeFreePath(*freePath) : FillPath(request)) + QueryOf(request);
}

void HttpRequestParser::CheckNeededMembers(const AnyRequest& request)
{
    const RequestKind& kind = request.Kind;
    // `needs` has four slots and the unused ones are empty, so the first empty name ends the list.
    for (const std::string_view name : kind.route.needs) {
        if (name.empty())
            break;
        // The body is searched only if the request's type has no member of that name. If the body
        // itself is absent, the member counts as missing.
        const Value value =
            Contains(kind.names, name) ? MemberOf(request, name) : MemberOf(BodyOf(request), kind.bodyNames, name);
        // Only absence and an empty text are refused. A zero, false or an empty list passes.
        if (!value || (value.TextOrNull() && value.TextOrNull()->empty()))
            throw ArgumentNullException(name);
    }
}

void HttpRequestParser::CheckMessage(const AnyRequest& request)
{
    // The message is thrown away; only the exceptions matter.
    MessageWithoutBody(request);
}

HttpHeaders HttpRequestParser::CommonHeaders(const ServerCredentials& server)
{
    HttpHeaders headers = {{"X-Serverkey", server.ServerKey},
                           {"X-Appkey", KorvaneAppInfo::Instance().AppKey()},
                           {"X-SDK-Version", KorvaneAppInfo::SDKVersion}};
    // A header without a value is left out altogether, for instance the server key if none is set.
    std::erase_if(headers, [](const Engine::HttpHeader& header) { return header.value.empty(); });
    return headers;
}

} // namespace KorvaneServices
