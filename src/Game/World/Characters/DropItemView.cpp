/*
 * Keeps the box collider of a dropped item in step with whether it may be taken, and announces its
 * collecting.
 */
#include "Game/World/Characters/DropItemView.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void DropItemView::BuildView(std::string dropItemId, bool availableForCollect)
{
    _dropItemId = std::move(dropItemId);
    // Objects from a pool are built again, so the mark of an earlier collecting must go.
    _isBeingCollected = false;
    SetTouchable(availableForCollect);
}

Vector3 DropItemView::Size() const
{
    return Object().GetComponent<BoxCollider>().Size() * Object().LocalScale();
}

void DropItemView::SetAvailableForCollect()
{
    SetTouchable(!_isBeingCollected);
}

void DropItemView::NotifyItemStartCollecting()
{
    _isBeingCollected = true;
    SetTouchable(false);
    // Let go before the event, so listeners find it already free of its parent.
    Object().SetParent(nullptr, Keep::WorldPose);
    _onItemStartCollecting.Emit();
}

void DropItemView::SetTouchable(bool touchable)
{
    Object().GetComponent<BoxCollider>().SetEnabled(touchable);
}

} // namespace Game
