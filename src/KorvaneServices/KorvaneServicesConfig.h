#pragma once

#include <functional>
#include <memory>
#include <string>

namespace KorvaneServices {

class ILogger;

struct KorvaneServicesConfig {
    /// Required.
    std::string AppKey;
    /// Empty for the program's own.
    std::string AppVersion;
    /// Empty for the one that the engine knows.
    std::string DeviceId;
    /// The advertising identifier. Empty, or all zeros, for none.
    std::string Idfa;
    std::function<int()> GetLevel;
    std::function<int()> GetPlayingTime;
    /// Null for none. See Logging/Loggers.h.
    std::shared_ptr<ILogger> Logger;
};

} // namespace KorvaneServices
