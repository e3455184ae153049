#pragma once

#include "Engine/Core/Clock.h"
#include "Engine/Net/LoopbackServer.h"

#include <map>

namespace KorvaneServices {

/// A game server for tests and for trying things by hand: it keeps accounts, tokens, storage objects and letters in
/// memory, and can be made to fail. Any thread may use it. See docs/backend.md.
///
///     TestServer server;
///     const std::string user = server.UserIdOf("device", "my-device");
///     server.SendLetter(user, {.Id = "welcome", .Attachment = R"([{"id": "Gem", "value": 5}])"});
///     server.LoseAnswers(TestServer::Route::ClaimLetters);
class TestServer {
public:
    using Security = Engine::LoopbackServer::Security;
    /// The texts of one collection, by key.
    using Objects = std::map<std::string, std::string>;

    static constexpr const char* ServerKey = "key-of-the-test-server";

    enum class Route {
        SignIn,
        Refresh,
        Logout,
        UpdateAccount,
        DeleteAccount,
        ReadObjects,
        WriteObjects,
        DeleteObjects,
        ListObjects,
        ListLetters,
        ReadLetters,
        ClaimLetters,
        DeleteLetters,
    };

    struct Account {
        std::string UserId;
        std::string Username;
        std::string DisplayName;
        std::string LangTag;
    };

    struct Letter {
        std::string Id;
        std::string Title;
        std::string Description;
        /// A JSON text.
        std::string Attachment = "null";
        /// Without them: when it is sent, and a week after its making.
        std::optional<Engine::UtcTime> CreatedAt;
        std::optional<Engine::UtcTime> ExpiredAt;
        bool Read = false;
        bool Claimed = false;
    };

    explicit TestServer(Security security = Security::Trusted);
    ~TestServer();

    /// "https://127.0.0.1:40123"
    std::string Url() const { return _wire.Url(""); }

    /// For what it was sent, and for scripted answers, which go before its own.
    Engine::LoopbackServer& Wire() { return _wire; }

    /// It stands still there. Until this is called, it goes by the wall clock.
    void SetTime(Engine::UtcTime time);
    /// Of tokens to come. An hour unless it is set.
    void SetTokenLifetime(std::chrono::seconds lifetime);
    /// As after a restart of a real one.
    void ForgetTokens();

    // What goes wrong, until `Mend`.

    /// Hangs up on everybody.
    void GoDown();
    /// Answers so, and does nothing.
    void Fail(Route route, Engine::ScriptedAnswer answer = {.status = 500, .body = "The route is out of order"});
    /// Does what it is asked, and hangs up.
    void LoseAnswers(Route route);
    void Mend();

    /// Of the requests that have come for it, whatever became of them.
    int Count(Route route) const;

    /// The kind is "device", "custom" or the like. It makes the account if there is none.
    std::string UserIdOf(const std::string& kind, const std::string& id);
    std::optional<Account> FindAccount(const std::string& kind, const std::string& id) const;

    Objects ObjectsOf(const std::string& userId, const std::string& collection) const;
    /// In place of all that the collection holds.
    void SetObjects(const std::string& userId, const std::string& collection, Objects objects);

    void SendLetter(const std::string& userId, Letter letter);

private:
    class State;

    std::unique_ptr<State> _state;
    /// Last, so that its threads end first.
    Engine::LoopbackServer _wire;
};

} // namespace KorvaneServices
