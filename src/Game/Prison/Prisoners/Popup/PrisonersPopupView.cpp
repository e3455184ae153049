#include "Game/Prison/Prisoners/Popup/PrisonersPopupView.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/UICountersFactory.h"
#include "Game/Prison/Prisoners/PrisonersPopupCreatorService.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/ToHexRgb.h"
#include "Lumeno/Lumeno.h"

#include <fmt/format.h>

namespace Game {

namespace {

/// A full prison has many. They appear one after the other anyway, and the popup opens without a hitch.
constexpr int NewCellsInAFrame = 4;

/// Tells the number of inmates and of beds, now and whenever one of them may have changed.
void WatchOccupancy(BaseDisposable& owner, const PrisonersProperties& prisoners,
                    std::function<void(int inmates, int capacity)> show)
{
    const auto refresh = [&prisoners, show](const auto&) {
        show(CountInmates(prisoners.ActivePrisoners.Items()), prisoners.MaxPrisonersCount.Value());
    };
    // Each of these subscriptions ends with its prisoner.
    const auto watch = [&owner, refresh](const auto& prisoner) {
        prisoner->IsInPrison.Changes().Subscribe(owner, refresh);
    };
    std::ranges::for_each(prisoners.ActivePrisoners, watch);
    prisoners.ActivePrisoners.OnAdd().Subscribe(owner, watch);
    prisoners.MaxPrisonersCount.Subscribe(owner, refresh);
}

} // namespace

void PrisonersPopupView::BuildView(const SortedPrisoners& sortedPrisoners, CurrentPrisoner& currentPrisoner,
                                   std::function<void()> onFindPrisonerButtonClick)
{
    CloseOnClick(*_closeButton);
    const auto currencies = _inventoryContent->GetRewardsIdsByType(InventoryType::Currency);
    _counters->CreatePopupCounters(*_countersRoot, currencies);
    _characterCard->BuildView(currentPrisoner, std::move(onFindPrisonerButtonClick));

    const auto markStale = [this](const auto&...) { _isListStale = true; };
    sortedPrisoners.OnAdd().Subscribe(Disposables(), markStale);
    sortedPrisoners.OnReplace().Subscribe(Disposables(), markStale);
    sortedPrisoners.OnRemove().Subscribe(Disposables(), [this](const std::string& id, int) {
        if (const auto cell = _cells.extract(id))
            cell.mapped()->Object().Destroy();
    });
    FrameLoop::At(FramePoint::LateUpdate).Subscribe(Disposables(), [this, &sortedPrisoners, &currentPrisoner] {
        if (std::exchange(_isListStale, false))
            UpdateScroll(sortedPrisoners, currentPrisoner);
    });

    WatchOccupancy(Disposables(), *_prisoners,
                   [this](int inmates, int capacity) { OnPrisonersCountChanged(inmates, capacity); });
    MakeRoomForBanner();
    TrackOpening();
    OnShow();
}

void PrisonersPopupView::UpdateScroll(const SortedPrisoners& sortedPrisoners, CurrentPrisoner& currentPrisoner)
{
    auto inOrder = _prisoners->ActivePrisoners.Items();
    std::ranges::sort(inOrder, {},
                      [&](const auto& prisoner) { return *sortedPrisoners.GetOrNull(prisoner->PrisonerID); });

    int position = 0;
    int newCells = 0;
    for (const auto& prisoner : inOrder) {
        const bool isNew = !_cells.contains(prisoner->PrisonerID);
        if (isNew && ++newCells > NewCellsInAFrame) {
            _isListStale = true;
            return;
        }
        Ref<PrisonerUIOptionView>& cell = _cells[prisoner->PrisonerID];
        if (isNew) {
            cell = Instantiate<PrisonerUIOptionView>(*this, _optionTemplate, _options->Object());
            cell->BuildView(currentPrisoner, prisoner);
        }
        cell->Object().SetSiblingIndex(position++);
        if (isNew && IsShown(GetAnimationState()))
            cell->OnShow();
    }
}

void PrisonersPopupView::OnPrisonersCountChanged(int inmates, int capacity)
{
    const Color color = inmates < capacity ? _availableColor : _fullColor;
    _prisonersCount->SetValue(std::to_string(inmates), {std::to_string(capacity), ToHexRgb(color)});
}

void PrisonersPopupView::MakeRoomForBanner()
{
    LayoutPadding padding = _options->Padding();
    padding.bottom += std::ceil(Lumeno::GetBackgroundBannerSize());
    _options->SetPadding(padding);
}

void PrisonersPopupView::TrackOpening() const
{
    const std::string occupancy =
        fmt::format("{}_{}", CountInmates(_prisoners->ActivePrisoners.Items()), _prisoners->MaxPrisonersCount.Value());
    Lumeno::trackEvent("view_prisoner_open", 1, occupancy, _analyticsContext->Json());
}

void PrisonersPopupView::OnShow()
{
    UiPopup::OnShow();
    for (const auto& [id, cell] : _cells)
        cell->OnShow();
}

void PrisonersPopupView::OnHide()
{
    // The cells first: the end of hiding may destroy them all.
    for (const auto& [id, cell] : _cells)
        cell->OnHide();
    UiPopup::OnHide();
}

void PrisonersButtonHud::BuildView()
{
    _button->OnClick().Subscribe(*this, [this] { _popups->ShowPrisonersPopup(); });
    WatchOccupancy(*this, *_prisoners, [this](int inmates, int capacity) {
        _amountText->SetValue(std::to_string(inmates), {std::to_string(capacity)});
    });
}

} // namespace Game
