/*
 * Runs `Client` against a `TestServer` that the fixture holds, so a test can check both what a
 * call returns and what the server counted or recorded. The fixture sets the server's clock, signs
 * players in and turns a refusal into its status code. Clock, token lifetime and failures are set
 * on the server in mid-test, so the order of the steps matters. The retry waits are tested without
 * the fixture, since they need no server.
 */
#include "KorvaneServices/Nakama/Client.h"

#include "KorvaneServices/BackendTest.h"
#include "KorvaneServices/Extensions/NakamaMailExtensions.h"
#include "KorvaneServices/Nakama/ApiResponseException.h"
#include "KorvaneServices/Nakama/NakamaCall.h"
#include "KorvaneServices/TestServer.h"

namespace Nakama {
namespace {

using namespace std::chrono_literals;
using namespace testing;
using KorvaneServices::TestServer;
using Route = TestServer::Route;

// Copies each message, because the view may point to text that is gone once the call returns.
struct Warnings final : ILogger {
    void WarnFormat(std::string_view message) override { lines.emplace_back(message); }

    Texts lines;
};

class ClientTest : public KorvaneServices::BackendTest {
protected:
    ClientTest() { game.SetTime(Engine::Clock::UtcNow()); }

    SessionPtr SignIn(const std::string& id) { return Finish(client.AuthenticateDeviceAsync(id)); }

    // Gives 0 when the call succeeds, so a test can expect success by number too. An exception of
    // another kind passes through and fails the test.
    template <class T>
    int64_t RefusalOf(const Engine::Task<T>& call)
    {
        try {
            Finish(call);
        } catch (const ApiResponseException& refusal) {
            return refusal.StatusCode;
        }
        return 0;
    }

