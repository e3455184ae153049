#include "Game/Prison/Expeditions/Crew/ExpeditionApproachPointCalculator.h"

#include "Game/Base/DistanceExtensions.h"
#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Sections/DestructibleObjectData.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectSelector.h"
#include "Game/World/Guide/NavigationPath.h"

#include <numbers>

namespace Game {

std::optional<Vector3> ExpeditionApproachPointCalculator::CalculateApproachPoint(const DestructibleObjectEntity& entity,
                                                                                 Vector3 workerPosition) const
{
    constexpr float ShareOfReach = 0.9f;
    constexpr float OffMesh = 0.1f;
    const Vector3 object = entity.Config().Position;
    const float reach = entity.DestructibleObjectData().IsFlammable ? _tools.FlamethrowerContent.RadiusForFiring
                                                                    : _tools.HammerContent.RadiusForDamaging;

    const int count = _content.WorkersPathFinding.ApproachPointCount;
    std::vector<Vector3> spots;
    for (int index = 0; index < count; ++index) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(index) / static_cast<float>(count);
        const Vector3 candidate = Flat(object) + Vector3(std::cos(angle), 0, std::sin(angle)) * (ShareOfReach * reach);
        if (const std::optional<Vector3> spot = NavMeshHelper::IsOnNavMesh(candidate, OffMesh))
            spots.push_back(*spot);
    }

    // The nearest first: each test is a search for a path.
    for (const Vector3& spot : DistanceExtensions::GetClosestN(spots, std::identity(), workerPosition)) {
        if (DestructibleObjectSelector::IsObjectReachable(spot, object) &&
            NavMeshHelper::IsReachableViaNavmesh(spot, workerPosition, OffMesh))
            return spot;
    }
    return std::nullopt;
}

} // namespace Game
