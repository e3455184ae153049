#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// A piece of goods that can lie on a character's stack.
class ItemToCarryView final : public Component {
public:
    /// What it adds to the stack.
    float StackHeight() const { return _stackHeight; }

    /// Glides to that height above its parent, and straightens.
    void MoveToStackY(float y, float duration);

    /// Flies into the receiver, and is destroyed there.
    void FlyInto(SceneObject& receiver, float duration);

private:
    float _stackHeight = 0.27f;
    BOOST_DESCRIBE_CLASS(ItemToCarryView, (Component), (), (), (_stackHeight))
};

} // namespace Game
