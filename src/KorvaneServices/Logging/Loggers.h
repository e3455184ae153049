#pragma once

#include "KorvaneServices/Logging/ILogger.h"

#include <memory>

namespace KorvaneServices {

/// Writes everything to the engine's log.
class DebugEngineLogger final : public ILogger {
public:
    void LogDebug(const std::string& message) override;
    void LogInfo(const std::string& message) override;
    void LogWarning(const std::string& message) override;
    void LogError(const std::string& message) override;
    void LogException(const std::exception_ptr& exception) override;
};

class NullLogger final : public ILogger {
public:
    void LogDebug(const std::string&) override {}
    void LogInfo(const std::string&) override {}
    void LogWarning(const std::string&) override {}
    void LogError(const std::string&) override {}
    void LogException(const std::exception_ptr&) override {}
    bool IsListening() const override { return false; }
};

/// Puts the name of one part of the client before its lines.
class ServiceLogger final : public ILogger {
public:
    ServiceLogger(std::shared_ptr<ILogger> internalLogger, const std::string& serviceName);

    void LogDebug(const std::string& message) override { _internalLogger->LogDebug(_prefix + message); }
    void LogInfo(const std::string& message) override { _internalLogger->LogInfo(_prefix + message); }
    void LogWarning(const std::string& message) override { _internalLogger->LogWarning(_prefix + message); }
    void LogError(const std::string& message) override { _internalLogger->LogError(_prefix + message); }
    void LogException(const std::exception_ptr& exception) override { _internalLogger->LogException(exception); }
    bool IsListening() const override { return _internalLogger->IsListening(); }

private:
    std::shared_ptr<ILogger> _internalLogger;
    std::string _prefix;
};

namespace LoggerFactory {

/// Over the application's logger of this moment: one that is made before `Initialize` writes nowhere, for good.
ServiceLogger GetServiceLogger(const std::string& serviceName);

} // namespace LoggerFactory

} // namespace KorvaneServices
