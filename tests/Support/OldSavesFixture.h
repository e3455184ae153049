#pragma once

#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/InitializationQueue.h"
#include "Support/OldSaves.h"
#include "Support/TutorialFixture.h"

namespace Game {

/// The game right after an update.
class OldSavesFixture : public TutorialFixture {
public:
    using Texts = std::map<std::string, std::string>;

    void SaveAs(std::string_view version)
    {
        EditPreferences([&](Preferences& preferences) { SaveOldVersion(preferences, version); });
    }

    /// Starts the game, and gives all that is saved at the moment when the migration is through.
    Texts StartAndMigrate()
    {
        Start();
        std::optional<Texts> saved;
        const auto watch = Make<BaseDisposable>();
        Resolve<InitializationQueue>().OnStepDone().Subscribe(*watch, [&](const std::string& step) {
            if (step != "Migration")
                return;
            saved.emplace();
            for (const std::string& key : Preferences::Current().Keys())
                (*saved)[key] = Preferences::Current().GetString(key, "(an integer)");
        });
        RunUntil("the saves are migrated", [&] { return saved.has_value(); });
        return *saved;
    }
};

} // namespace Game
