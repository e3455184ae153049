#include "KorvaneServices/TestServer.h"

#include "Engine/Core/Base64.h"
#include "Engine/Core/Random.h"
#include "Engine/Records/Dates.h"
#include "Engine/Records/Json.h"
#include "KorvaneServices/BackendTest.h"

#include <mutex>
#include <regex>
#include <set>

// It reads and writes plain JSON trees, and none of the client's records: a wrong key there must not cancel out.

namespace KorvaneServices {
namespace {

using namespace std::chrono;
using Engine::ReceivedRequest;
using Engine::ScriptedAnswer;
using Object = JsonValue::Object;

constexpr int BadRequest = 400;
constexpr int Unauthorized = 401;
constexpr int NotFound = 404;
constexpr size_t LongestPage = 100;
constexpr days RefreshLifetime{7};
constexpr days LetterLifetime{7};

struct Refusal {
    int status;
    std::string message;
};

std::string PercentDecoded(std::string_view text)
{
    std::string decoded;
    for (size_t at = 0; at < text.size(); ++at) {
        const bool isEscape = text[at] == '%';
        decoded += isEscape ? static_cast<char>(std::stoi(std::string(text.substr(at + 1, 2)), nullptr, 16)) : text[at];
        at += isEscape ? 2 : 0;
    }
    return decoded;
}

/// Empty if the query has no such key.
std::string QueryValue(const ReceivedRequest& request, const std::string& key)
{
    const std::string pairs = "&" + request.query + "&";
    const size_t found = pairs.find("&" + key + "=");
    if (found == pairs.npos)
        return "";
    const size_t start = found + key.size() + 2;
    return PercentDecoded(pairs.substr(start, pairs.find('&', start) - start));
}

const std::string& RequiredText(const JsonValue& object, const std::string& name)
{
    if (!object[name].IsText() || object[name].AsText().empty())
        throw Refusal{BadRequest, "'" + name + "' is missing"};
    return object[name].AsText();
}

} // namespace

/// The mutex guards all of it.
class TestServer::State {
public:
    struct User {
        Account account;
        std::map<std::string, Objects> collections;
        std::vector<Letter> letters;
    };

    struct Token {
        std::string userId;
        UtcTime expiry;
        bool isForRefreshing;
    };

    ScriptedAnswer Answer(const ReceivedRequest& request)
    {
        const std::scoped_lock lock(mutex);
        std::smatch match;
        const std::string line = request.method + " " + request.path;
        const auto endpoint = std::ranges::find_if(
            _endpoints, [&](const Endpoint& known) { return std::regex_match(line, match, known.line); });
        if (endpoint == _endpoints.end())
            return isDown ? ScriptedAnswer::HangUp() : Refuse({NotFound, "No such route"});

        ++counts[endpoint->route];
        if (isDown)
            return ScriptedAnswer::HangUp();
        if (const auto failure = failures.find(endpoint->route); failure != failures.end())
            return failure->second;
        const ScriptedAnswer answer = Serve(*endpoint, request, match.str(1));
        return losesAnswers.contains(endpoint->route) ? ScriptedAnswer::HangUp() : answer;
    }

    UtcTime Now() const { return time.value_or(floor<microseconds>(system_clock::now())); }

    User& FindOrMakeUser(const std::string& kind, const std::string& id)
    {
        std::string& userId = userIds[{kind, id}];
        if (userId.empty()) {
            userId = Engine::Random::NewGuid();
            users[userId].account = {.UserId = userId, .Username = "player-" + userId.substr(0, 8)};
        }
        return users.at(userId);
    }

    std::mutex mutex;
    std::optional<UtcTime> time;
    seconds tokenLifetime = 1h;
    bool isDown = false;
    std::map<Route, ScriptedAnswer> failures;
    std::set<Route> losesAnswers;
    std::map<Route, int> counts;
    /// By kind and id.
    std::map<std::pair<std::string, std::string>, std::string> userIds;
    std::map<std::string, User> users;
    std::map<std::string, Token> tokens;

private:
    struct Call {
        const ReceivedRequest& request;
        /// The part of the path that varies.
        std::string segment;
        JsonValue body;
    };

    struct Endpoint {
        Route route;
        std::regex line;
        JsonValue (State::*serve)(const Call&);
    };

