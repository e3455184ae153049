/*
 * Moves the camera to the shot of the running virtual camera with the highest priority, once a
 * frame. When another one takes over, the difference between the old picture and the new shot is
 * kept and faded out over `_blendSeconds`.
 */
#include "Engine/Render/CameraRig.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

void CameraRig::OnCreated()
{
    _camera = Object().GetComponent<Camera>();
    FrameLoop::At(FramePoint::Camera).Subscribe(*this, [this] { Advance(Clock::Delta()); });
}

void CameraRig::Cut()
{
    // Lag goes first, so that `Advance(0)` gets settled shots. With `_shown` empty, a change of
    // camera starts no blend.
    Roster<VirtualCamera>::ForEach([](VirtualCamera& candidate) { candidate.ForgetLag(); });
    _shown.reset();
    _secondsLeft = 0;
    Advance(0);
}

void CameraRig::Advance(float seconds)
{
    if (!IsRunning() || !_camera)
        return;

    // All of them keep up, so that each is ready to take over.
    VirtualCamera* best = nullptr;
    Shot shot;
    Roster<VirtualCamera>::ForEach([&](VirtualCamera& candidate) {
        const Shot offered = candidate.Advance(seconds);
        // On equal priority the one visited later wins.
        if (!best || candidate.Priority() >= best->Priority()) {
            best = &candidate;
            shot = offered;
        }
    });
    if (!best)
        return;

    if (_live != best && _shown)
        BeginBlendTo(shot);
    _live = best;
    // The first frame of a blend already counts: with 1 second to blend and a step of 0.1, 0.9 is
    // left. A blend time of 0 never reaches `Blended`.
    _secondsLeft = std::max(_secondsLeft - seconds, 0.f);

    _shown = _secondsLeft > 0 ? Blended(shot) : shot;
    Object().SetPose(_shown->CameraPose());
    _camera->SetFieldOfView(_shown->fieldOfView);
}

void CameraRig::BeginBlendTo(const Shot& shot)
{
    // Measured from what is shown, even halfway through another blend, so the picture doesn't
    // jump.
    _difference = {.subject = _shown->subject - shot.subject,
                   .rotation = _shown->rotation * glm::conjugate(shot.rotation),
                   .away = _shown->away - shot.away,
                   .fieldOfView = _shown->fieldOfView - shot.fieldOfView};
    _secondsLeft = _blendSeconds;
}

Shot CameraRig::Blended(const Shot& shot) const
{
    // Falls smoothly from 1 to 0; 0.9 of 1 second left gives 0.972. The rotation difference must
    // stay on the left, as it was taken that way.
    const float left = glm::smoothstep(0.f, _blendSeconds, _secondsLeft);
    return {.subject = shot.subject + _difference.subject * left,
            .rotation = Lerp(Quaternion(), _difference.rotation, left) * shot.rotation,
            .away = shot.away + _difference.away * left,
            .fieldOfView = shot.fieldOfView + _difference.fieldOfView * left};
}

} // namespace Engine
