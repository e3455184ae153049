#pragma once

#include "Engine/Net/LoopbackServer.h"
#include "Toolkit/LogCollector/SlackConfig.h"

#include <map>

namespace CustomLoggerCollector {

/// A chat service on this machine that accepts every upload with the right token.
class FakeSlack {
public:
    static constexpr const char* Token = "token-of-the-test-bot";

    struct File {
        std::string title;
        std::string content;
    };

    FakeSlack();

    SlackConfig Config() const { return {.BotToken = Token, .ChannelId = "C123", .ApiUrl = wire.Url("/api/")}; }

    /// These two are of the last post. Empty if there was none.
    std::vector<File> Files() const;
    std::string Comment() const;

    /// The contents by name, as another program than ours reads them.
    static std::map<std::string, std::string> Unzip(std::string_view archive);

    /// Scripted answers go before its own.
    Engine::LoopbackServer wire;
};

} // namespace CustomLoggerCollector
