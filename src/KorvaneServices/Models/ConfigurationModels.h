/*
 * Gives answers about the configuration, the server and channels the form of models. Their
 * constructors take an optional answer and pass it through `Required`, so that a missing one is
 * reported under its name and no half-filled model arises.
 */
#pragma once

#include "KorvaneServices/Models/Modelling.h"
#include "KorvaneServices/Requests/Channels.h"
#include "KorvaneServices/Requests/Configuration.h"

namespace KorvaneServices {

using GroupLevelRequirementModel = GroupLevelRequirement;

struct GroupLevelConfigModel {
    // Checks from the outside in: first the configuration, then the list inside it.
    explicit GroupLevelConfigModel(const std::optional<GroupLevelConfig>& config)
        : LevelRequirements(Required(Required(config, "config").LevelRequirements, "levels"))
    {
    }

    /// In the server's order.
    std::vector<GroupLevelRequirementModel> LevelRequirements;
};

struct ServerInfoModel : ServerInfo {
    explicit ServerInfoModel(const std::optional<ServerInfo>& info) : ServerInfo(Required(info, "info")) {}
};

struct ServiceHostModel : ServiceHost {
    explicit ServiceHostModel(const std::optional<ServiceHost>& host) : ServiceHost(Required(host, "host")) {}
};

struct BuildChannelResultModel : BuildChannelResult {
    explicit BuildChannelResultModel(const std::optional<BuildChannelResult>& result)
        : BuildChannelResult(Required(result, "result"))
    {
    }
};

} // namespace KorvaneServices
