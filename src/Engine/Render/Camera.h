#pragma once

#include "Engine/Render/Frustum.h"
#include "Engine/Render/Roster.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Layer.h"

#include <boost/describe.hpp>

namespace Engine {

/// Looks along its object's z axis. All of this works without a window too.
///
/// The field of view is meant for the upright screen of 9 to 16. A narrower window shows more above and below, a wider
/// one more at the sides. A wide one shows a quarter less of the height: see `Screen::Scale`.
class Camera final : public Component {
public:
    static constexpr float UsualFieldOfView = 33.4f;

    /// The one that is drawn with: of those that run, the last enabled.
    static Camera* MainOrNull() { return Roster<Camera>::NewestOrNull(); }
    static Camera& Main();

    /// From the bottom to the top of the upright screen, in degrees.
    float FieldOfView() const { return _fieldOfView; }
    void SetFieldOfView(float degrees) { _fieldOfView = degrees; }

    /// Half the width and height of what a field of view shows one metre away, on the screen as it is now.
    static Vector2 HalfViewSize(float fieldOfView);

    /// The layers that it shows.
    LayerMask CullingMask() const { return _cullingMask; }
    void SetCullingMask(LayerMask mask) { _cullingMask = mask; }

    // The viewport goes from 0 to 1, the screen counts pixels, both from the lower left. z is the distance in front of
    // the camera; behind it that is negative, and x and y are mirrored.

    Vector3 WorldToViewportPoint(Vector3 world) const;
    Vector3 WorldToScreenPoint(Vector3 world) const;
    Vector3 ViewportToWorldPoint(Vector3 viewport) const;
    Vector3 ScreenToWorldPoint(Vector3 screen) const;

    Matrix WorldToClip() const;
    Frustum GetFrustum() const { return Frustum(WorldToClip()); }

    float NearPlane() const { return _nearPlane; }
    float FarPlane() const { return _farPlane; }

private:
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override { _roster.Leave(); }

    float _fieldOfView = UsualFieldOfView;
    float _nearPlane = 1;
    float _farPlane = 200;
    BOOST_DESCRIBE_CLASS(Camera, (Component), (), (), (_fieldOfView, _nearPlane, _farPlane))

    LayerMask _cullingMask;
    Roster<Camera> _roster{*this};
};

} // namespace Engine
