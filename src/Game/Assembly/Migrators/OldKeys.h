#pragma once

#include "Game/Services/Saves/CustomPrefs.h"

namespace Game::OldKeys {

/// From the wipe of 1.8.0 to 1.12.0: 1 while the player has not been told.
inline constexpr std::string_view ProgressWipe = "ShouldShowProgressWipePopup";

/// Reads a key and deletes it. What can't be read counts as missing, and is kept as `CustomPrefs` keeps such texts.
template <class T>
std::optional<T> Take(CustomPrefs& prefs, std::string_view key)
{
    std::optional<T> record = prefs.GetObjectOrNull<T>(key);
    prefs.DeleteKey(key);
    return record;
}

std::optional<int> TakeInt(CustomPrefs& prefs, std::string_view key);

} // namespace Game::OldKeys
