#include "Game/World/Destruction/PathBlockerConditions.h"

#include "Engine/Container/Inject.h"
#include "Game/Data/Map/PathBlockerConfig.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Gear/HammerService.h"

namespace Game {

namespace {

class PathBlockerConditionDestructibleObjects final : public IPathBlockerCondition {
public:
    explicit PathBlockerConditionDestructibleObjects(const PathBlockerConditionDestructibleObjectsConfig& config)
        : _config(config)
    {
        _tracker->OnDestroyed().Subscribe(*this, [this](const DestructibleObjectConfig&) { Check(); });
    }

    bool IsFulfilled() const override
    {
        return _tracker->IsWayCleared(_config.DestructibleObjectsIds, _config.IsOnlyOneObjectNeeded);
    }

private:
    const PathBlockerConditionDestructibleObjectsConfig& _config;
    Inject<DestructibleObjectsTrackerService> _tracker;
};

class PathBlockerConditionToolLevel final : public IPathBlockerCondition {
public:
    explicit PathBlockerConditionToolLevel(const PathBlockerConditionToolLevelConfig& config) : _config(config)
    {
        _hammer->OnHammerLevelUpdated().Subscribe(*this, [this] { Check(); });
    }

    bool IsFulfilled() const override { return _hammer->Level() >= _config.HammerLevel; }

private:
    const PathBlockerConditionToolLevelConfig& _config;
    Inject<HammerService> _hammer;
};

} // namespace

Owned<IPathBlockerCondition> PathBlockerConditionFactory::Create(const PathBlockerConditionConfig* config)
{
    if (const auto* objects = dynamic_cast<const PathBlockerConditionDestructibleObjectsConfig*>(config))
        return Make<PathBlockerConditionDestructibleObjects>(*objects);
    if (const auto* toolLevel = dynamic_cast<const PathBlockerConditionToolLevelConfig*>(config))
        return Make<PathBlockerConditionToolLevel>(*toolLevel);
    return {};
}

} // namespace Game
