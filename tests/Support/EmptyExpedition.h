/*
 * Replaces the levels for a test by a copy whose main group is kept and whose dump group holds a
 * single bare level.
 */
#pragma once

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/LevelsContent.h"

namespace Game {

/// For `extras.game`: replaces the expeditions by one empty level, "Meadow".
inline void RegisterEmptyExpedition(ContainerBuilder& builder)
{
    // Taken from the parent container and copied, so the parent's own content stays as it was.
    const auto levels = std::make_shared<LevelsContent>(builder.Parent()->Resolve<LevelsContent>());
    const auto meadow = std::make_shared<const LevelConfig>(LevelConfig{.Id = "Meadow", .ExitPosition = {0, 0, -50}});
    levels->Groups = {levels->GetGroup(LevelGroups::Main), {.Id = LevelGroups::Dump, .Levels = {meadow, meadow}}};
    builder.Instance(levels);
}

} // namespace Game
