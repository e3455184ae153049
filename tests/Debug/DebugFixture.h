#pragma once

#include "Cloud/CloudSaveFixture.h"
#include "Engine/Input/Input.h"
#include "Game/Debug/DebugSettings.h"

#include <set>

namespace Game {

/// `warden-debug`, with a game server and a library of named saves.
class DebugFixture : public CloudSaveFixture {
public:
    static constexpr const char* LibraryId = "the_library_of_the_testers";

    DebugFixture();

    /// From the next start on.
    void UseSettings(const DebugSettings& settings);

    // The keyboard. Each takes a frame.
    void PressKey(Key key);
    void Type(const std::string& text);

    bool IsConsoleOpen() const;
    void OpenConsole();
    void CloseConsole();
    /// Opens the console, scrolls to the option and taps it: "AddMoney", or "ResId/Next".
    void TapOption(const std::string& path);
    /// In place of what its field holds, and with Enter.
    void TypeOption(const std::string& name, const std::string& text);
    /// What its row shows.
    std::string ValueOf(const std::string& name);
    /// The line below the options.
    std::string Status() const { return TextOf("Column/Status/Text"); }

    /// Scrolls the list that holds it, if it is out of sight.
    void TapInList(SceneObject& row);

    /// All that a label below that object shows.
    std::vector<std::string> TextsOf(std::string_view pathEnd) const;

    /// What `TapOption` was given.
    std::set<std::string> tapped;

private:
    ExtraRegistrations _withoutTools = extras;
};

} // namespace Game
