#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The model of a hammer.
class ToolSkin final : public Component {
public:
    /// Where the trail of a swing begins.
    SceneObject& TrailRoot() const { return *_trailRoot; }

private:
    Ref<SceneObject> _trailRoot;
    BOOST_DESCRIBE_CLASS(ToolSkin, (Component), (), (), (_trailRoot))
};

} // namespace Game
