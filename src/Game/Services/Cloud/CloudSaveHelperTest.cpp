/*
 * Runs the storage calls of `CloudSaveHelper` against a `TestServer` with a logged-in player.
 * Counted requests and scripted replies show how paging and bad answers are handled.
 */
#include "Game/Services/Cloud/CloudSaveHelper.h"

#include "KorvaneServices/BackendTest.h"
#include "KorvaneServices/TestServer.h"

namespace Game {
namespace {

using KorvaneServices::TestServer;

class CloudSaveHelperTest : public KorvaneServices::BackendTest {
protected:
    auto List() { return Finish(CloudSaveHelper::ListStorageObjectsAsync(client, player, "saves", {})); }

    // The order of these three matters: the client needs the server's address, and the session
    // comes from the client.
    TestServer game;
    Nakama::Client& client = owner.AddDisposable(Make<Nakama::Client>(*ParseOrigin(game.Url()), TestServer::ServerKey));
    const Nakama::SessionPtr player = Finish(client.AuthenticateDeviceAsync("player"));
};

TEST_F(CloudSaveHelperTest, AListTakesAllPagesButNoneTwice)
{
    TestServer::Objects objects;
    for (int key = 0; key < 250; ++key)
        objects[fmt::format("save {}", key)] = "{}";
    game.SetObjects(player->UserId(), "saves", objects);

    EXPECT_EQ(List().size(), 250u);
    // Three requests for 250 saves: the list came in pages and was put together.
    EXPECT_EQ(game.Count(TestServer::Route::ListObjects), 3);

    // The third reply names the cursor of the first again, so following it would go round without
    // end.
    for (const char* cursor : {"a", "b", "a"})
        game.Wire().Script({.body = fmt::format(R"({{"cursor": "{}"}})", cursor)});
    EXPECT_THAT(ErrorOf([&] { List(); }), testing::HasSubstr("leads back"));
}

TEST_F(CloudSaveHelperTest, AReadThatGivesNoAnswerOrAKeyTwiceHasFailed)
{
    const auto read = [&] {
        return Finish(CloudSaveHelper::ReadStorageObjectsAsync(client, player, {"A"}, "saves", {}));
    };
    // An empty map is an answer: the server holds no such key. Only a missing value means failure.
    EXPECT_EQ(read(), SavedTexts());

    for (const char* body : {"", "null", R"({"objects": [{"key": "A", "value": "1"}, {"key": "A", "value": "2"}]})"}) {
        game.Wire().Script({.body = body});
        EXPECT_FALSE(read()) << body;
    }
}

} // namespace
} // namespace Game
