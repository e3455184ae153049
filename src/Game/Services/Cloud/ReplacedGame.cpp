/*
 * Stores a whole game under a single key while another takes its place, and a second key marks the
 * newcomer as on trial. Bringing the old game back writes its texts over the current ones.
 */
#include "Game/Services/Cloud/ReplacedGame.h"

#include "Game/Services/Cloud/CloudSaveHelper.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Saves/DeviceKeys.h"

namespace Game {
namespace {

constexpr std::string_view AsideKey = "ReplacedGame";
constexpr std::string_view TrialKey = "LoadedGameOnTrial";

std::vector<std::string_view> KeysOfAGame()
{
    std::vector<std::string_view> keys(PrefsKeys::Keys.begin(), PrefsKeys::Keys.end());
    keys.insert(keys.end(), PrefsKeys::DeviceKeys.begin(), PrefsKeys::DeviceKeys.end());
    keys.push_back(PrefsKeys::APP_VERSION);
    return keys;
}

} // namespace

void ReplacedGame::KeepAside()
{
    SavedTexts texts;
    // Keys without a value are left out, which `BringBack` reads as keys to delete.
    for (const std::string_view key : KeysOfAGame())
        if (_prefs.HasKey(key))
            texts.emplace(key, _prefs.GetString(key));
    _prefs.SetObject(AsideKey, texts);
    _prefs.SetInt(TrialKey, 1);
}

bool ReplacedGame::IsOnTrial() const
{
    return _prefs.HasKey(TrialKey);
}

void ReplacedGame::EndTrial()
{
    _prefs.DeleteKey(TrialKey);
}

bool ReplacedGame::BringBack()
{
    // Ended before anything can fail, so a copy that can't be used is not tried again at the next
    // start.
    EndTrial();
    const auto texts = _prefs.GetObjectOrNull<SavedTexts>(AsideKey);
    if (!texts || !texts->contains(PrefsKeys::SESSION)) // every game has one
        return false;
    // Goes through all keys, not just the stored ones, so that nothing of the loaded game is left
    // among the old records.
    for (const std::string_view key : KeysOfAGame()) {
        if (const auto text = texts->find(key); text != texts->end())
            _prefs.SetString(key, text->second);
        else
            _prefs.DeleteKey(key);
    }
    return true;
}

} // namespace Game
