#include "Game/Services/Saves/SceneSaveService.h"

#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"

namespace Game {
namespace {

size_t RequiredLength(const LevelConfig& level)
{
    int largestIndex = -1;
    for (const ZoneConfig& zone : level.Zones) {
        for (const DestructibleObjectConfig* object : zone.GetDestructibleObjectConfigs())
            largestIndex = std::max(largestIndex, object->BitIndex);
    }
    return largestIndex + 1;
}

} // namespace

SceneSaveService::SceneSaveService(const LevelConfig& level) : _requiredBitmaskLength(RequiredLength(level)) {}

void SceneSaveService::FixState()
{
    LoadSaves();
    FitMask();
}

void SceneSaveService::SetDestroyed(int bitIndex)
{
    SceneState().DestroyedObjectsMask.Set(bitIndex);
    MarkDirty();
}

void SceneSaveService::ClearSave()
{
    ResetSave();
    FitMask();
    Save();
}

// Never shorter: the save may come from a newer version with a larger level.
void SceneSaveService::FitMask()
{
    Bitmask& mask = SceneState().DestroyedObjectsMask;
    std::vector<bool> bits = mask.Bits();
    bits.resize(std::max(bits.size(), _requiredBitmaskLength));
    mask = Bitmask(std::move(bits));
}

} // namespace Game
