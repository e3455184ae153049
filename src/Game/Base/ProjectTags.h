#pragma once

/// The names of what is marked in a level. A level's record holds the places themselves: see `LevelConfig`.
namespace Game::ProjectTags {

inline constexpr const char* PlayerStartPosition = "PlayerStartPosition";
inline constexpr const char* PlayerTutorialStartPosition = "PlayerTutorialStartPosition";
inline constexpr const char* PrisonerSpawnPoint = "PrisonerSpawnPoint";
inline constexpr const char* Missile = "Missile";
inline constexpr const char* ExitPoint = "ExitPoint";
inline constexpr const char* PrisonerExitPoint = "PrisonerExitPoint";

} // namespace Game::ProjectTags
