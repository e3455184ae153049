#pragma once

#include "Game/Prison/Workers/Crews/IGroupWorkerEnvironment.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Game {

/// The root of a crew's stand. Somewhere below it lies a `PlayerTriggerable` with a box.
class GroupWorkersStandView final : public DisposableComponent {
public:
    const CrewPositions& WorkersPositions() const { return _workersPositions; }
    SceneObject& HireTooltipRoot() const { return *_hireTooltipRoot; }

private:
    CrewPositions _workersPositions;
    Ref<SceneObject> _hireTooltipRoot;
    BOOST_DESCRIBE_CLASS(GroupWorkersStandView, (DisposableComponent), (), (), (_workersPositions, _hireTooltipRoot))
};

} // namespace Game
