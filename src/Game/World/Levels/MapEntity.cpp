#include "Game/World/Levels/MapEntity.h"

#include "Game/World/Levels/EntitySearchService.h"

#include <fmt/core.h>

namespace Game {

MapEntity::MapEntity(TargetType type, std::string id) : _type(type), _id(std::move(id))
{
    // As the first child, so that nobody finds an entity whose parts are already ending.
    AddCleanUp([this] {
        if (_registered)
            _entitySearch->Unregister(_type, _id);
    });
}

void MapEntity::Register()
{
    // Noted beforehand, for a listener of the search may end the entity inside the call.
    _registered = !_entitySearch->GetEntityOrNull(_type, _id);
    _entitySearch->Register(*this, _type, _id);
}

StagesControllerEntity& MapEntity::Stages() const
{
    ThrowNotImplemented("Stages");
}

std::vector<Ref<SceneObject>> MapEntity::AllViews() const
{
    ThrowNotImplemented("AllViews");
}

KeyUpgradePresenter& MapEntity::KeyUpgradePresenter() const
{
    ThrowNotImplemented("KeyUpgradePresenter");
}

TooltipTrigger& MapEntity::KeyUpgradeTooltipTrigger() const
{
    ThrowNotImplemented("KeyUpgradeTooltipTrigger");
}

void MapEntity::ThrowNotImplemented(std::string_view what) const
{
    throw std::logic_error(fmt::format("{} not implemented {}", _id, what));
}

} // namespace Game
