#pragma once

#include "Engine/Canvas/PointerTarget.h"
#include "Engine/Core/Subject.h"

namespace Engine {

/// Is clicked when a finger goes down and up on its object's graphic, or on one below it. One that slides on
/// its way clicks nothing.
///
/// Under the finger it sinks in and darkens, with all that is on it. That is only drawn: its object's scale is free for
/// other animations.
class Button final : public PointerTarget {
public:
    /// A handler may destroy the button, or the whole canvas.
    const Subject<>& OnClick() const { return _onClick; }

    /// If not, it turns grey. It still catches touches.
    bool IsInteractable() const { return _interactable; }
    void SetInteractable(bool interactable) { Change(_interactable, interactable); }

    /// Grey although it can be clicked: for a price that he can't pay.
    void SetLooksGrey(bool grey) { Change(_looksGrey, grey); }

    /// It runs, and neither it nor a group above it is switched off.
    bool CanBeClicked() const;

private:
    void PointerDown(const PointerEvent&) override { SetHeld(CanBeClicked()); }
    void PointerCross(const PointerEvent&, bool inside) override { SetHeld(inside && CanBeClicked()); }
    void PointerUp(const PointerEvent&) override { SetHeld(false); }
    void PointerClick(const PointerEvent&) override;
    void OnDisabled() override;
    void Affect(CanvasState& state) const override;

    void SetHeld(bool held);
    void Animate();

    bool _interactable = true;
    /// Off for what should not look like a button: the darkness behind a popup.
    bool _showsPress = true;
    /// Off for a button that shows in its own way when it is not interactable.
    bool _turnsGrey = true;

    Subject<> _onClick{*this};
    bool _looksGrey = false;
    bool _held = false;
    /// 1 when sunk in, below 0 while it springs over.
    float _depth = 0;
    float _depthAtChange = 0;
    float _sinceChange = 0;
    /// Only while it moves, so that buttons at rest cost nothing.
    Owned<BaseDisposable> _animation{*this};

    BOOST_DESCRIBE_CLASS(Button, (PointerTarget), (), (), (_interactable, _showsPress, _turnsGrey))
};

} // namespace Engine