    TestServer game;
    // Must stay below `game`: members are initialised in order, and the address comes from
    // `game.Url()`.
    Client& client = owner.AddDisposable(Engine::Make<Client>(*Engine::ParseOrigin(game.Url()), TestServer::ServerKey));
};

TEST_F(ClientTest, EachWayOfSigningInLeadsBackToItsOwnAccount)
{
    const SignInOptions named{.Username = "warden", .Vars = {{{"cell", "A7"}}}};
    const SessionPtr first = Finish(client.AuthenticateDeviceAsync("id", named));
    EXPECT_TRUE(first->Created());
    EXPECT_EQ(first->Username(), "warden");
    EXPECT_EQ(first->ExpireTime() - first->CreateTime(), 3600);
    // The cast is unchecked and relies on the client handing out a `Session`.
    EXPECT_THAT(static_cast<Session&>(*first).Vars(), ElementsAre(Pair("cell", "A7")));

    EXPECT_FALSE(SignIn("id")->Created());
    // The one text "id" names a different account for each way of signing in, so the server looks
    // it up by way and id together.
    EXPECT_EQ(SignIn("id")->UserId(), game.UserIdOf("device", "id"));
    EXPECT_EQ(Finish(client.AuthenticateCustomAsync("id"))->UserId(), game.UserIdOf("custom", "id"));
    EXPECT_EQ(Finish(client.AuthenticateGoogleAsync("id"))->UserId(), game.UserIdOf("google", "id"));
    EXPECT_EQ(Finish(client.AuthenticateGameCenterAsync({.PlayerId = "id"}))->UserId(),
              game.UserIdOf("gamecenter", "id"));
    EXPECT_EQ(RefusalOf(client.AuthenticateDeviceAsync("other", {.Create = false})), 404);

    game.Fail(Route::SignIn, {.body = ""});
    EXPECT_ANY_THROW(SignIn("id"));
}

TEST_F(ClientTest, APlayerSeesOnlyHisOwnObjectsUntilHeDeletesThemOrHimself)
{
    // The ë, the escaped quotes and the inner spaces would show if the value were re-encoded or
    // reformatted between write and read.
    const std::string text = "{ \"Name\": \"Zo\u00eb \\\"Z\\\"\" }";
    const SessionPtr player = SignIn("player");
    const std::vector<StorageObjectId> ids = {{"saves", "A"}, {"saves", "B"}, {"saves", "missing"}};
    const auto read = [&](const SessionPtr& as) { return Finish(client.ReadStorageObjectsAsync(as, ids)).Objects; };

    EXPECT_THAT(Finish(client.WriteStorageObjectsAsync(player, {{"saves", "A", text}, {"saves", "B", "2"}})).Acks,
                SizeIs(2));
    // The write named no permissions, so these are the defaults. The check looks at the last
    // request and must follow the write directly.
    EXPECT_THAT(game.Wire().Requests().back().body, HasSubstr(R"("permission_read":1,"permission_write":1)"));
    // The empty key gets the whole batch refused: the later read still finds the first text under
    // A, not "3".
    EXPECT_EQ(RefusalOf(client.WriteStorageObjectsAsync(player, {{"saves", "A", "3"}, {"saves", "", "4"}})), 400);
    EXPECT_THAT(read(SignIn("stranger")), IsEmpty());

    Finish(client.DeleteStorageObjectsAsync(player, {{"saves", "B"}}));
    EXPECT_THAT(read(player), ElementsAre(Field(&ApiStorageObject::Value, text)));

    Finish(client.DeleteAccountAsync(player));
    EXPECT_THAT(read(SignIn("player")), IsEmpty());
}

TEST_F(ClientTest, ASessionIsRefreshedInPlaceAndOnlyWhenAskedOrRenamed)
{
    const auto warnings = std::make_shared<Warnings>();
    client.Logger = warnings;
    // Short enough to cause the warning below, and to be outlived by the jump of 61 s.
    game.SetTokenLifetime(60s);
    const SessionPtr player = SignIn("player");

    // Sending the current name is no change of name, so no refresh follows.
    Finish(client.UpdateAccountAsync(player, {.Username = player->Username(), .DisplayName = "Desk"}));
    EXPECT_EQ(game.Count(Route::Refresh), 0);
    Finish(client.UpdateAccountAsync(player, {.Username = "renamed"}));
    EXPECT_EQ(player->Username(), "renamed");
    EXPECT_THAT(warnings->lines, ElementsAre(StartsWith("Session lifetime too short")));

    game.SetTime(Engine::Clock::UtcNow() + 61s);
    EXPECT_EQ(RefusalOf(client.ReadStorageObjectsAsync(player, {})), 401);
    // Compares pointers: the refreshed session is the same object. It also shows that a refresh
    // still works after the session has expired.
    EXPECT_EQ(Finish(client.SessionRefreshAsync(player)), player);
    EXPECT_EQ(RefusalOf(client.ReadStorageObjectsAsync(player, {})), 0);

    Finish(client.SessionLogoutAsync(player));
    EXPECT_EQ(RefusalOf(client.ReadStorageObjectsAsync(player, {})), 401);
    EXPECT_EQ(RefusalOf(client.SessionRefreshAsync(player)), 401);
}

TEST_F(ClientTest, ACallIsSentOnceUnlessItBringsItsOwnRetries)
{
    game.Fail(Route::SignIn);
    EXPECT_EQ(RefusalOf(client.AuthenticateDeviceAsync("id")), 500);
    EXPECT_EQ(game.Count(Route::SignIn), 1);

    std::vector<int> limits;
    // The 4 counts the first sending too: four requests with three waits between them. The
    // listener sees the limit of each wait, which doubles from 500 to 1000 to 2000.
    const RetryConfiguration retries{500, 4,
                                     [&](int, const Retry& retry) { limits.push_back(retry.ExponentialBackoff); }};
    EXPECT_THROW(Finish(client.AuthenticateDeviceAsync("id", {}, retries)), KorvaneServices::RetryExceededException);
    EXPECT_EQ(game.Count(Route::SignIn), 1 + 4);
    EXPECT_THAT(limits, ElementsAre(500, 1000, 2000));

    run.Reset();
    EXPECT_THROW(SignIn("id"), std::logic_error);
}

TEST(NakamaRetrySettingsTest, WaitsFollowTheirKeyAndNeverOverflow)
{
    const auto waitsFor = [](const char* key) {
        KorvaneServices::NakamaRetrySettings settings(RetryHistory(key, {500, 100}, {}));
        std::vector<int> waits(99);
        std::ranges::generate(waits, [&] { return settings.GetNextRetryInterval(); });
        return waits;
    };
    const std::vector<int> waits = waitsFor("token");
    // The key decides the series: the same key repeats it, another key gives another one.
    EXPECT_EQ(waits, waitsFor("token"));
    EXPECT_NE(waits, waitsFor("null"));
    // The third wait has the limit 500 * 2 * 2 = 2000.
    EXPECT_LE(waits[2], 2000);
    // Doubling 500 forty times would far exceed an `int`. Waits above 1000 show that the limit
    // neither wraps round nor drops to nothing.
    EXPECT_THAT(std::vector(waits.begin() + 40, waits.end()), Each(Gt(1000)));
}

TEST_F(ClientTest, LettersAreSnapshotsWhoseHashTellsOfAChange)
{
    using namespace NakamaMailExtensions;
    const SessionPtr player = SignIn("player");
    game.SendLetter(player->UserId(), {.Id = "gift", .Attachment = "[3, 4]"});
    game.SendLetter(player->UserId(), {.Id = "news"});
    const auto fetch = [&] { return Finish(FetchLettersAsync(client, player, 1, {})); };

    const auto before = fetch();
    EXPECT_EQ(fetch().Hash, before.Hash);
    EXPECT_THAT(*before.Letters.at(0).GetDeserializedAttachment<std::vector<int>>(), ElementsAre(3, 4));
    EXPECT_ANY_THROW(before.Letters.at(1).GetDeserializedAttachment<std::vector<int>>());
    EXPECT_EQ(before.Letters.at(0).TrackingPayload(), "");

    // The claim takes effect though its answer is lost: the call throws, yet the next fetch shows
    // the letter as claimed. An exception is thus no proof that nothing was claimed.
    game.LoseAnswers(Route::ClaimLetters);
    EXPECT_ANY_THROW(Finish(ClaimLetterAsync(client, player, "gift")));
    Finish(DeleteLetterAsync(client, player, "news"));
    const auto after = fetch();
    EXPECT_NE(after.Hash, before.Hash);
    ASSERT_THAT(after.Letters, SizeIs(1));
    EXPECT_TRUE(after.Letters[0].Claimed && !after.Letters[0].Read);
}

} // namespace
} // namespace Nakama
