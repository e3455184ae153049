/*
 * Picks objects by comparing cosines, which spares working out an angle for each. One search looks
 * ahead from above and ignores height; the other takes the line to the current target in all three
 * dimensions and tests several points of each collider.
 */
#include "Game/World/Destruction/ConeHelper.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/World/Destruction/DestructibleObjectView.h"

namespace Game {

float ConeHelper::CalculateCosHalfAngle(float degreeOfCone)
{
    // The limit is measured from the axis to one side: a cone of 90 degrees gives the cosine of
    // 45, about 0.707.
    return std::cos(glm::radians(degreeOfCone / 2));
}

bool ConeHelper::IsDirectionInCone(Vector3 coneDirection, Vector3 targetDirection, float cosHalfAngle)
{
    // For unit vectors the dot product is the cosine of the angle between them, and it grows as
    // the angle shrinks. In a cone of 90 degrees, a target 60 degrees off gives 0.5 and is
    // outside, one 30 degrees off gives 0.866 and is inside.
    return glm::dot(coneDirection, targetDirection) >= cosHalfAngle;
}

bool ConeHelper::IsColliderInCone(const Collider& collider, Vector3 origin, Vector3 attackDirection, float cosHalfAngle)
{
    const Bounds bounds = collider.WorldBounds();
    const Vector3 min = bounds.Min();
    const Vector3 max = bounds.Max();
    const Vector3 points[] = {bounds.center, {max.x, min.y, max.z}, {max.x, min.y, min.z}, {min.x, min.y, max.z}, min};
    return std::ranges::any_of(points, [&](Vector3 point) {
        return IsDirectionInCone(attackDirection, Normalized(point - origin), cosHalfAngle);
    });
}

DestructibleViews ConeHelper::FindObjectsInForwardCone(float degreeOfCone, const DestructibleViews& objects,
                                                       int countLimit, Vector3 origin, Vector3 forward)
{
    const float cosHalfAngle = CalculateCosHalfAngle(degreeOfCone);
    const Vector3 ahead = Normalized(Flat(forward));
    DestructibleViews found;
    for (const Ref<DestructibleObjectView>& object : objects) {
        if (!object ||
            !IsDirectionInCone(ahead, Normalized(Flat(object->Collider().WorldBounds().center - origin)), cosHalfAngle))
            continue;
        found.push_back(object);
        // Takes the first matches in the order of the list, not the nearest. `NoLimit` is -1,
        // which a size never equals.
        if (std::ssize(found) == countLimit)
            break;
    }
    return found;
}

DestructibleViews ConeHelper::FindCloseToCurrentObjects(const DestructibleViews& objects,
                                                        const DestructibleObjectView& current,
                                                        Vector3 destroyerPosition)
{
    const float cosHalfAngle = CalculateCosHalfAngle(CONE_ANGLE_FOR_DESTROYING_IN_DEGREES);
    const Vector3 direction = Normalized(current.Object().Position() - destroyerPosition);
    DestructibleViews found;
    for (const Ref<DestructibleObjectView>& object : objects) {
        if (object && object != &current &&
            IsColliderInCone(object->Collider(), destroyerPosition, direction, cosHalfAngle))
            found.push_back(object);
    }
    return found;
}

} // namespace Game
