/*
 * Grows a marker out of a flat shape and shrinks it back. Both directions tween the same scale, so
 * each call first settles what the other left running.
 */
#include "Game/Prison/Rooms/Needs/NeedsRoomBlockedMarkerView.h"

#include "Engine/Scene/SceneObject.h"

namespace Game {

namespace {

Vector3 FlattenedScaleOf(const SceneObject& object)
{
    return object.LocalScale() * Vector3(1, 0, 1);
}

} // namespace

void NeedsRoomBlockedMarkerView::ShowAppear()
{
    // A sinking that is under way would switch it off.
    Tweens::KillAll(Object());
    Object().SetActive(true);
    Object().SetLocalScale(FlattenedScaleOf(Object()));
    Tweens::Scale(Object(), 1, _showDuration).SetEase(_showEase);
}

void NeedsRoomBlockedMarkerView::ShowDisappear()
{
    // A growth under way is finished first, so the sinking starts from full height.
    Tweens::CompleteAll(Object(), Callbacks::Skip);
    Tweens::Scale(Object(), FlattenedScaleOf(Object()), _hideDuration).SetEase(_hideEase).OnComplete(*this, [this] {
        Object().SetActive(false);
    });
}

} // namespace Game
