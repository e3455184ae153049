#include "KorvaneServices/WebSockets/WebSocketChannelAdapter.h"

#include "Engine/Core/EngineTest.h"

namespace KorvaneServices {
namespace {

using Message = Nakama::ApiChannelMessage;

class WebSocketChannelAdapterTest : public Engine::EngineTest, public Nakama::ISocket {
protected:
    const Engine::Subject<Message>& ReceivedChannelMessage() const override { return socket; }

    void Hear(const Engine::Subject<Message>& event, const char* name)
    {
        event.Subscribe(owner, [this, name](const Message&) { heard += name; });
    }

    template <class Update, class Describe>
    void Hear(const LazyEvent<Update>& event, Describe describe)
    {
        event.Subscribe(owner, [this, describe](const Update& update) {
            EXPECT_EQ(update.MessageId, "m");
            heard += describe(update);
        });
    }

    Engine::Subject<Message> socket;
    WebSocketChannelAdapter& adapter = owner.AddDisposable(NakamaWebSocketsExtensions::GetChannelAdapter(*this));
    std::string heard;
};

TEST_F(WebSocketChannelAdapterTest, EachCodeReachesOneEventWithItsContentRead)
{
    using fmt::format;
    Hear(adapter.ReceivedMessage, [](auto& m) { return "said " + *m.template GetDeserializedMessage<std::string>(); });
    Hear(adapter.ReceivedMessageUpdate, [](auto&) { return "edited"; });
    Hear(adapter.ReceivedMessageRemoval, "removed");
    Hear(adapter.ReceivedGroupUserJoined, "joined");
    Hear(adapter.ReceivedGroupUserAdded, "added");
    Hear(adapter.ReceivedGroupUserLeft, "left");
    Hear(adapter.ReceivedGroupUserKicked, "kicked");
    Hear(adapter.ReceivedGroupUserPromoted, "promoted");
    Hear(adapter.ReceivedGroupUserBanned, "banned");
    Hear(adapter.ReceivedGroupUserDemoted, "demoted");
    Hear(adapter.ReceivedUnknownChannelUpdate, "unknown");
    Hear(adapter.ReceivedGroupRatingUpdate,
         [](auto& m) { return format("rating {} {}", m.GroupRatingUpdate.Delta, m.GroupRatingUpdate.Rating); });
    Hear(adapter.ReceivedGroupExperienceUpdate, [](auto& m) {
        const auto& [level, experience, size] = m.GroupExperienceUpdate;
        return format("experience {} {} {}", level, experience, size);
    });
    Hear(adapter.ReceivedResourceGiveaway, [](const ResourceGiveawayMessage& m) {
        const ResourceGiveawayUpdate& update = m.ResourceGiveawayUpdate;
        return format("giveaway {} {} {}/{} {}", *update.Sender, *update.GetDeserializedReward<int>(), update.ItemCount,
                      update.MaxCount, *update.Winners->at(0).DisplayName);
    });
    Hear(adapter.ReceivedGroupUpdate, [](auto& m) { return "group " + *m.Group.Name; });
    Hear(adapter.ReceivedAccountUpdate, [](auto& m) { return "user " + *m.User.Username; });
    Hear(adapter.ReceivedUserMetadataUpdate, [](auto& m) { return *m.UpdateUserMetadataResult.ResultMetadataJson; });
    Hear(adapter.ReceivedUserOnlineStatusUpdate, [](auto& m) {
        return format("online {} {}", m.UserOnlineStatusUpdate.IsOnline, !!m.UserOnlineStatusUpdate.LastOnline);
    });
    Hear(adapter.ReceivedResourceRequestHelpUpdate, [](auto& m) {
        const auto& [group, user] = m.ResourceRequestHelpUpdate;
        return format("help {} {}", group, user);
    });

    const struct {
        int code;
        const char* heard;
        const char* content = "no JSON";
    } cases[] = {
        {0, "said hi", "\"hi\""},
        {1, "edited"},
        {2, "removed"},
        {3, "joined"},
        {4, "added"},
        {5, "left"},
        {6, "kicked"},
        {7, "promoted"},
        {8, "banned"},
        {9, "demoted"},
        {10, "unknown"},
        {11, "rating 5 120", R"({"delta":5,"rating":120})"},
        {12, "unknown"},
        {13, "experience 1 2 3", R"({"level":1,"exp":2,"max_size":3})"},
        {14, "giveaway s 7 1/5 W",
         R"({"sender":"s","reward":"7","itemCount":1,"maxCount":5,"winners":[{"id":"w","displayName":"W"}]})"},
        {15, "group G", R"({"name":"G"})"},
        {16, "user U", R"({"username":"U"})"},
        {17, "no JSON"},
        {18, "online true true", R"({"online":true,"last_online":"2030-01-01T00:00:00Z"})"},
        {19, "help 1 2", R"({"group_resource_request_help_times":1,"user_resource_request_help_times":2})"},
        {20, "unknown"},
        {-1, "unknown"},
    };
    for (const auto& [code, expected, content] : cases) {
        socket.Emit({.Code = code, .Content = content, .MessageId = "m"});
        EXPECT_EQ(std::exchange(heard, ""), expected) << code;
    }
}

TEST_F(WebSocketChannelAdapterTest, ContentIsReadOnlyForAListener)
{
    const Message broken{.Code = 11, .Content = "no JSON"};
    adapter.ChannelMessageHandler(broken);

    Engine::BaseDisposable listener;
    adapter.ReceivedGroupRatingUpdate.Subscribe(listener, [](const auto&) { FAIL(); });
    EXPECT_THROW(adapter.ChannelMessageHandler(broken), Engine::JsonError);

    listener.Dispose();
    adapter.ChannelMessageHandler(broken);
}

TEST_F(WebSocketChannelAdapterTest, AChatMessageIsOfTheTypeThatItWasFirstReadAs)
{
    const ChatMessage message({.Content = "7"});
    EXPECT_EQ(*message.GetDeserializedMessage<int>(), 7);
    EXPECT_EQ(message.GetDeserializedMessage<std::string>(), nullptr);
}

} // namespace
} // namespace KorvaneServices
