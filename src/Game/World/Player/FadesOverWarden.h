#pragma once

#include "Engine/Canvas/Rect.h"
#include "Engine/Render/Roster.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// For a pin over the world. The warden shows through.
class FadesOverWarden final : public Component {
public:
    /// All pins, in every frame. So it is worked out only once where he is on the screen.
    static void FadeAll(const Rect& warden);

private:
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override { _roster.Leave(); }
    void Fade(const Rect& warden);

    float _alpha = 1;
    Roster<FadesOverWarden> _roster{*this};

    BOOST_DESCRIBE_CLASS(FadesOverWarden, (Component), (), (), ())
};

} // namespace Game
