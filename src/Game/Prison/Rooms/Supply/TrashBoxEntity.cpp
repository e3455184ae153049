/*
 * Spawns a trash box from its config and ties it to an item receiver, so that the callback given
 * to the receiver opens the lid.
 */
#include "Game/Prison/Rooms/Supply/TrashBoxEntity.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/TrashBoxConfig.h"
#include "Game/Prison/Rooms/Supply/ItemReceiverEntity.h"

namespace Game {

void TrashBoxView::OpenLid()
{
    _animator->SetTrigger("Open");
}

TrashBoxEntity::TrashBoxEntity(const TrashBoxConfig& config)
{
    const auto view = Instantiate<TrashBoxView>(*this, config.TemplateLink, Pose{config.Position, config.Rotation});
    // The callback outlives this constructor, so it takes `view` by value; a capture by reference
    // would point at a local that is gone.
    AddDisposable(Make<ItemReceiverEntity>(config.ItemReceiverConfig, view->TrashRoot(), [view] {
        view->OpenLid();
    })).SetActivatedView(true);
}

void TrashBoxEntity::AddAll(BaseDisposable& owner, const std::vector<TrashBoxConfig>& boxes)
{
    for (const TrashBoxConfig& box : boxes)
        owner.AddDisposable(Make<TrashBoxEntity>(box));
}

} // namespace Game
