#pragma once

#include "Engine/Render/Roster.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

class DrawList;

/// A component that shows something in the world while it runs. It costs nothing in a frame that is not drawn.
class Visual : public Component {
public:
    /// Adds what it looks like now. Called for each picture, if the camera shows its object's layer.
    virtual void AddTo(DrawList& list) const = 0;

    /// At 1, its models look at night as they do by day. See `NightZoneExclude`.
    float IgnoreNightZone() const { return _ignoreNightZone; }
    void SetIgnoreNightZone(float value) { _ignoreNightZone = value; }

protected:
    void OnEnabled() override { _roster.Join(); }
    void OnDisabled() override { _roster.Leave(); }

private:
    BOOST_DESCRIBE_CLASS(Visual, (Component), (), (), ())

    float _ignoreNightZone = 0;
    Roster<Visual> _roster{*this};
};

} // namespace Engine
