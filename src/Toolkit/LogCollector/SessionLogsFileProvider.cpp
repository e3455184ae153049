#include "Toolkit/LogCollector/SessionLogsFileProvider.h"

#include "Toolkit/LogCollector/LogSessionService.h"

#include <strings.h>

namespace CustomLoggerCollector {

Engine::Task<std::vector<FileInfo>> SessionLogsFileProvider::GetFiles()
{
    const std::string current = _logSessionService.GetCurrentSessionFileName().value_or("");
    std::vector<FileInfo> files;
    try {
        for (const auto& path : LogSessionService::FindSessionFiles(_logSessionService.SessionLogsDir()))
            if (strcasecmp(path.filename().c_str(), current.c_str()) != 0)
                files.emplace_back(path);
    } catch (const std::filesystem::filesystem_error&) {
        files.clear();
    }
    co_return files;
}

} // namespace CustomLoggerCollector
