/*
 * Draws the state of the box from amounts handed in: a fill stage on the box, a tooltip with a
 * cell for each kind, and a banner. The tooltip's BuildView must come before ShowItems, which uses
 * the limit and the colour stored there.
 */
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxViews.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/ResourceMap/Expedition_UI/ExpeditionWorkersBoxHudNotification.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/HalvexTools/IntExtends.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

#include <cmath>

namespace Game {

void ExpeditionWorkersBoxView::SetFilledPercent(float percent)
{
    // Rounding up lets the smallest amount show the first stage. With four stages, 0.3 gives index
    // 1 and 1 gives index 3, while 0 gives -1, which matches no stage.
    const int shown = static_cast<int>(std::ceil(static_cast<float>(_fillStages.size()) * Clamp01(percent))) - 1;
    for (int index = 0; index < std::ssize(_fillStages); ++index)
        _fillStages[index]->SetActive(index == shown);
}

void ExpeditionsTooltipResourcesBoxState::BuildView(FollowPositionData followData, int maxItemsCount)
{
    AddFollowLogic(followData);
    _maxItemsCount = maxItemsCount;
    // Kept because ShowItems overwrites the colour when the box is full and must be able to put it
    // back.
    _defaultColor = _amountText->GetColor();
    HideImmediately();
}

void ExpeditionsTooltipResourcesBoxState::ShowItems(const ItemCounts& items)
{
    for (const auto& [id, cell] : _cells) {
        // The entry stays in the map with an empty reference, from which the loop below makes a
        // new cell if the kind returns.
        if (cell && !items.contains(id))
            cell->Object().Destroy();
    }
    for (const auto& [id, count] : items) {
        Ref<RewardItemCell>& cell = _cells[id];
        if (!cell) {
            cell = Instantiate<RewardItemCell>(*this, _cellTemplate, *_rowsRoot);
            cell->BuildView(_inventoryContent->GetItem(id).IconLink);
        }
        cell->UpdateText(IntExtends::ToFormatNumber(static_cast<float>(count)));
    }

    const int total = TotalOf(items);
    _amountText->SetColor(total < _maxItemsCount ? _defaultColor : _boxFilledColor);
    _amountText->SetParameters({total, _maxItemsCount});
}

void ExpeditionWorkersBoxHudNotificationEntity::ShowNotification()
{
    // The banner and its completion callback belong to this new owner, so replacing it ends both
    // for an earlier banner.
    _banner = Make<BaseDisposable>();
    const auto animator =
        Instantiate<PendraAnimator>(*_banner, ResourceMap::Expedition_UI::ExpeditionWorkersBoxHudNotification,
                                    _hud->GetRootByType(HudRootType::TopNotification));
    animator->BuildSequence(*_banner, "Show").OnComplete(*_banner, [this] { _banner.Reset(); });
}

} // namespace Game
