#include "Game/Assembly/ProgressWipeWarningService.h"

#include "Engine/Core/Waits.h"
#include "Game/Data/Saved/ProgressWipeSaveData.h"
#include "Game/ResourceMap/Shared_UI/ProgressWipePopup.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/ProgressWipePopup.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

namespace Game {

void ProgressWipeWarningService::TryShowProgressWipeWarning()
{
    if (!_saves.ProgressWipeSaveData().ShouldShowProgressWipePopup || !Lumeno::gameConfig().EnableWipeWindow)
        return;
    _ui.Show<ProgressWipePopup>(*this, {UIScreenType::ProgressWipePopup, ResourceMap::Shared_UI::ProgressWipePopup},
                                [this](ProgressWipePopup& popup) {
                                    popup.BuildView();
                                    CountAsToldSoon().Forget();
                                });
}

// If the program ends while the popup is still coming up, he has not seen it.
Task<> ProgressWipeWarningService::CountAsToldSoon()
{
    co_await Seconds(0.5);
    _saves.SetShouldShowProgressWipePopup(false);
}

} // namespace Game
