/*
 * Makes sessions from tokens with chosen claims and checks what is read from them, when they count
 * as expired, and that a refused token leaves no trace.
 */
#include "KorvaneServices/Common/Session.h"

#include "KorvaneServices/BackendTest.h"

namespace KorvaneServices {
namespace {

using namespace std::chrono_literals;
using namespace testing;
using KVSConstants::Epoch;

class SessionTest : public Engine::EngineTest {};

TEST_F(SessionTest, TellsWhatItsTokensSay)
{
    // In Base64 this user name yields the values 62 and 63, the two that the URL-safe alphabet
    // writes differently. The numbers 7 and 2 must come out as texts.
    Session session(TokenWith(R"({"exp":86400,"usn":"~~~?a?~?","uid":7,"vrs":{"a":"1","b":2}})"), "", true);
    EXPECT_EQ(session.Username(), "~~~?a?~?");
    EXPECT_EQ(session.UserId(), "7");
    EXPECT_EQ(session.CreateTime(), Engine::Clock::UtcNow());
    // 86400 seconds are 24 hours. The comparison is strict, so the session still holds at that
    // very moment and is over a microsecond later.
    EXPECT_FALSE(session.WillExpire(Epoch + 24h));
    EXPECT_TRUE(session.WillExpire(Epoch + 24h + 1us));
    EXPECT_TRUE(session.HasExpired());
    EXPECT_EQ(session.RefreshExpireTime(), Epoch);

    const std::string renewed = TokenWith(R"({"exp":4000000000,"usn":"n","uid":"u","vrs":{"b":"3"}})");
    session.Refresh(renewed, TokenWith(R"({"exp":4000000001})"));
    // A renewal without a refresh token empties the token but keeps the expiry 4000000001 of the
    // renewal before.
    session.Refresh(renewed, "");
    EXPECT_FALSE(session.HasExpired());
    EXPECT_FALSE(session.HasRefreshExpired());
    EXPECT_EQ(session.RefreshToken(), "");
    EXPECT_EQ(session.Vars(), (TextMap{{"a", "1"}, {"b", "3"}}));
}

TEST_F(SessionTest, ATokenThatCannotBeReadIsRefusedAndChangesNothing)
{
    const std::string good = TokenWith(R"({"exp":1,"usn":"n","uid":"u"})");
    Session session(good, "", false);
    // The cases fail at successive steps, from splitting the token to its last claim. "[]" is good
    // JSON, but has no "exp".
    const std::pair<std::string, const char*> cases[] = {
        {"no-dot", "no payload"},
        {"a.!!!.c", "no JSON in Base64"},
        {TokenWith("{"), "no JSON in Base64"},
        {TokenWith("[]"), "\"exp\""},
        {TokenWith(R"({"exp":1e30,"usn":"n","uid":"u"})"), "no time"},
        {TokenWith(R"({"exp":2,"uid":"u"})"), "\"usn\""},
        {TokenWith(R"({"exp":2,"usn":"n"})"), "\"uid\""},
    };
    for (const auto& [token, error] : cases)
        EXPECT_THAT([&] { session.Refresh(token, ""); }, ThrowsMessage<KVSException>(HasSubstr(error)));
    // Here only the second token is bad, so the first must not have been taken over yet.
    EXPECT_THROW(session.Refresh(good, "bad"), KVSException);
    // The last two cases carry a readable "exp" of 2 and fail later, so a session changed in place
    // would now show 2.
    EXPECT_EQ(session.ExpireTime(), Epoch + 1s);
    EXPECT_EQ(session.RefreshToken(), "");
}

} // namespace
} // namespace KorvaneServices
