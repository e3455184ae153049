#pragma once

#include <array>
#include <string_view>

namespace KorvaneServices {

/// What is the same for all requests of one type: `Get("api/{AppKey}/v1/groups/{Id}/list").Needs("Id")`.
///
/// In the path, `{AppKey}` is the application's key, `{*}` is the request's `PathSegment()`, and any other name is a
/// text member of the request. Each becomes exactly one segment. Names are those of C++, not the keys on the wire; one
/// that the request lacks does not compile.
struct Route {
private:
    template <class T>
    constexpr Route With(T Route::*setting, T value) const
    {
        Route changed = *this;
        changed.*setting = value;
        return changed;
    }

public:
    /// Members that must be neither absent nor an empty text, checked in this order. They may be the body's.
    template <class... Names>
    constexpr Route Needs(Names... names) const
    {
        return With(&Route::needs, {names...});
    }

    /// The member that is the body, where it is not called `RequestBody`.
    constexpr Route WithBody(std::string_view member) const { return With(&Route::body, member); }

    constexpr Route WithBasicAuthorisation() const { return With(&Route::basicAuthorisation, true); }

    /// Adds the headers that mark a call for development.
    constexpr Route DevOnly() const { return With(&Route::devOnly, true); }

    /// The answer is kept, also on disk, and asked for again only by its entity tag.
    constexpr Route StaticCache() const { return With(&Route::staticCache, true); }

    /// A key of the body or query that must show in no log, besides those that are secrets everywhere.
    constexpr Route WithSecret(std::string_view key) const { return With(&Route::secretKey, key); }

    /// The whole of a successful answer must show in no log.
    constexpr Route WithSecretAnswer() const { return With(&Route::secretAnswer, true); }

    std::string_view method;
    std::string_view path;
    std::array<std::string_view, 4> needs = {};
    std::string_view body = "RequestBody";
    std::string_view secretKey = {};
    bool basicAuthorisation = false;
    bool devOnly = false;
    bool staticCache = false;
    bool secretAnswer = false;
};

// clang-format off
constexpr Route Get(std::string_view path) { return {"GET", path}; }
constexpr Route Post(std::string_view path) { return {"POST", path}; }
constexpr Route Put(std::string_view path) { return {"PUT", path}; }
constexpr Route Patch(std::string_view path) { return {"PATCH", path}; }
constexpr Route Delete(std::string_view path) { return {"DELETE", path}; }
// clang-format on

/// Takes the first segment off a path.
constexpr std::string_view TakeSegment(std::string_view& path)
{
    const size_t slash = path.find('/');
    const std::string_view segment = path.substr(0, slash);
    path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    return segment;
}

/// "Id" for the segment "{Id}". Empty for a plain one.
constexpr std::string_view PlaceholderIn(std::string_view segment)
{
    return segment.starts_with('{') ? segment.substr(1, segment.size() - 2) : std::string_view();
}

} // namespace KorvaneServices
