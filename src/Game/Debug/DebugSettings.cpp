#include "Game/Debug/DebugSettings.h"

#include <cstdlib>

namespace Game {

namespace {

std::string Variable(const char* name)
{
    const char* value = std::getenv(name);
    return value ? value : "";
}

} // namespace

DebugSettings DebugSettings::FromEnvironment()
{
    return {
        .slack = {.BotToken = Variable("WARDEN_SLACK_TOKEN"), .ChannelId = Variable("WARDEN_SLACK_CHANNEL")},
        .saveLibrary = Variable("WARDEN_SAVE_LIBRARY"),
    };
}

} // namespace Game
