#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe/class.hpp>

namespace Game {

struct CellOptionObjectTransformConfig;
struct CellUpgradeOptionConfig;

/// The root of the template of a look.
class VisualStageOptionView final : public Component {
public:
    /// For the moment when it is placed for good.
    void ShowPlaceEffect();

private:
    Ref<SceneObject> _showEffect;
    BOOST_DESCRIBE_CLASS(VisualStageOptionView, (Component), (), (), (_showEffect))
};

/// One of the looks of a cell's stage, standing in the cell: as a preview, or for good.
class VisualStageOptionEntity final : public BaseDisposable {
public:
    VisualStageOptionEntity(const CellOptionObjectTransformConfig& place, const CellUpgradeOptionConfig& option);

    VisualStageOptionView& View() const { return *_view; }

private:
    Ref<VisualStageOptionView> _view;
};

} // namespace Game
