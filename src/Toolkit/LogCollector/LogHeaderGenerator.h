#pragma once

#include <string>
#include <vector>

namespace CustomLoggerCollector {

/// Adds a line to the head of every log file.
class ILogInfoProvider {
public:
    virtual ~ILogInfoProvider() = default;

    virtual std::string GetInfo() const = 0;
};

class LogHeaderGenerator {
public:
    /// The line that closes a header and a trailer.
    static inline const std::string Rule = std::string(50, '=') + "\n";

    /// The providers outlive it.
    explicit LogHeaderGenerator(std::vector<ILogInfoProvider*> providers = {}) : _providers(std::move(providers)) {}

    std::string GenerateLogHeader() const;

private:
    std::vector<ILogInfoProvider*> _providers;
};

} // namespace CustomLoggerCollector
