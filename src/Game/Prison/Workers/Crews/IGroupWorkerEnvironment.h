#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

/// One spot for each level of a crew, or none at all.
using CrewPositions = std::vector<Ref<SceneObject>>;

/// Where one crew is on this level, and which body its workers have. Each crew registers one with the mode.
class IGroupWorkerEnvironment {
public:
    virtual ~IGroupWorkerEnvironment() = default;

    virtual std::string_view GroupType() const = 0;
    /// Where those wait who are not bought yet. None if the level has no stand.
    virtual CrewPositions GetStandPositions() const = 0;
    /// Where the bought ones begin and rest. They may be the very objects of the stand.
    virtual CrewPositions GetPurchasedPositions() const = 0;
    /// With a `GroupWorkerBase` at its root.
    virtual AssetLink<Template> GetWorkerTemplate() const = 0;
    /// Where a worker is made who belongs on that point.
    virtual Vector3 GetSpawnPosition(Vector3 fromPoint) const { return fromPoint; }
};

} // namespace Game
