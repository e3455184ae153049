#include "Game/World/Player/ItemToCarryView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void ItemToCarryView::MoveToStackY(float y, float duration)
{
    Tweens::KillAll(Object());
    Tweens::LocalRotate(Object(), Quaternion(), duration);
    Tweens::LocalMove(Object(), Vector3(0, y, 0), duration);
}

void ItemToCarryView::FlyInto(SceneObject& receiver, float duration)
{
    Tweens::KillAll(Object());
    Object().SetParent(&receiver, Keep::WorldPose);
    Tweens::LocalMove(Object(), Vector3(), duration).OnComplete(*this, [this] { Object().Destroy(); });
}

} // namespace Game
