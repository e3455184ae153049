#pragma once

#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsSpawnService.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/StepsFixture.h"

#include <deque>

namespace Game {

/// Plays with the rubble of the prison, or with pieces of its own.
class RubbleFixture : public StepsFixture {
public:
    /// Beside the level, where nothing else stands.
    const Vector3 OpenGround{500, 0, 0};

    /// Its id is "Piece1" and so on.
    Ref<DestructibleObjectEntity> Put(const std::string& kind, Vector3 position, std::vector<int> after = {})
    {
        DestructibleObjectConfig& config = _configs.emplace_back();
        config.ID = "Piece" + std::to_string(_configs.size());
        config.OriginalObjectID = kind;
        config.TemplateLink = AssetLink<Template>("templates/Shared/DestructibleObjects/" + kind + ".json");
        config.Position = position;
        config.BitIndex = FirstOwnBit + static_cast<int>(_configs.size());
        config.ObjectsDestroyedConditionInfo = std::move(after);
        return Resolve<DestructibleObjectsSpawnService>().CreateDestructibleObject(config);
    }

    DestructibleObjectEntity* PieceOrNull(const std::string& id) const
    {
        return Resolve<EntitySearchService>().GetEntityOrNull<DestructibleObjectEntity>(TargetType::DestructibleObject,
                                                                                        id);
    }

    void SetHammer(int level) { Resolve<HammerService>().UpgradeHammerToLevel(level); }

private:
    /// The mask has only the level's bits. From here on they are those of far places, which these tests leave alone.
    static constexpr int FirstOwnBit = 60;

    std::deque<DestructibleObjectConfig> _configs;
};

} // namespace Game
