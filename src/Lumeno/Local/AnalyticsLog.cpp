/*
 * Collects events in memory as lines of JSON and appends them to the file at the frame loop's
 * Commit point, before a read and on disposal. Subscribers of OnEvent hear of an event at once,
 * before it is written.
 */
#include "Lumeno/Local/AnalyticsLog.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

#include <fstream>

namespace Lumeno {

using namespace Engine;

AnalyticsLog::AnalyticsLog(const std::filesystem::path& folder)
    : _file(folder / "analytics.jsonl"), _previousFile(folder / "analytics.previous.jsonl")
{
    FrameLoop::At(FramePoint::Commit).Subscribe(*this, [this] { Flush(); });

    // A run that was killed may have left half a line, which must not swallow the first of this one.
    std::ifstream old(_file, std::ios::binary);
    // In a missing or empty file the seek fails, so nothing is added.
    if (old.seekg(-1, std::ios::end) && old.get() != '\n')
        _unwritten += '\n';
}

void AnalyticsLog::Add(AnalyticsEvent event)
{
    event.time = std::chrono::floor<std::chrono::milliseconds>(Clock::UtcNow()).time_since_epoch().count();
    _unwritten += ToJson(event, {.omitNulls = true}) + '\n';
    OnEvent.Emit(event);
}

std::vector<AnalyticsEvent> AnalyticsLog::Read(std::string_view name)
{
    Flush();
    std::vector<AnalyticsEvent> events;
    // The previous file goes first, which keeps the events in the order they were added.
    for (const auto& file : {_previousFile, _file}) {
        std::ifstream lines(file);
        for (std::string line; std::getline(lines, line);) {
            try {
                if (auto event = FromJson<AnalyticsEvent>(line, file.native()); name.empty() || event.name == name)
                    events.push_back(std::move(event));
            } catch (const JsonError& error) {
                Log::Warning("An analytics event is skipped: {}", error.what());
            }
        }
    }
    return events;
}

void AnalyticsLog::Flush()
{
    if (_unwritten.empty())
        return;

    // The size is checked before the write, so a file can pass FullAtBytes by its last batch. A
    // missing file gives an error here and is not renamed.
    std::error_code error;
    if (const auto size = std::filesystem::file_size(_file, error); !error && size >= FullAtBytes)
        std::filesystem::rename(_file, _previousFile, error);

    // Events that can't be written are dropped: they must not cost the game its memory.
    std::ofstream file(_file, std::ios::binary | std::ios::app);
    file << std::exchange(_unwritten, {}) << std::flush;
    // The flag is set only by a failed write, so the warning comes once per log, not once a frame.
    if (!file && !std::exchange(_hasWarned, true))
        Log::Warning("Can't write '{}'. Analytics events are lost.", _file.native());
}

} // namespace Lumeno
