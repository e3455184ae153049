/*
 * Loads the fallback fonts of the current language and hangs them on the main fonts from the
 * configuration. `UpdateLanguageAsync` hands each entry to `Install`, which loads through
 * `LoadOrCache` and gives the list to `Fonts`. A face is shared between the maps here and those
 * lists, so it leaves memory once both have let go.
 */
#include "Game/Services/Texts/FontsSwitcherService.h"

#include "Engine/Canvas/Fonts.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ScopeExit.h"
#include "Lumeno/Lumeno.h"

namespace Game {

// Opening a font reads only its tables, which is not worth waiting a frame for.
Task<> FontsSwitcherService::UpdateLanguageAsync(CancellationToken)
{
    const Lumeno::LumenoLanguage language = Lumeno::getCurrentLanguage();
    // The language alone isn't enough: before the first update it has a default value that may
    // equal the real one.
    if (language == _currentLanguage && !_loadedFallbackAssets.empty())
        co_return;
    _currentLanguage = language;
    _loadedFallbackAssets.clear();

    for (const FontAssetSettings& settings : _config.Settings) {
        try {
            Install(settings);
        } catch (const std::exception& error) {
            Log::Warning("Some letters may be missing: {}", error.what());
        }
    }
}

void FontsSwitcherService::Install(const FontAssetSettings& settings)
{
    const auto& links = settings.GetSetting(_currentLanguage);
    if (!settings.MainAsset.IsValid() || links.empty())
        return;

    const std::shared_ptr<FontFace> main = LoadOrCache(_loadedMainAssets, settings.MainAsset);
    // Drops the old language's list before the new fonts are loaded, so that both needn't be in
    // memory together.
    Fonts::Current().SetFallbacks(*main, {});

    Fonts::Faces fallbacks;
    // Also runs when a load throws, so the fallbacks that came before the failing one are still
    // installed.
    const ScopeExit install([&] { Fonts::Current().SetFallbacks(*main, std::move(fallbacks)); });
    for (const AssetLink<FontFace>& link : links)
        if (link.IsValid())
            fallbacks.push_back(LoadOrCache(_loadedFallbackAssets, link));
}

// Not through the assets' cache, which would keep a font for good.
std::shared_ptr<FontFace> FontsSwitcherService::LoadOrCache(LoadedFonts& loaded, const AssetLink<FontFace>& link)
{
    return loaded.try_emplace(link.Path(), Fonts::Current().Load(link.Path())).first->second;
}

void FontsSwitcherService::OnDispose()
{
    _loadedFallbackAssets.clear();
    // The lists in `Fonts` hold the faces too, so they are emptied as well, unless `Fonts` is
    // already gone.
    if (Fonts* fonts = Fonts::CurrentOrNull())
        for (const auto& [path, main] : _loadedMainAssets)
            fonts->SetFallbacks(*main, {});
    _loadedMainAssets.clear();
}

} // namespace Game
