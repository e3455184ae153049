#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Game {

class CleanerWorkerAnimationView;
class DestroyerAnimationView;
class ToolsView;

/// The root of what a crew's worker looks like at one level. It finds the views that lie beside it; all skins of one
/// crew have the same.
class GroupWorkerSkin final : public Component {
public:
    void BuildView();
    /// It goes on with the tool and the pose of the skin that it replaces.
    void BuildView(const GroupWorkerSkin& reference);

    /// Each throws for a skin without it.
    Game::ToolsView& ToolsView() const;
    DestroyerAnimationView& AnimationView() const;
    CleanerWorkerAnimationView& CleanerAnimationView() const;

private:
    BOOST_DESCRIBE_CLASS(GroupWorkerSkin, (Component), (), (), ())
};

} // namespace Game
