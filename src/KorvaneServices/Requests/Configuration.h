#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"

// What is the same for all players: configurations, and facts about the server.

namespace KorvaneServices {

struct GroupLevelRequirement {
    int64_t Level = 0;
    int64_t Experience = 0;
    int64_t MaxGroupSize = 0;
};
KVS_RECORD(GroupLevelRequirement, (Level, "level"), (Experience, "exp"), (MaxGroupSize, "max_size"))

struct GroupLevelConfig {
    OptionalList<GroupLevelRequirement> LevelRequirements;
};
KVS_RECORD(GroupLevelConfig, (LevelRequirements, "levels"))

struct ServerInfo {
    /// Of the server's runtime.
    OptionalText GoVersion;
};
KVS_RECORD(ServerInfo, (GoVersion, "go"))

struct ServiceHost {
    OptionalText Scheme;
    OptionalText Host;
    int Port = 0;
    OptionalText Region;
};
KVS_RECORD(ServiceHost, (Scheme, "scheme"), (Host, "host"), (Port, "port"), (Region, "region"))

struct GetGroupLevelConfigResponse : TypedResponse<GroupLevelConfig> {};

struct GetServerInfoResponse : TypedResponse<ServerInfo> {};

struct GetServiceHostResponse : TypedResponse<ServiceHost> {};

template <class T = std::string>
struct GetCustomGameConfigResponse : TypedResponse<T> {
    const auto& Config() const { return this->Result; }
    const std::string& Json() const { return this->Content; }
};

/// Gives the configuration as a `T`, or else as the text that came.
template <class T = std::string>
struct GetCustomGameConfigRequest : Request<GetCustomGameConfigResponse<T>> {
    static constexpr Route route = Get("api/{AppKey}/v1/game_custom_configs/{ID}").Needs("ID");
    std::string ID;

    BOOST_DESCRIBE_CLASS(GetCustomGameConfigRequest, (), (ID), (), ())
};

struct GetGroupLevelConfigRequest : SessionRequest<GetGroupLevelConfigResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/static/group/levels");
};

struct GetServerInfoRequest : Request<GetServerInfoResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/version");
};

struct GetServiceHostRequest : SessionRequest<GetServiceHostResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/{ServiceName}/host");
    std::string ServiceName;
    std::optional<int> BattlerNum;

    void ValidateRequest() const
    {
        if (ServiceName.empty())
            throw ArgumentNullException("ServiceName", "ServiceName cannot be null or empty.");
    }
};
KVS_RECORD(GetServiceHostRequest, (ServiceName, "ServiceName"), (BattlerNum, "battler_num"))

} // namespace KorvaneServices
