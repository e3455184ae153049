#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Container/Spawn.h"
#include "Game/Base/Target.h"

namespace Engine {
class SceneObject;
}

namespace Game {

class EntitySearchService;
class KeyUpgradePresenter;
class StagesControllerEntity;
class TooltipTrigger;

/// Something on the map that others must be able to find: a zone, a room, a station, a pile of money. For as long as it
/// lives, the `EntitySearchService` knows it by its type and id.
///
/// It is made by `Spawn<CellEntity>(config)`, while the scope of its mode is the innermost. The constructor only keeps
/// its arguments; `Build` makes views and children, and starts tasks.
class MapEntity : public BaseDisposable {
public:
    /// That of its record.
    const std::string& Id() const { return _id; }
    TargetType Type() const { return _type; }

    /// The two steps of `Spawn`. The first throws if the type and id are taken.
    void Register();
    virtual void Build() = 0;

    /// Throws for an entity without stages.
    virtual StagesControllerEntity& Stages() const;
    virtual bool HasStages() const { return false; }

    /// For the tutorial, which asks only the entities that have such things. The others throw.
    virtual std::vector<Ref<SceneObject>> AllViews() const;
    virtual Game::KeyUpgradePresenter& KeyUpgradePresenter() const;
    virtual TooltipTrigger& KeyUpgradeTooltipTrigger() const;

protected:
    MapEntity(TargetType type, std::string id);

    Inject<EntitySearchService> _entitySearch;

private:
    [[noreturn]] void ThrowNotImplemented(std::string_view what) const;

    TargetType _type;
    std::string _id;
    bool _registered = false;
};

} // namespace Game
