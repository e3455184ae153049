#pragma once

#include "Engine/Records/Dates.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/HalvexTools/ApplicationVersionCheckTool.h"

namespace Game {

/// Ties a save to its history. It travels with the save, to the cloud and back.
struct SessionMetaSave {
    /// When an upload was last tried. `EarliestTime` stands for never.
    OffsetTime CloudSaveRequest;
    /// Starts of the game, and restores from the cloud.
    int Sessions = 0;
    /// The version that the saves belong to. None and `EmptyVersion` both stand for unknown.
    std::optional<Version> ApplicationVersion = ApplicationVersionCheckTool::EmptyVersion;
};
BOOST_DESCRIBE_STRUCT(SessionMetaSave, (), (CloudSaveRequest, Sessions, ApplicationVersion))

} // namespace Game

template <>
struct Engine::StoredForm<HalvexTools::Version> {
    using Stored = std::string;
    static HalvexTools::Version Read(const std::string& text);
    static std::string Write(const HalvexTools::Version& version) { return version.ToString(); }
};
