/*
 * Puts the chosen look of a cell's stage into the scene at the place that the cell's config gives,
 * and can switch on an effect there.
 */
#include "Game/World/Stages/VisualStageOptionEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Map/CellConfig.h"
#include "Game/Data/Sections/CellsContent.h"

namespace Game {

void VisualStageOptionView::ShowPlaceEffect()
{
    // The effect is optional; a template without one shows nothing.
    if (_showEffect)
        _showEffect->SetActive(true);
}

VisualStageOptionEntity::VisualStageOptionEntity(const CellOptionObjectTransformConfig& place,
                                                 const CellUpgradeOptionConfig& option)
    : _view(Instantiate<VisualStageOptionView>(*this, option.TemplateLink, Pose{place.Position, place.Rotation}))
{
    // The pose holds only position and rotation, so the scale has to be set afterwards.
    _view->Object().SetLocalScale(place.Scale);
}

} // namespace Game
