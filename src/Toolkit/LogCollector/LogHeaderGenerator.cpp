#include "Toolkit/LogCollector/LogHeaderGenerator.h"

#include "Engine/Core/Application.h"
#include "Toolkit/LogCollector/LogEntry.h"

#include <fmt/core.h>

namespace CustomLoggerCollector {

std::string LogHeaderGenerator::GenerateLogHeader() const
{
    // The engine is built with the game, and has no version of its own.
    std::string header = fmt::format("=== Application Logs ===\n"
                                     "Date: {0}\n"
                                     "Platform: Linux\n"
                                     "App Version: {1}\n"
                                     "Engine Version: {1}\n",
                                     TimeForLog(), Engine::Application::Version());
    for (const ILogInfoProvider* provider : _providers)
        header += provider->GetInfo() + "\n";
    return header + Rule + "\n";
}

} // namespace CustomLoggerCollector
