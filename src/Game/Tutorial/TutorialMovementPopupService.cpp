#include "Game/Tutorial/TutorialMovementPopupService.h"

#include "Engine/Scene/Template.h"
#include "Game/Player/InputService.h"
#include "Game/ResourceMap/Shared_UI/TutorialScreen.h"
#include "Game/Screens/UIService.h"

namespace Game {

void TutorialMovementPopupService::Show()
{
    SceneObject& hint = *Instantiate(*this, ResourceMap::Shared_UI::TutorialScreen, _ui.UIRoot());
    _input.IsScreenTouched().Subscribe(hint, [&hint](bool touched) {
        if (touched)
            hint.Destroy();
    });
}

} // namespace Game
