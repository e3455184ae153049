/*
 * Fills the popup that sets the local and the server's game side by side, and passes each click on
 * to the opener as a decision.
 */
#include "Game/Services/Cloud/SaveConflictPopup.h"

#include "Engine/Core/DateFormat.h"
#include "Engine/Scene/SceneObject.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void SaveConflictPopupOption::BuildView(const ConflictedSaveState& save)
{
    // A default time means that this game was never uploaded, and the other root is shown in place
    // of a date.
    const bool hasDate = save.SaveDateTime != OffsetTime();
    _validDateRoot->SetActive(hasDate);
    _noDateRoot->SetActive(!hasDate);
    if (hasDate) {
        _saveTime->SetValue(FormatShortTime(save.SaveDateTime.utc));
        _saveDate->SetValue(FormatShortDate(save.SaveDateTime.utc));
    }

    for (const SaveParameterCell& cell : _resourceCells) {
        const auto item = save.Inventory.Items.find(cell.Id);
        // An item that the inventory does not list is shown as 0, so no cell keeps an old text.
        const int amount = item == save.Inventory.Items.end() ? 0 : item->second.Amount;
        cell.CellText->SetText(IntExtends::ToFormatNumber(static_cast<float>(amount)));
    }
    _levelText->SetText(std::to_string(save.PrisonLevel.LastLevelRewarded));
}

void SaveConflictPopup::BuildView(const SaveConflictResult& savesData,
                                  const std::function<void(SaveConflictDecision)>& onDecisionMade)
{
    _localSaveOption->BuildView(savesData.LocalSaveState);
    _serverSaveOption->BuildView(savesData.ServerSaveState);
    // Each handler holds its own copy of the callback, as the reference ends with this call while
    // clicks come later.
    _goButtonKeep->OnClick().Subscribe(*this, [onDecisionMade] { onDecisionMade(SaveConflictDecision::Keep); });
    _goButtonRestore->OnClick().Subscribe(*this, [onDecisionMade] { onDecisionMade(SaveConflictDecision::Restore); });
    OnShow();
}

} // namespace Game
