#pragma once

#include "Engine/Canvas/Rect.h"
#include "Engine/Render/Roster.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Something that no tooltip should lie on: the warden, a place where he is sent, a part of the HUD. In the world it is
/// a box, on a canvas the rectangle of its object.
class StaysSeen final : public Component {
public:
    /// The warden, once he is there.
    static const StaysSeen* WalkerOrNull();

    /// In pixels. Empty while it is behind the camera.
    Rect ScreenRect() const;

    /// How bad it is to cover all of it.
    float Weight() const { return _weight; }

private:
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override { _roster.Leave(); }

    Vector3 _center;
    Vector3 _size;
    float _weight = 1;
    /// So it may come to stand below a tooltip that is open already.
    bool _walks = false;
    BOOST_DESCRIBE_CLASS(StaysSeen, (Component), (), (), (_center, _size, _weight, _walks))

    Roster<StaysSeen> _roster{*this};
};

} // namespace Game