    static ScriptedAnswer Refuse(const Refusal& refusal)
    {
        return {.status = refusal.status, .body = Engine::ToJson(JsonValue(Object{{"message", refusal.message}}))};
    }

    ScriptedAnswer Serve(const Endpoint& endpoint, const ReceivedRequest& request, const std::string& segment)
    {
        try {
            if (FindHeader(request.headers, "X-Serverkey") != ServerKey)
                throw Refusal{Unauthorized, "Wrong server key"};
            const Call call{request, PercentDecoded(segment),
                            request.body.empty() ? JsonValue() : Engine::FromJson<JsonValue>(request.body, "The body")};
            return {.body = Engine::ToJson((this->*endpoint.serve)(call))};
        } catch (const Refusal& refusal) {
            return Refuse(refusal);
        } catch (const std::exception& error) {
            return Refuse({BadRequest, error.what()});
        }
    }

    // --- Sessions

    static void CheckBasicAuthorisation(const Call& call)
    {
        const std::string expected = "Basic " + Engine::Base64::Encode(std::string(ServerKey) + ":");
        if (FindHeader(call.request.headers, "Authorization") != expected)
            throw Refusal{Unauthorized, "Wrong server key"};
    }

    User& HolderOf(const std::string& token, bool isForRefreshing)
    {
        const auto known = tokens.find(token);
        if (known == tokens.end() || known->second.isForRefreshing != isForRefreshing || known->second.expiry < Now() ||
            !users.contains(known->second.userId))
            throw Refusal{Unauthorized, "Dead token"};
        return users.at(known->second.userId);
    }

    User& Caller(const Call& call)
    {
        constexpr std::string_view Bearer = "Bearer ";
        const std::string header = FindHeader(call.request.headers, "Authorization").value_or("");
        return HolderOf(header.starts_with(Bearer) ? header.substr(Bearer.size()) : "", false);
    }

    std::string NewToken(const Account& account, bool isForRefreshing, const JsonValue& vars)
    {
        const auto expiry = floor<seconds>(Now()) + (isForRefreshing ? RefreshLifetime : tokenLifetime);
        const JsonValue claims = Object{{"tid", Engine::Random::NewGuid()},
                                        {"uid", account.UserId},
                                        {"usn", account.Username},
                                        {"exp", expiry.time_since_epoch().count()},
                                        {"vrs", vars}};
        const std::string token = TokenWith(Engine::ToJson(claims));
        tokens[token] = {account.UserId, expiry, isForRefreshing};
        return token;
    }

    JsonValue NewSession(const Account& account, bool created, const JsonValue& vars)
    {
        return Object{{"created", created},
                      {"token", NewToken(account, false, vars)},
                      {"refresh_token", NewToken(account, true, vars)}};
    }

    JsonValue SignIn(const Call& call)
    {
        CheckBasicAuthorisation(call);
        const std::string& kind = call.segment;
        const bool hasId = kind == "device" || kind == "custom";
        const std::string& id = RequiredText(call.body, hasId ? "id" : kind == "gamecenter" ? "player_id" : "token");

        const bool isNew = !userIds.contains({kind, id});
        if (isNew && QueryValue(call.request, "create") != "true")
            throw Refusal{NotFound, "No such account"};
        Account& account = FindOrMakeUser(kind, id).account;
        if (const std::string username = QueryValue(call.request, "username"); isNew && !username.empty())
            account.Username = username;
        return NewSession(account, isNew, call.body["vars"]);
    }

    JsonValue Refresh(const Call& call)
    {
        CheckBasicAuthorisation(call);
        return NewSession(HolderOf(RequiredText(call.body, "token"), true).account, false, call.body["vars"]);
    }

    JsonValue Logout(const Call& call)
    {
        Caller(call);
        for (const char* name : {"token", "refresh_token"})
            if (call.body[name].IsText())
                tokens.erase(call.body[name].AsText());
        return Object();
    }

    // --- Accounts

    JsonValue UpdateAccount(const Call& call)
    {
        Account& account = Caller(call).account;
        const auto take = [&](const char* name, std::string& member) {
            if (call.body[name].IsText())
                member = call.body[name].AsText();
        };
        take("username", account.Username);
        take("display_name", account.DisplayName);
        take("lang_tag", account.LangTag);
        return Object();
    }

