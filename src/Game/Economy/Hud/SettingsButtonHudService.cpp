/*
 * Puts the settings button into its place on the HUD and opens the popup on a click. The HUD must
 * be built before BuildLevel runs, as GetRootByType throws without it. ShowSettingsPopup can also
 * be called without the button.
 */
#include "Game/Economy/Hud/SettingsButtonHudService.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Hud/SettingsPopup.h"
#include "Game/ResourceMap/Shared_UI/SettingsButtonHud.h"
#include "Game/ResourceMap/Shared_UI/SettingsPopup.h"
#include "Game/Services/Screens/UIService.h"

namespace Game {

void SettingsButtonHudService::BuildLevel()
{
    const auto button = Instantiate<Button>(*this, ResourceMap::Shared_UI::SettingsButtonHud,
                                            _hud.GetRootByType(HudRootType::SettingsButton));
    button->OnClick().Subscribe(*this, [this] { ShowSettingsPopup(); });
}

void SettingsButtonHudService::ShowSettingsPopup()
{
    _uiService.Show<SettingsPopup>(*this, {UIScreenType::SettingsPopup, ResourceMap::Shared_UI::SettingsPopup},
                                   &SettingsPopup::BuildView);
}

} // namespace Game
