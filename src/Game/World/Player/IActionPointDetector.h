#pragma once

#include "Engine/Animation/NameHash.h"
#include "Game/Data/Map/ActionPointConfig.h"

#include <optional>

namespace Game {

/// How the player is to look while he works at a point. Its owner may change it between two interactions.
struct ActionPointInteractionAnimationData {
    /// An empty name is none.
    explicit ActionPointInteractionAnimationData(std::string_view animationTriggerName = {},
                                                 std::optional<Vector3> position = {},
                                                 std::optional<Quaternion> rotation = {})
        : AnimationPointPosition(position), AnimationPointRotation(rotation)
    {
        OverrideAnimationTriggerName(animationTriggerName);
    }

    void OverrideAnimationTriggerName(std::string_view name)
    {
        AnimationTriggerName = name.empty() ? std::nullopt : std::optional(NameHash(name));
    }
    void OverrideAnimationPointPosition(std::optional<Vector3> position) { AnimationPointPosition = position; }
    void OverrideAnimationPointRotation(std::optional<Quaternion> rotation) { AnimationPointRotation = rotation; }

    /// A bool of his animator, which is set while he works.
    std::optional<NameHash> AnimationTriggerName;
    std::optional<Vector3> AnimationPointPosition;
    std::optional<Quaternion> AnimationPointRotation;
};

/// A character who can use action points, and for whom doors open. The component lies on the object of his collider.
class IActionPointDetector {
public:
    virtual float CurrentSpeed() const = 0;

    /// The seconds that he needs at such a point.
    virtual float GetActionPointDetectorDataByType(ActionPointType type, const std::string& actionPointId) const = 0;
    virtual bool CanInteractWithActionPointByType(ActionPointType type) const = 0;

    /// The data may be null. A stop may come without a start.
    virtual void StartInteraction(ActionPointType, const ActionPointInteractionAnimationData*) {}
    virtual void StopInteraction(ActionPointType, const ActionPointInteractionAnimationData*) {}

    virtual bool IsPlayer() const = 0;

protected:
    ~IActionPointDetector() = default;
};

} // namespace Game
