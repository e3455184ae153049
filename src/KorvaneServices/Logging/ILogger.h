#pragma once

#include <exception>
#include <string>

namespace KorvaneServices {

/// Where the client writes what it does. Secrets are masked before they get here.
class ILogger {
public:
    virtual ~ILogger() = default;

    virtual void LogDebug(const std::string& message) = 0;
    virtual void LogInfo(const std::string& message) = 0;
    virtual void LogWarning(const std::string& message) = 0;
    virtual void LogError(const std::string& message) = 0;
    virtual void LogException(const std::exception_ptr& exception) = 0;

    /// False spares the client the work of describing whole requests and answers.
    virtual bool IsListening() const { return true; }
};

} // namespace KorvaneServices
