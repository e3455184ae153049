#pragma once

#include "Game/Services/Screens/UiItemBase.h"

namespace Game {

/// Does nothing for an item that is missing, or that is on its way there already.
inline void SetShown(const Ref<UiItemBase>& item, bool isShown)
{
    if (!item || IsShown(item->GetAnimationState()) == isShown)
        return;
    if (isShown)
        item->OnShow();
    else
        item->OnHide();
}

} // namespace Game
