#pragma once

#include "Game/Base/Prelude.h"
#include "Lumeno/LumenoLanguage.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <vector>

namespace Engine {
class FontFace;
}

namespace Game {

struct LanguageSetting {
    Lumeno::LumenoLanguage Language = Lumeno::LumenoLanguage::Unknown;
    std::vector<AssetLink<FontFace>> FontAssets;
};
BOOST_DESCRIBE_STRUCT(LanguageSetting, (), (Language, FontAssets))

/// Where one font looks for the letters that it lacks.
struct FontAssetSettings {
    AssetLink<FontFace> MainAsset;
    /// For languages without a setting of their own.
    std::vector<AssetLink<FontFace>> DefaultAssets;
    std::vector<LanguageSetting> LanguageSettings;

    /// Of two settings for one language, the first counts.
    const std::vector<AssetLink<FontFace>>& GetSetting(Lumeno::LumenoLanguage language) const
    {
        for (const LanguageSetting& setting : LanguageSettings)
            if (setting.Language == language)
                return setting.FontAssets;
        return DefaultAssets;
    }
};
BOOST_DESCRIBE_STRUCT(FontAssetSettings, (), (MainAsset, DefaultAssets, LanguageSettings))

struct FontsSwitcherConfig {
    /// For an editor that runs the game. The desktop is a device like any other, and always switches.
    bool EnableInEditor = false;
    std::vector<FontAssetSettings> Settings;
};
BOOST_DESCRIBE_STRUCT(FontsSwitcherConfig, (), (EnableInEditor, Settings))

} // namespace Game
