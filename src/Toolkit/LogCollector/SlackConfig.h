#pragma once

#include <string>

namespace CustomLoggerCollector {

struct SlackConfig {
    /// A secret: it goes into the header "Authorization", and nowhere else.
    std::string BotToken;
    std::string ChannelId;
    /// The name of a method is added to it.
    std::string ApiUrl = "https://slack.com/api/";

    bool IsComplete() const { return !BotToken.empty() && !ChannelId.empty(); }
};

} // namespace CustomLoggerCollector
