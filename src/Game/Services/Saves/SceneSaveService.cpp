/*
 * Keeps the mask of destroyed objects at least as long as the level's largest bit index requires.
 * The required length is fixed at construction, and `FitMask` applies it to a loaded or freshly
 * reset state.
 */
#include "Game/Services/Saves/SceneSaveService.h"

#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"

namespace Game {
namespace {

size_t RequiredLength(const LevelConfig& level)
{
    // Without any objects this stays -1 and the length is 0; indices 9 and 0 give 10.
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
    FitMask();
}

void SceneSaveService::SetDestroyed(int bitIndex)
{
    EditSceneState().DestroyedObjectsMask.Set(bitIndex);
}

void SceneSaveService::ClearSave()
{
    ResetSave();
    FitMask();
}

// Never shorter: the save may come from a newer version with a larger level.
void SceneSaveService::FitMask()
{
    std::vector<bool> bits = SceneState().DestroyedObjectsMask.Bits();
    if (bits.size() >= _requiredBitmaskLength)
        return;
    bits.resize(_requiredBitmaskLength);
    // Filling in, not editing: the added bits are false, which alone is no reason to write.
    FillInSceneState().DestroyedObjectsMask = Bitmask(std::move(bits));
}

} // namespace Game
