#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Subject.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/World/Player/Touch2DEvent.h"

#include <optional>

namespace Game {

class BlockerService;
class JoystickView;

/// A floating joystick: where the finger goes down is its middle, and the way from there to the finger is the heading.
/// The blocker `Cinematic` stops him at the next event. A finger that was down before must come down anew, and one that
/// came during the block steers when that ends.
class InputService final : public BaseDisposable, public ILevelBuilder {
public:
    /// Speeds are configured in hundredths of a metre.
    static constexpr float ToMeters = 100;

    explicit InputService(BlockerService& blockers) : _blockers(blockers) {}

    void BuildLevel() override;

    /// A further source of touches. All move the same joystick.
    void RegisterNewInputEvent(const Subject<Touch2DEvent>& events);

    /// Zero, or of the length 1 / `ToMeters`: on the ground, as a camera sees it that looks toward -z.
    Vector3 Direction() const { return _direction; }

    /// With every event that counts, also if it is the same as before.
    const Subject<bool>& IsScreenTouched() const { return _isScreenTouched; }

private:
    void OnInputEvent(const Touch2DEvent& event);
    void HandleBlocked(const Touch2DEvent& event);
    void Steer(const Touch2DEvent& event);
    void Stop();

    BlockerService& _blockers;
    Subject<bool> _isScreenTouched{*this};
    Ref<JoystickView> _joystick;
    std::optional<Vector2> _startPoint;
    Vector3 _direction;
    bool _wasBlocked = false;
    /// Where the finger was last seen under the block.
    Vector3 _waitingAt;
};

} // namespace Game