    JsonValue DeleteAccount(const Call& call)
    {
        const std::string userId = Caller(call).account.UserId;
        users.erase(userId);
        std::erase_if(userIds, [&](const auto& entry) { return entry.second == userId; });
        return Object();
    }

    // --- Storage

    static JsonValue Describe(const User& user, const std::string& collection, const std::string& key)
    {
        return Object{{"collection", collection}, {"key", key}, {"user_id", user.account.UserId}};
    }

    JsonValue ReadObjects(const Call& call)
    {
        User& user = Caller(call);
        JsonValue::Array found;
        for (const JsonValue& id : call.body["object_ids"].AsArray()) {
            const std::string& collection = RequiredText(id, "collection");
            const std::string& key = RequiredText(id, "key");
            const bool isOwn = id["user_id"].IsNull() || id["user_id"] == JsonValue(user.account.UserId);
            if (const Objects& objects = user.collections[collection]; isOwn && objects.contains(key))
                found.emplace_back(Describe(user, collection, key)).Set("value", objects.at(key));
        }
        return found.empty() ? Object() : Object{{"objects", found}};
    }

    JsonValue WriteObjects(const Call& call)
    {
        User& user = Caller(call);
        auto collections = user.collections; // all or nothing
        JsonValue::Array acks;
        for (const JsonValue& object : call.body["objects"].AsArray()) {
            const std::string& collection = RequiredText(object, "collection");
            const std::string& key = RequiredText(object, "key");
            collections[collection][key] = RequiredText(object, "value");
            acks.push_back(Describe(user, collection, key));
        }
        user.collections = std::move(collections);
        return Object{{"acks", acks}};
    }

    JsonValue DeleteObjects(const Call& call)
    {
        User& user = Caller(call);
        auto collections = user.collections;
        for (const JsonValue& id : call.body["object_ids"].AsArray())
            collections[RequiredText(id, "collection")].erase(RequiredText(id, "key"));
        user.collections = std::move(collections);
        return Object();
    }

    /// The cursor is the first key of the next page.
    JsonValue ListObjects(const Call& call)
    {
        User& user = Caller(call);
        const Objects& objects = user.collections[call.segment];
        const std::string limit = QueryValue(call.request, "limit");
        const size_t pageSize = limit.empty() ? LongestPage : std::clamp<size_t>(std::stoul(limit), 1, LongestPage);

        JsonValue::Array listed;
        auto next = objects.lower_bound(QueryValue(call.request, "cursor"));
        for (; next != objects.end() && listed.size() < pageSize; ++next)
            listed.emplace_back(Describe(user, call.segment, next->first)).Set("value", next->second);
        return Object{{"objects", listed}, {"cursor", next == objects.end() ? "" : next->first}};
    }

    // --- Mail

    JsonValue ListLetters(const Call& call)
    {
        JsonValue::Array listed;
        for (const Letter& letter : Caller(call).letters)
            listed.emplace_back(Object{{"id", letter.Id},
                                       {"title", letter.Title},
                                       {"description", letter.Description},
                                       {"attachment", Engine::FromJson<JsonValue>(letter.Attachment, "An attachment")},
                                       {"created_at", Engine::FormatIsoTime(letter.CreatedAt.value())},
                                       {"expired_at", Engine::FormatIsoTime(letter.ExpiredAt.value())},
                                       {"read", letter.Read},
                                       {"claimed", letter.Claimed}});
        return listed;
    }

    static bool IsNamed(const Call& call, const Letter& letter)
    {
        return std::ranges::count(call.body["ids"].AsArray(), JsonValue(letter.Id)) > 0;
    }

    template <bool Letter::*Flag>
    JsonValue MarkLetters(const Call& call)
    {
        for (Letter& letter : Caller(call).letters)
            letter.*Flag |= IsNamed(call, letter);
        return Object();
    }

    JsonValue DeleteLetters(const Call& call)
    {
        std::erase_if(Caller(call).letters, [&](const Letter& letter) { return IsNamed(call, letter); });
        return Object();
    }

