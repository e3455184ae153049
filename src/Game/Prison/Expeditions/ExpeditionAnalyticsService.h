#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

class AnalyticsContextService;
class ExpeditionGlobalSaveService;
class ExpeditionSceneSaveService;
class GlobalSaveService;
class InventoryService;
struct LevelConfig;
struct LevelGroupContent;

/// Reports the course of an expedition.
class ExpeditionAnalyticsService final {
public:
    ExpeditionAnalyticsService(AnalyticsContextService& context, const InventoryService& inventory,
                               GlobalSaveService& saves, const ExpeditionGlobalSaveService& expeditions,
                               const ExpeditionSceneSaveService& sceneSave, const LevelConfig& level,
                               const LevelGroupContent& group)
        : _context(context),
          _inventory(inventory),
          _saves(saves),
          _expeditions(expeditions),
          _sceneSave(sceneSave),
          _level(level),
          _group(group)
    {
    }

    /// Not for an expedition that is resumed.
    void TrackExpeditionStart();
    void TrackExpeditionEnd(bool isDouble, float resourcesPercentage);
    void TrackExpeditionChest(const std::string& chestId);
    void TrackExpeditionDouble(const std::string& source);

private:
    AnalyticsContextService& _context;
    const InventoryService& _inventory;
    GlobalSaveService& _saves;
    const ExpeditionGlobalSaveService& _expeditions;
    const ExpeditionSceneSaveService& _sceneSave;
    const LevelConfig& _level;
    const LevelGroupContent& _group;
};

} // namespace Game
