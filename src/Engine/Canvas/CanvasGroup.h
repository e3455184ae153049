#pragma once

#include "Engine/Canvas/CanvasElement.h"

namespace Engine {

/// Fades its object with all that is below it, or takes it out of the player's reach.
class CanvasGroup final : public CanvasElement {
public:
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { Change(_alpha, Clamp01(alpha)); }

    /// If not, its buttons and input fields still catch touches, but do nothing.
    bool IsInteractable() const { return _interactable; }
    void SetInteractable(bool interactable) { _interactable = interactable; }

    /// If not, touches go through to what lies beneath. Alpha has no say in that.
    void SetBlocksTouches(bool blocks) { _blocksTouches = blocks; }

    /// False if a group on the object or above it is not interactable.
    static bool AllowInteraction(const SceneObject& object);

private:
    void Affect(CanvasState& state) const override;

    float _alpha = 1;
    bool _interactable = true;
    bool _blocksTouches = true;

    BOOST_DESCRIBE_CLASS(CanvasGroup, (CanvasElement), (), (), (_alpha, _interactable, _blocksTouches))
};

} // namespace Engine
