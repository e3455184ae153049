#pragma once

#include "Engine/Render/VirtualCamera.h"

namespace Engine {

/// Steers the `Camera` on its object by the virtual cameras, at `FramePoint::Camera`. When another one takes over it
/// glides there, from wherever it is. While none runs, the camera stays.
class CameraRig final : public Component {
public:
    /// Puts the camera where it is heading, now: after a teleport, or when it is read before the first frame.
    void Cut();

private:
    void OnCreated() override;
    void Advance(float seconds);
    void BeginBlendTo(const Shot& shot);
    Shot Blended(const Shot& shot) const;

    float _blendSeconds = 1;
    BOOST_DESCRIBE_CLASS(CameraRig, (Component), (), (), (_blendSeconds))

    Ref<Camera> _camera;
    Ref<VirtualCamera> _live;
    std::optional<Shot> _shown;

    /// By how much the camera was off the live shot when that took over. A blend lets this shrink, so it keeps up with
    /// a moving subject and needs nothing of the virtual camera that it came from.
    Shot _difference;
    float _secondsLeft = 0;
};

} // namespace Engine
