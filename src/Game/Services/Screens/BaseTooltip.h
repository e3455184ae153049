#pragma once

#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UiItemBase.h"

namespace Game {

/// The base of the bubbles that hang over a spot in the world. It destroys its object once it has closed.
class BaseTooltip : public UiItemBase {
protected:
    /// For `BuildView`: `_root` follows that spot until `Dispose`.
    void AddFollowLogic(FollowLogicData followData);

    void OnHideAnimationCompleted() override;

    /// The part that moves over the screen.
    Ref<SceneObject> _root;

    BOOST_DESCRIBE_CLASS(BaseTooltip, (UiItemBase), (), (_root), ())
};

} // namespace Game
