#include "Game/World/Destruction/SpawnRubble.h"

#include "Game/Data/Map/PathBlockerConfig.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsSpawnService.h"
#include "Game/World/Destruction/PathBlockerEntity.h"

namespace Game {

void SpawnPathBlockers(BaseDisposable& owner, const std::vector<PathBlockerConfig>& configs)
{
    for (const PathBlockerConfig& config : configs)
        owner.AddDisposable(Make<PathBlockerEntity>(config)).Build();
}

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
