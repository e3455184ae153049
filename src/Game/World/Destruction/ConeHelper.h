#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <vector>

namespace Engine {
class Collider;
}

namespace Game {

class DestructibleObjectView;

using DestructibleViews = std::vector<Ref<DestructibleObjectView>>;

/// What lies before a tool. A cone is given by its full angle, in degrees.
namespace ConeHelper {

inline constexpr float CONE_ANGLE_FOR_DESTROYING_IN_DEGREES = 90;
inline constexpr int NoLimit = -1;

float CalculateCosHalfAngle(float degreeOfCone);

/// Both directions have the length 1.
bool IsDirectionInCone(Vector3 coneDirection, Vector3 targetDirection, float cosHalfAngle);

/// Its middle, or one of its bottom corners.
bool IsColliderInCone(const Collider& collider, Vector3 origin, Vector3 attackDirection, float cosHalfAngle);

/// By their middles, seen from above.
DestructibleViews FindObjectsInForwardCone(float degreeOfCone, const DestructibleViews& objects, int countLimit,
                                           Vector3 origin, Vector3 forward);

/// The others that a blow at `current` catches.
DestructibleViews FindCloseToCurrentObjects(const DestructibleViews& objects, const DestructibleObjectView& current,
                                            Vector3 destroyerPosition);

} // namespace ConeHelper

} // namespace Game
