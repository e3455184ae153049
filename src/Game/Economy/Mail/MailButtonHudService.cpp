/*
 * Instantiates the button's template under the HUD root meant for it and then calls BuildView,
 * which makes its subscriptions; without a server it does neither.
 */
#include "Game/Economy/Mail/MailButtonHudService.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Mail/MailButtonHud.h"
#include "Game/ResourceMap/Shared_UI/MailButtonHud.h"
#include "Game/Services/Cloud/AuthService.h"

namespace Game {

void MailButtonHudService::BuildLevel()
{
    if (!_auth.HasServer())
        return;
    SceneObject& root = _hud.GetRootByType(HudRootType::MailButton);
    Instantiate<MailButtonHud>(*this, ResourceMap::Shared_UI::MailButtonHud, root)->BuildView();
}

} // namespace Game
