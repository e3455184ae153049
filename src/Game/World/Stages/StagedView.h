#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe/class.hpp>

namespace Game {

/// The root of a template whose children "Stage0", "Stage1" and so on show its stages.
class StagedView : public Component {
public:
    /// Hides them all.
    void BuildView();

    int StageCount() const;

    /// Throws if the template has no such child.
    SceneObject& GetStageView(int stageIndex) const;

    BOOST_DESCRIBE_CLASS(StagedView, (Component), (), (), ())
};

} // namespace Game
