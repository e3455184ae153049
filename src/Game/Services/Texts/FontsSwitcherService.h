#pragma once

#include "Engine/Core/Task.h"
#include "Game/Data/Sections/FontsSwitcherConfig.h"

#include <map>

namespace Game {

/// Gives each main font the fallbacks of the language in use, for the letters that it lacks. Only those are in memory.
class FontsSwitcherService final : public BaseDisposable {
public:
    explicit FontsSwitcherService(const FontsSwitcherConfig& config) : _config(config) {}

    /// It never fails: a font that can't be loaded is logged, and the rest of its entry is left out.
    Task<> UpdateLanguageAsync(CancellationToken token);

private:
    /// By path.
    using LoadedFonts = std::map<std::string, std::shared_ptr<FontFace>>;

    static std::shared_ptr<FontFace> LoadOrCache(LoadedFonts& loaded, const AssetLink<FontFace>& link);

    void OnDispose() override;
    void Install(const FontAssetSettings& settings);

    const FontsSwitcherConfig& _config;
    LoadedFonts _loadedMainAssets;
    LoadedFonts _loadedFallbackAssets;
    Lumeno::LumenoLanguage _currentLanguage{};
};

} // namespace Game