    const std::vector<Endpoint> _endpoints = {
        {Route::SignIn, std::regex("POST /v2/account/authenticate/(device|custom|google|gamecenter)"), &State::SignIn},
        {Route::Refresh, std::regex("POST /v2/account/session/refresh"), &State::Refresh},
        {Route::Logout, std::regex("POST /v2/session/logout"), &State::Logout},
        {Route::UpdateAccount, std::regex("PUT /v2/account"), &State::UpdateAccount},
        {Route::DeleteAccount, std::regex("DELETE /v2/account"), &State::DeleteAccount},
        {Route::ReadObjects, std::regex("POST /v2/storage"), &State::ReadObjects},
        {Route::WriteObjects, std::regex("PUT /v2/storage"), &State::WriteObjects},
        {Route::DeleteObjects, std::regex("PUT /v2/storage/delete"), &State::DeleteObjects},
        {Route::ListObjects, std::regex("GET /v2/storage/([^/]+)"), &State::ListObjects},
        {Route::ListLetters, std::regex("GET /api/[^/]+/v1/mails/list"), &State::ListLetters},
        {Route::ReadLetters, std::regex("PUT /api/[^/]+/v1/mails/read"), &State::MarkLetters<&Letter::Read>},
        {Route::ClaimLetters, std::regex("PUT /api/[^/]+/v1/mails/claimed"), &State::MarkLetters<&Letter::Claimed>},
        {Route::DeleteLetters, std::regex("DELETE /api/[^/]+/v1/mails"), &State::DeleteLetters},
    };
};

TestServer::TestServer(Security security) : _state(std::make_unique<State>()), _wire(security)
{
    _wire.AnswerWith([&state = *_state](const ReceivedRequest& request) { return state.Answer(request); });
}

TestServer::~TestServer() = default;

void TestServer::SetTime(UtcTime time)
{
    const std::scoped_lock lock(_state->mutex);
    _state->time = time;
}

void TestServer::SetTokenLifetime(seconds lifetime)
{
    const std::scoped_lock lock(_state->mutex);
    _state->tokenLifetime = lifetime;
}

void TestServer::ForgetTokens()
{
    const std::scoped_lock lock(_state->mutex);
    _state->tokens.clear();
}

void TestServer::GoDown()
{
    const std::scoped_lock lock(_state->mutex);
    _state->isDown = true;
}

void TestServer::Fail(Route route, ScriptedAnswer answer)
{
    const std::scoped_lock lock(_state->mutex);
    _state->failures[route] = std::move(answer);
}

void TestServer::LoseAnswers(Route route)
{
    const std::scoped_lock lock(_state->mutex);
    _state->losesAnswers.insert(route);
}

void TestServer::Mend()
{
    const std::scoped_lock lock(_state->mutex);
    _state->isDown = false;
    _state->failures.clear();
    _state->losesAnswers.clear();
}

int TestServer::Count(Route route) const
{
    const std::scoped_lock lock(_state->mutex);
    return _state->counts[route];
}

std::string TestServer::UserIdOf(const std::string& kind, const std::string& id)
{
    const std::scoped_lock lock(_state->mutex);
    return _state->FindOrMakeUser(kind, id).account.UserId;
}

std::optional<TestServer::Account> TestServer::FindAccount(const std::string& kind, const std::string& id) const
{
    const std::scoped_lock lock(_state->mutex);
    const auto userId = _state->userIds.find({kind, id});
    return userId == _state->userIds.end() ? std::nullopt : std::optional(_state->users.at(userId->second).account);
}

TestServer::Objects TestServer::ObjectsOf(const std::string& userId, const std::string& collection) const
{
    const std::scoped_lock lock(_state->mutex);
    const auto user = _state->users.find(userId);
    return user == _state->users.end() ? Objects() : user->second.collections[collection];
}

void TestServer::SetObjects(const std::string& userId, const std::string& collection, Objects objects)
{
    const std::scoped_lock lock(_state->mutex);
    _state->users.at(userId).collections[collection] = std::move(objects);
}

void TestServer::SendLetter(const std::string& userId, Letter letter)
{
    const std::scoped_lock lock(_state->mutex);
    letter.CreatedAt = letter.CreatedAt.value_or(_state->Now());
    letter.ExpiredAt = letter.ExpiredAt.value_or(*letter.CreatedAt + LetterLifetime);
    _state->users.at(userId).letters.push_back(std::move(letter));
}

} // namespace KorvaneServices
