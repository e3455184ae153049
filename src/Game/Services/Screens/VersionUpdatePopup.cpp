/*
 * Fills the update popup for a soft or a forced update, wires its buttons and then shows it.
 */
#include "Game/Services/Screens/VersionUpdatePopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Keys/LocalizationKeys.h"
#include "Game/Services/Screens/ButtonBehaviours.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

using ApplicationVersionCheckTool::UpdateType;

void VersionUpdatePopup::BuildView(UpdateType updateType, const std::function<void()>& onUpdate,
                                   std::function<void()> onIgnore)
{
    // At most one of the two roots is active. A type that is neither soft nor forced would hide
    // both.
    _choiceButtonsRoot->SetActive(updateType == UpdateType::SoftUpdateVersion);
    _noChoiceButtonRoot->SetActive(updateType == UpdateType::ForceUpdateVersion);

    if (updateType == UpdateType::ForceUpdateVersion && !onUpdate)
        _description->SetValue(LocalizationKeys::ui_new_update_no_page_descr);

    _noButton->OnClick().Subscribe(*this, std::move(onIgnore));
    CloseOnClick(*_noButton);
    for (const Ref<Button>& button : _updateButtons) {
        // Updating does not close the popup, so the player finds it still open on coming back.
        if (onUpdate)
            OnClickDelayed(*button, *this, onUpdate);
        else
            button->Object().SetActive(false);
    }
    OnShow();
}

} // namespace Game
