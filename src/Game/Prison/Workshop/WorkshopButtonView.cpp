#include "Game/Prison/Workshop/WorkshopButtonView.h"

#include "Game/Prison/Workshop/CraftSigns.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void WorkshopButtonView::BuildView(WorkshopCraftService& crafts)
{
    _mainButton->OnClick().Subscribe(*this, [&crafts] {
        crafts.OpenShowCraftPopup();
        Lumeno::trackClick("craft_popup", "craft");
    });
    for (const Subject<>* change : {&crafts.OnCraftStarted(), &crafts.OnCraftReadyToClaim(), &crafts.OnCraftFinished()})
        change->Subscribe(*this, [this, &crafts] { UpdateView(crafts); });
    UpdateView(crafts);
}

void WorkshopButtonView::UpdateView(const WorkshopCraftService& crafts)
{
    const std::vector<const WorkshopCraftSlotLogic*> running = crafts.GetAllRunningCrafts();
    const bool isAnyReady =
        std::ranges::any_of(running, [](const auto* craft) { return craft->CurrentTimer()->IsCompleted(); });
    const bool isBusy = !isAnyReady && !running.empty();

    _notification->SetActive(isAnyReady);
    _gear->SetActive(isBusy);
    if (isBusy)
        SpinGear(*_gear);
    else
        Tweens::KillAll(*_gear);
}

} // namespace Game
