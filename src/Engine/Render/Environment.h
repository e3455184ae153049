#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Render/Roster.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// The light and the air of a level. The defaults are the sunny day for which the models were painted.
struct Lighting {
    /// From the ground to the sun, of any length: over the left shoulder of a camera that looks north.
    Vector3 ToSun{-0.31f, 0.70f, -0.643f};
    Color Sun{0.916f, 0.906f, 0.886f};
    Color Sky{0.680f, 0.715f, 0.767f};

    /// What is seen where nothing stands, and what the fog fades into.
    Color Background{0.30f, 0.77f, 0.37f};
    /// In metres from the camera. There is no fog unless it ends beyond its start.
    float FogStart = 0;
    float FogEnd = 0;
};
BOOST_DESCRIBE_STRUCT(Lighting, (), (ToSun, Sun, Sky, Background, FogStart, FogEnd))

/// Lights the whole world while it runs. Of several, the last enabled counts; without one, the defaults do.
class Environment final : public Component {
public:
    Environment() = default;
    explicit Environment(const Lighting& lighting) : _lighting(lighting) {}

    static Lighting CurrentLighting()
    {
        const Environment* newest = Roster<Environment>::NewestOrNull();
        return newest ? newest->_lighting : Lighting{};
    }

private:
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override { _roster.Leave(); }

    Lighting _lighting;
    BOOST_DESCRIBE_CLASS(Environment, (Component), (), (), (_lighting))

    Roster<Environment> _roster{*this};
};

} // namespace Engine
