#pragma once

#include "Engine/Core/Subject.h"

#include <boost/describe/class.hpp>

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace Lumeno {

/// Events with an operation of their own are named after it: "screen", "level_started". Their numbers and texts stand
/// here in the order of that operation's arguments.
struct AnalyticsEvent {
    /// In Unix milliseconds.
    int64_t time = 0;
    std::string name;
    int64_t param1 = 0;
    int64_t param2 = 0;
    int64_t param3 = 0;
    int64_t param4 = 0;
    std::string extra1;
    std::string extra2;
    std::string tag;
    std::optional<std::string> context;
};
BOOST_DESCRIBE_STRUCT(AnalyticsEvent, (), (time, name, param1, param2, param3, param4, extra1, extra2, tag, context))

/// Writes analytics events to "analytics.jsonl", one a line, once a frame. A full file becomes
/// "analytics.previous.jsonl" and replaces the one before it.
class AnalyticsLog final : public Engine::BaseDisposable {
public:
    static constexpr size_t FullAtBytes = 1 << 20;

    explicit AnalyticsLog(const std::filesystem::path& folder);

    /// Stamps the time.
    void Add(AnalyticsEvent event);

    /// All that the two files hold, the oldest first, also from earlier runs; with a name, only those events.
    std::vector<AnalyticsEvent> Read(std::string_view name = "");

    Engine::Subject<AnalyticsEvent> OnEvent{*this};

private:
    void Flush();
    void OnDispose() override { Flush(); }

    std::filesystem::path _file;
    std::filesystem::path _previousFile;
    std::string _unwritten;
    bool _hasWarned = false;
};

} // namespace Lumeno
