#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Game {

class BoosterPlaceEntity;
class DestructibleObjectsTrackerService;
class EntitySearchService;
class ExpeditionGasService;
class FlamethrowerBoosterService;
class MapEntity;
class PlayerService;
struct ToolsContent;

/// When the gas runs out, it brings out the nearest dynamic stand of the flamethrower's booster for a while. A stand
/// among thorns is of no use to an empty tank, and is passed over.
class FlamethrowerDynamicBoosterService final : public BaseDisposable, public ILevelStarter {
public:
    FlamethrowerDynamicBoosterService(const ToolsContent& content, EntitySearchService& entities,
                                      ExpeditionGasService& gas, PlayerService& player,
                                      FlamethrowerBoosterService& booster, DestructibleObjectsTrackerService& tracker)
        : _content(content), _entities(entities), _gas(gas), _player(player), _booster(booster), _tracker(tracker)
    {
    }

    void StartLevel() override;

private:
    struct Stand {
        Ref<BoosterPlaceEntity> place;
        /// The bits of what can burn around it.
        std::vector<int> thorns;
    };

    void TryAddEntity(const Ref<MapEntity>& entity);
    void HandleGasChanged();
    BoosterPlaceEntity* NearestFreeStandOrNull() const;
    void HideAllBut(const BoosterPlaceEntity* chosen);
    Task<> HideLater();

    const ToolsContent& _content;
    EntitySearchService& _entities;
    ExpeditionGasService& _gas;
    PlayerService& _player;
    FlamethrowerBoosterService& _booster;
    DestructibleObjectsTrackerService& _tracker;
    std::vector<Stand> _stands;
};

} // namespace Game
