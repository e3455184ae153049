#include "Game/Assembly/Migrators/OldKeys.h"

namespace Game {

std::optional<int> OldKeys::TakeInt(CustomPrefs& prefs, std::string_view key)
{
    if (!prefs.HasKey(key))
        return std::nullopt;
    // Only where a text stands does the fallback show through.
    const int value = prefs.GetInt(key, 0);
    if (value != prefs.GetInt(key, 1))
        return Take<int>(prefs, key);
    prefs.DeleteKey(key);
    return value;
}

} // namespace Game
