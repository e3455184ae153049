#include "Game/World/Stages/LockReasonView.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Stages/IOpeningGoals.h"

namespace Game {

void LockReasonView::BuildView(const OpeningGoal& goal)
{
    if (!goal.Title.empty())
        _text->SetValue("popup_key_upgrade_locked_2", {goal.Title});
    _findIcon->Object().SetActive(static_cast<bool>(goal.Find));
    if (goal.Find)
        _findIcon->OnClick().Subscribe(*this, goal.Find);
}

} // namespace Game
