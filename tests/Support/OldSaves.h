#pragma once

#include "Engine/Records/JsonValue.h"
#include "Game/Base/Prelude.h"

#include <array>

namespace Engine {
class Preferences;
}

namespace Game {

/// Between them, their saves hold every kind of key that a migrator reads.
inline constexpr std::array OldVersions = {"1.6.2", "1.8.0", "1.12.0", "1.15.0"};

/// A small save of one of those versions, by key. A number stands for an integer, all else for its JSON.
JsonValue OldSave(std::string_view version);

/// Replaces all that is saved.
void SaveOldVersion(Preferences& preferences, std::string_view version);

} // namespace Game
