/*
 * Makes `_root` follow its spot until `Dispose`, and destroys the object after a hide only if
 * `Closed`.
 */
#include "Game/Services/Screens/BaseTooltip.h"

namespace Game {

void BaseTooltip::AddFollowLogic(FollowLogicData followData)
{
    AddToDisposables(Make<FollowLogic>(std::move(followData), *_root));
}

void BaseTooltip::OnHideAnimationCompleted()
{
    UiItemBase::OnHideAnimationCompleted();
    if (Closed())
        Object().Destroy();
}

} // namespace Game
