/*
 * Puts the movement hint under the UI root and removes it at the first reported touch.
 */
#include "Game/Story/Tutorial/TutorialMovementPopupService.h"

#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_UI/TutorialScreen.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Player/InputService.h"

namespace Game {

void TutorialMovementPopupService::Show()
{
    SceneObject& hint = *Instantiate(*this, ResourceMap::Shared_UI::TutorialScreen, _ui.UIRoot());
    // The value can also be false, which must leave the hint standing.
    _input.IsScreenTouched().Subscribe(hint, [&hint](bool touched) {
        if (touched)
            hint.Destroy();
    });
}

} // namespace Game
