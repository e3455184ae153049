#pragma once

#include "Toolkit/LogCollector/SlackConfig.h"

#include <string>

namespace Game {

/// What a team agrees on, and no build holds. A tool whose setting is empty says so, and sends nothing.
struct DebugSettings {
    CustomLoggerCollector::SlackConfig slack;
    /// The id of the account that lists the named saves. Who knows it can sign in there: it belongs in no log.
    std::string saveLibrary;

    /// WARDEN_SLACK_TOKEN, WARDEN_SLACK_CHANNEL and WARDEN_SAVE_LIBRARY.
    static DebugSettings FromEnvironment();
};

} // namespace Game
