#pragma once

#include "KorvaneServices/Models/GroupModels.h"
#include "KorvaneServices/Nakama/ISocket.h"
#include "KorvaneServices/Requests/Resources.h"

// News that the server pushes through a channel. Each is the message as it came, and what its content says.

namespace KorvaneServices {

struct GroupRatingUpdate {
    int64_t Delta = 0;
    int64_t Rating = 0;
};
KVS_RECORD(GroupRatingUpdate, (Delta, "delta"), (Rating, "rating"))

struct GroupExperienceUpdate {
    int64_t Level = 0;
    int64_t Experience = 0;
    int64_t MaxGroupSize = 0;
};
KVS_RECORD(GroupExperienceUpdate, (Level, "level"), (Experience, "exp"), (MaxGroupSize, "max_size"))

using SocketGiveawayWinner = GiveawayWinner;

struct ResourceGiveawayUpdate {
    int64_t Code = 0;
    OptionalText Sender;
    OptionalText RewardJson;
    int64_t ItemCount = 0;
    int64_t MaxCount = 0;
    OptionalList<SocketGiveawayWinner> Winners;

    template <class T>
    std::shared_ptr<T> GetDeserializedReward(const Engine::ReadSettings& settings = {}) const
    {
        return _reward.Get<T>(RewardJson, settings);
    }

private:
    DeserializedOnce _reward;
};
KVS_RECORD(ResourceGiveawayUpdate, (Code, "code"), (Sender, "sender"), (RewardJson, "reward"), (ItemCount, "itemCount"),
           (MaxCount, "maxCount"), (Winners, "winners"))

struct UserOnlineStatusUpdate {
    bool IsOnline = false;
    std::optional<UtcTime> LastOnline;
};
KVS_RECORD(UserOnlineStatusUpdate, (IsOnline, "online"), (LastOnline, "last_online"))

struct ResourceRequestHelpUpdate {
    int64_t GroupResourceRequestHelpTimes = 0;
    int64_t UserResourceRequestHelpTimes = 0;
};
KVS_RECORD(ResourceRequestHelpUpdate, (GroupResourceRequestHelpTimes, "group_resource_request_help_times"),
           (UserResourceRequestHelpTimes, "user_resource_request_help_times"))

class ChatMessage : public Nakama::ApiChannelMessage {
public:
    explicit ChatMessage(const Nakama::ApiChannelMessage& message) : ChannelMessage(message) {}

    /// The first call decides: asking for another type later gives null.
    template <class T>
    std::shared_ptr<T> GetDeserializedMessage(const Engine::ReadSettings& settings = {}) const
    {
        return _message.MayBe<T>() ? _message.Get<T>(Content, settings) : nullptr;
    }

private:
    DeserializedOnce _message;
};

struct GroupRatingUpdateMessage : Nakama::ApiChannelMessage {
    KorvaneServices::GroupRatingUpdate GroupRatingUpdate;
};

struct GroupExperienceUpdateMessage : Nakama::ApiChannelMessage {
    KorvaneServices::GroupExperienceUpdate GroupExperienceUpdate;
};

struct ResourceGiveawayMessage : Nakama::ApiChannelMessage {
    KorvaneServices::ResourceGiveawayUpdate ResourceGiveawayUpdate;
};

struct GroupUpdateMessage : Nakama::ApiChannelMessage {
    GroupModel Group;
};

struct AccountUpdateMessage : Nakama::ApiChannelMessage {
    ApiUser User;
};

struct UserMetadataUpdateMessage : Nakama::ApiChannelMessage {
    MergeUserMetadataResult UpdateUserMetadataResult;
};

struct UserOnlineStatusUpdateMessage : Nakama::ApiChannelMessage {
    KorvaneServices::UserOnlineStatusUpdate UserOnlineStatusUpdate;
};

struct ResourceRequestHelpUpdateMessage : Nakama::ApiChannelMessage {
    KorvaneServices::ResourceRequestHelpUpdate ResourceRequestHelpUpdate;
};

} // namespace KorvaneServices
