#pragma once

#include "Game/Base/Prelude.h"

#include <memory>
#include <string>

namespace HalvexTools {
struct FeatureConfigDatabase;
}

namespace Game {

class ShaderWarmupConfig;
struct CurrencyContent;
struct DestructibleContent;
struct FontsSwitcherConfig;
struct LevelsContent;
struct PoolContent;
struct PrisonersEngineContent;
struct ProductionRoomContent;
struct SettingsPopupContent;
struct SystemResourcesContent;

/// The content that is part of the program and, unlike the sections, is there before the first scope. Each member is
/// the file of its name in content/provider.
struct ContentProvider {
    std::shared_ptr<const Game::PrisonersEngineContent> PrisonersEngineContent;
    std::shared_ptr<const Game::CurrencyContent> CurrencyContent;
    std::shared_ptr<const Game::SystemResourcesContent> SystemResourcesContent;
    std::shared_ptr<const Game::SettingsPopupContent> SettingsPopupContent;
    std::shared_ptr<const Game::LevelsContent> LevelsContent;
    std::shared_ptr<const Game::ProductionRoomContent> ProductionRoomContent;
    std::shared_ptr<const Game::DestructibleContent> DestructibleContent;
    std::shared_ptr<const HalvexTools::FeatureConfigDatabase> FeatureConfigDatabase;
    std::shared_ptr<const Game::PoolContent> PoolContent;
    std::shared_ptr<const Game::FontsSwitcherConfig> FontsSwitcherConfig;
    std::shared_ptr<const Game::ShaderWarmupConfig> ShaderWarmupConfig;

    /// Throws if a file is missing or broken.
    static std::shared_ptr<ContentProvider> Load();

    /// Where the downloadable content of this version lies. Empty if the build was not given a place for it.
    static std::string RemoteLoadPath();
};

} // namespace Game
