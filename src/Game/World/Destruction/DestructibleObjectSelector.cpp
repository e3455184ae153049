/*
 * Searches the surroundings of one destroyer and picks the piece it should go for. Tick() refills
 * four lists, each by a sphere search in one layer followed by the checks of IsValid().
 * BestTargetOrNull() then narrows the hammer list, or failing that the list for starting to fire,
 * down to one. It does so in steps, where a later measure only decides among those that tied in
 * the earlier ones.
 */
#include "Game/World/Destruction/DestructibleObjectSelector.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/ProjectLayers.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/World/Characters/IDestroyer.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Gear/HammerService.h"

namespace Game {

namespace {

using Candidates = std::vector<DestructibleObjectView*>;

LayerMask Only(Layer layer)
{
    return LayerMask{0}.With(layer);
}

float AngleBetween(Vector3 a, Vector3 b)
{
    // A zero vector has no direction and counts as 0 degrees, so a piece on the very spot is taken
    // to lie straight ahead. The clamp is for rounding, which can push the quotient just past 1,
    // where acos gives NaN.
    const float lengths = glm::length(a) * glm::length(b);
    return lengths < 1e-15f ? 0 : glm::degrees(std::acos(glm::clamp(glm::dot(a, b) / lengths, -1.f, 1.f)));
}

template <class Measure>
void KeepLowest(Candidates& candidates, Measure measure)
{
    // The first pass finds the lowest value, the second drops what is not about equal to it, so
    // near ties stay in for the next measure: of 10, 10 and 35 degrees both tens remain. An empty
    // list stays empty.
    float lowest = std::numeric_limits<float>::max();
    for (const DestructibleObjectView* candidate : candidates)
        lowest = std::min(lowest, measure(*candidate));
    std::erase_if(candidates, [&](const auto* candidate) { return !Approximately(measure(*candidate), lowest); });
}

/// A later one wins if it is neither farther nor harder.
DestructibleObjectView* ClosestOfLowestLevelOrNull(const Candidates& candidates, Vector3 position)
{
    const auto distanceTo = [&](const auto* candidate) {
        return SquaredLength(candidate->Object().Position() - position);
    };
    DestructibleObjectView* best = nullptr;
    for (DestructibleObjectView* candidate : candidates) {
        // Nearness alone is not enough: after a piece at squared distance 4 with level 2, one at 1
        // with level 3 does not win. The result can thus depend on the order of the list.
        if (!best || (distanceTo(candidate) <= distanceTo(best) && candidate->MinLevelTool() <= best->MinLevelTool()))
            best = candidate;
    }
    return best;
}

} // namespace

void DestructibleObjectSelector::Tick(const DestructibleViews& failed)
{
    const FlamethrowerContent& flame = _content->FlamethrowerContent;
    const Layer flammable = ProjectLayers::FlammableDestructibleObject;
    Find(_data.DestructibleObjectsForHammer, ProjectLayers::DestructibleObject,
         _content->HammerContent.RadiusForDamaging, failed);
    Find(_data.FlammableDestructibleObjectsForEnabling, flammable, flame.RadiusForEnabling, failed);
    Find(_data.FlammableDestructibleObjectsForStartFiring, flammable, flame.RadiusForFiring, failed);
    Find(_data.FlammableDestructibleObjectsForDamage, flammable, flame.RadiusForDamage, failed);
    // Reads the lists filled above, so it has to come last.
    _data.MainObjectToDestroy = BestTargetOrNull();
}

bool DestructibleObjectSelector::IsObjectReachable(Vector3 from, Vector3 to)
{
    const Vector3 way = to - from;
    // The ray is the whole way lifted by Axis::Up, so it runs parallel to it and ends that much
    // above `to`. Only the Walls layer is asked, so other pieces do not block it.
    return !PhysicsWorld::Current().Raycast(from + Axis::Up, Normalized(way), glm::length(way),
                                            Only(ProjectLayers::Walls));
}

void DestructibleObjectSelector::Find(DestructibleViews& found, Layer layer, float radius,
                                      const DestructibleViews& failed)
{
    found.clear();
    const Vector3 position = _destroyer.Transform().Position();
    // The buffer is overwritten by each search. Its limit applies to the raw hits, before
    // IsValid() drops any, so pieces that fail the checks still take up room.
    for (const Collider* collider :
         PhysicsWorld::Current().OverlapSphere(position, radius, _hitColliders, Only(layer))) {
        auto* object = collider->Object().GetComponentOrNull<DestructibleObjectView>();
        if (object && IsValid(*object, failed))
            found.emplace_back(object);
    }
}

bool DestructibleObjectSelector::IsValid(const DestructibleObjectView& object, const DestructibleViews& failed) const
{
    // The ray cast stands last because && stops at the first failure, so it is made only for
    // pieces that pass the rest. `failed` is matched by address.
    return !object.IsDestroyed() && _tracker->IsAllDestroyed(object.ObjectsDestroyedConditionInfo()) &&
           (!object.IsChest() || _destroyer.IsPlayer()) &&
           std::ranges::none_of(failed, [&](const auto& known) { return known == &object; }) &&
           IsObjectReachable(_destroyer.Transform().Position(),
                             object.Object().TransformPoint(object.Collider().Center()));
}

DestructibleObjectView* DestructibleObjectSelector::BestTargetOrNull()
{
    const DestructibleViews& forHammer = _data.DestructibleObjectsForHammer;
    _candidates.clear();
    for (const auto& object : forHammer.empty() ? _data.FlammableDestructibleObjectsForStartFiring : forHammer)
        _candidates.push_back(object.Get());

    const auto canBeSmashed = [this](const DestructibleObjectView* candidate) {
        return !candidate->IsFlammable() && candidate->MinLevelTool() <= _hammer->Level();
    };
    // With nothing to smash, all stay in, even those too hard for the hammer, so the main target
    // may be one that ApplyDamage() answers with negative feedback.
    if (std::ranges::any_of(_candidates, canBeSmashed))
        std::erase_if(_candidates, std::mem_fn(&DestructibleObjectView::IsFlammable));

    const SceneObject& body = _destroyer.Transform();
    // Facing counts before health. With angles of 10, 10 and 40 degrees and health shares of 0.5,
    // 1 and 0.2, the third goes out here although it is the most damaged, and the first wins the
    // next step.
    KeepLowest(_candidates, [&](const DestructibleObjectView& candidate) {
        return AngleBetween(body.Forward(), Flat(candidate.Object().Position() - body.Position()));
    });
    KeepLowest(_candidates, std::mem_fn(&DestructibleObjectView::HealthProgress));
    return ClosestOfLowestLevelOrNull(_candidates, body.Position());
}

} // namespace Game
