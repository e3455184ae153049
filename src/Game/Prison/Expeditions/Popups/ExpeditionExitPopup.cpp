/*
 * Lists the haul as cells, wires the leave and stay buttons to one callback, and sells the
 * doubling for gems. The rewards controller holds the truth about amounts and the doubled flag;
 * cells hold their own copy of the number for display. The layout is derived from both, so it is
 * updated after the cells are made and again after a doubling.
 */
#include "Game/Prison/Expeditions/Popups/ExpeditionExitPopup.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Expeditions/ExpeditionRewardsController.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionResourceCell.h"

namespace Game {

void ExpeditionExitPopup::BuildView(std::function<void(bool leaves)> onButtonClicked)
{
    BuildFrame();
    for (const Ref<Button>& button : _closeButtons)
        button->OnClick().Subscribe(*this, [onButtonClicked] { onButtonClicked(false); });
    for (const Ref<Button>& button : _exitButtons)
        button->OnClick().Subscribe(*this, [onButtonClicked] { onButtonClicked(true); });
    _gemButton->BuildView(
        {InventoryItems::Gem, static_cast<float>(_content->ExpeditionDoubleRewardsGemCost)}, [this] { DoubleReward(); },
        "expedition_double");

    CreateCells();
    UpdateLayout();
    OnShow();
}

void ExpeditionExitPopup::CreateCells()
{
    std::vector<std::string> found;
    for (const auto& [id, amount] : _rewards->Rewards())
        found.push_back(id);
    // The lookup by id cannot fail, since the ids were taken from the same map. Ids that are no
    // known item get no cell.
    for (const InventoryItem* item : InExpeditionOrder(found, *_inventoryContent))
        _cells.emplace_back(ExpeditionResourceCell::Create(*_rewardsRoot, *item, _rewards->Rewards().at(item->ItemId),
                                                           _rewards->IsAlreadyDoubledReward()));
    _rewardsRoot->SetActive(!_cells.empty());
    _nothingFound->SetActive(_cells.empty());
}

void ExpeditionExitPopup::DoubleReward()
{
    // Comes before UpdateLayout, which reads the doubled flag and then hides the gem button. That
    // matters because the cells double their number on every call.
    _rewards->MultiplyReward();
    for (const Ref<ExpeditionResourceCell>& cell : _cells)
        cell->MultiplyReward();
    UpdateLayout();
}

void ExpeditionExitPopup::UpdateLayout()
{
    // Twice nothing is not for sale.
    const bool canDouble =
        _content->ExpeditionDoubleRewardsEnabled && !_rewards->IsAlreadyDoubledReward() && !_cells.empty();
    _defaultButtonsRoot->SetActive(!canDouble);
    _doubleButtonsRoot->SetActive(canDouble);
    _gemButtonRoot->SetActive(canDouble);
}

} // namespace Game
