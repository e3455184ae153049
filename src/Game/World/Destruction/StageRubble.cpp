#include "Game/World/Destruction/StageRubble.h"

#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsSpawnService.h"

namespace Game {

void StageRubble::Spawn(const std::vector<DestructibleObjectConfig>& configs)
{
    for (const DestructibleObjectConfig& config : configs)
        _pieces.push_back(_spawner->CreateDestructibleObject(config));
}

DestructibleObjectEntity* StageRubble::FindOrNull(const std::string& id) const
{
    const auto found = std::ranges::find_if(_pieces, [&](const auto& piece) { return piece && piece->Id() == id; });
    return found == _pieces.end() ? nullptr : found->Get();
}

} // namespace Game
