#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Render/Roster.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// A box that stands on the ground around its object, under something that hides it, such as a bank of clouds. While
/// it runs, the things in it that would stick out at the top are not drawn. People are, and what casts no shadow.
class Shroud final : public Component {
public:
    explicit Shroud(Vector3 size = Vector3(1)) : _size(size) {}

    Bounds WorldBounds() const;

private:
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override { _roster.Leave(); }

    Vector3 _size;
    BOOST_DESCRIBE_CLASS(Shroud, (Component), (), (), (_size))

    Roster<Shroud> _roster{*this};
};

} // namespace Engine
