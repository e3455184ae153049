#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Game {

struct LevelConfig;

namespace LevelGroups {
/// The prison.
inline constexpr const char* Main = "Main";
/// The expeditions.
inline constexpr const char* Dump = "Dump";
inline constexpr std::array All{Main, Dump};
} // namespace LevelGroups

struct LevelGroupContent {
    std::string Id;
    /// The asset labels that all of its levels need.
    std::vector<std::string> LoadLabels;
    std::vector<std::shared_ptr<const LevelConfig>> Levels;

    /// All that entering the level loads: the group's labels, then its own, each once.
    std::vector<std::string> CollectLabels(const LevelConfig& level) const;
};
BOOST_DESCRIBE_STRUCT(LevelGroupContent, (), (Id, LoadLabels, Levels))

struct LevelsContent {
    std::vector<LevelGroupContent> Groups;

    /// Throws for an id that is not listed.
    const LevelGroupContent& GetGroup(std::string_view id) const;

    const std::vector<std::shared_ptr<const LevelConfig>>& Levels() const { return GetGroup(LevelGroups::Main).Levels; }
    const std::vector<std::shared_ptr<const LevelConfig>>& Expeditions() const
    {
        return GetGroup(LevelGroups::Dump).Levels;
    }
};
BOOST_DESCRIBE_STRUCT(LevelsContent, (), (Groups))

} // namespace Game
