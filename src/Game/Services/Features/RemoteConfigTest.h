#pragma once

#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Base/Prelude.h"
#include "Lumeno/Local/LocalRemoteConfig.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoApp.h"

#include <map>
#include <string>

namespace Game {

/// The base of tests that give the game remote texts.
class RemoteConfigTest : public EngineTest {
protected:
    using Texts = std::map<std::string, std::string>;

    RemoteConfigTest()
    {
        Start<DataFolder>(Folder());
        Start<Preferences>();
    }

    /// Starts the publisher's SDK anew, with these texts over the shipped remote configuration.
    void StartSdk(const Texts& texts)
    {
        _sdk.Reset();
        WriteFile(Folder() / Lumeno::LocalRemoteConfig::OverrideFile, R"({"game_settings": )" + ToJson(texts) + "}");
        _sdk = Make<Lumeno::LumenoApp>();
        RunUntil(Lumeno::isInitialized);
    }

private:
    Owned<Lumeno::LumenoApp> _sdk{owner};
};

} // namespace Game
