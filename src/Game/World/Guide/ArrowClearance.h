#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Render/Roster.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Lies on a spot over which something hovers that no arrow may hide, such as the sign of a pay spot.
class ArrowClearance final : public Component {
public:
    /// Of what hovers over that place; 0 if nothing does.
    static float HeightAt(Vector3 place);

private:
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override { _roster.Leave(); }

    float _height = 0;
    BOOST_DESCRIBE_CLASS(ArrowClearance, (Component), (), (), (_height))

    Roster<ArrowClearance> _roster{*this};
};

} // namespace Game
