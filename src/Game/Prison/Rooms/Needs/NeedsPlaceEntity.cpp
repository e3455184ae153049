/*
 * Places the object a prisoner uses, sets up the receiver for his item, and runs the animation
 * between the start and the end of his visit.
 */
#include "Game/Prison/Rooms/Needs/NeedsPlaceEntity.h"

#include "Engine/Animation/Animator.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Supply/ItemReceiverEntity.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

void NeedsPlaceView::SetInUse(bool isInUse)
{
    if (_animator)
        _animator->SetBool("IsWork", isInUse);
}

NeedsPlaceEntity::NeedsPlaceEntity(const NeedsPlaceConfig& config) : _config(config)
{
    _view = Instantiate<NeedsPlaceView>(*this, config.TemplateLink, Pose{config.Position, config.Rotation});
    PopUp(_view->Object());
    AddDisposable(Make<ItemReceiverEntity>(config.ItemReceiverConfig, _view->Object(), nullptr)).SetActivatedView(true);

    // Builds the handler for either event. Both events report on other places too, so the id is
    // compared first; without that, one visit would set every place going.
    const auto showUse = [this](bool isInUse) {
        return [this, isInUse](const auto& info) {
            if (info.NeedsPlaceID == Id())
                _view->SetInUse(isInUse);
        };
    };
    _prisoners->OnStartUsingNeedsPlace().Subscribe(*this, showUse(true));
    _prisoners->OnFinishedUsingNeedsPlace().Subscribe(*this, showUse(false));
}

} // namespace Game
