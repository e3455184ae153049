#include "Game/World/Destruction/PathBlockerEntity.h"

#include "Engine/Navigation/NavPatch.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/PathBlockerConfig.h"
#include "Game/ResourceMap/Shared_Templates/PathBlocker.h"
#include "Game/World/Destruction/PathBlockerConditions.h"

namespace Game {

void PathBlockerView::BuildView(const PathBlockerConfig& config)
{
    Object().DestroyChildren();
    for (const auto& [bounds, rotation] : config.Obstacles)
        Instantiate<NavObstacle>(*this, _obstacleTemplate, Pose{bounds.center, rotation}, &Object())
            ->SetSize(bounds.size);
}

void PathBlockerEntity::Build()
{
    _condition = PathBlockerConditionFactory::Create(_config.Condition.get());
    if (!_condition) {
        throw std::runtime_error(
            fmt::format("The path blocker at ({}, {}) has no condition.", _config.Position.x, _config.Position.z));
    }
    if (_condition->IsFulfilled()) {
        Dispose();
        return;
    }
    const Pose pose{_config.Position, _config.Rotation};
    Instantiate<PathBlockerView>(*this, ResourceMap::Shared_Templates::PathBlocker, pose)->BuildView(_config);
    _condition->OnConditionFulfilled().Subscribe(*this, [this] { Dispose(); });
}

} // namespace Game
