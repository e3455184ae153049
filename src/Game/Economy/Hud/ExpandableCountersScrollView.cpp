#include "Game/Economy/Hud/ExpandableCountersScrollView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Clock.h"
#include "Engine/Core/Rounding.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/UICountersFactory.h"
#include "Game/Economy/Inventory/InventoryService.h"

namespace Game {

namespace {

constexpr float SlideSeconds = 0.2f;
/// So that the list does not jerk about when several resources change together.
constexpr double ScrollDelay = 0.5;

size_t RowOf(const SceneObject& counter)
{
    const auto& siblings = counter.Parent()->Children();
    return std::ranges::count_if(siblings.begin(), std::ranges::find(siblings, &counter), &SceneObject::IsActive);
}

} // namespace

ExpandableCountersScrollItemAnimation::ExpandableCountersScrollItemAnimation(VerticalLayout& itemsRoot,
                                                                             size_t visibleCount)
    : _itemsRoot(itemsRoot), _visibleCount(visibleCount), _defaultPadding(itemsRoot.Padding())
{
}

void ExpandableCountersScrollItemAnimation::MoveCounterToTop(SceneObject& counter)
{
    if (!counter.IsActive() || RowOf(counter) < _visibleCount || std::ranges::count(_queue, Ref(counter)) > 0)
        return;

    _queue.emplace_back(counter);
    if (_queue.size() > _visibleCount)
        _queue.pop_front();
    if (!_animation.IsPlaying())
        AnimateNext();
}

void ExpandableCountersScrollItemAnimation::AnimateNext()
{
    if (_queue.empty())
        return;

    auto& row = _queue.front()->GetComponent<RectTransform>();
    _queue.pop_front();
    row.Object().SetSiblingIndex(0);

    // The row's picture hangs on its lower edge, so it slides in as the row grows.
    const auto grow = [this, &row, size = row.Size()](float share) {
        LayoutPadding padding = _defaultPadding;
        padding.top -= _itemsRoot->Spacing() * (1 - share);
        _itemsRoot->SetPadding(padding);
        row.SetSize({size.x, size.y * share});
    };
    grow(0);
    _animation = Tweens::Between(*this, 0.f, 1.f, SlideSeconds, grow)
                     .SetEase(Ease::Linear)
                     .EndWith(row)
                     .OnComplete(*this, [this] { AnimateNext(); });
}

void ExpandableCountersScrollView::BuildView()
{
    _counters = _countersFactory->CreateCounters(
        _itemsRoot->Object(), _inventoryContent->GetRewardsIdsByType(InventoryType::Resource), false);
    for (const auto& counter : _counters)
        counter->Object().SetActive(NeedsShowing(counter->ItemId()));
    if (!_counters.empty())
        _counterHeight = _counters.front()->Object().GetComponent<RectTransform>().Size().y;
    _margins = _itemsRoot->Padding().top + _itemsRoot->Padding().bottom;
    _itemAnimation = Make<ExpandableCountersScrollItemAnimation>(*_itemsRoot, CeilToInt(_collapsedCount));

    _expandButton->OnClick().Subscribe(*this, [this] { SetExpanded(!_isExpanded); });
    _inventoryService->OnBalanceChanged().Subscribe(
        *this, [this](const InventoryChangeInfo& change) { HandleBalanceChanged(change.ItemId); });
    SetExpanded(false);
}

void ExpandableCountersScrollView::MoveResourceToTop(std::string_view itemId)
{
    if (const CounterBaseHud* counter = CounterOrNull(itemId); counter && !_isExpanded)
        _itemAnimation->MoveCounterToTop(counter->Object());
}

int ExpandableCountersScrollView::ActiveCounters() const
{
    const auto wasReceived = [this](const auto& counter) {
        return _inventoryService->WasItemEverReceived(counter->ItemId());
    };
    return static_cast<int>(std::ranges::count_if(_counters, wasReceived));
}

CounterBaseHud* ExpandableCountersScrollView::CounterOrNull(std::string_view itemId) const
{
    const auto counter = std::ranges::find(_counters, itemId, &CounterBaseHud::ItemId);
    return counter != _counters.end() ? counter->Get() : nullptr;
}

bool ExpandableCountersScrollView::NeedsShowing(std::string_view itemId) const
{
    return _inventoryService->WasItemEverReceived(itemId) &&
           (_inventoryService->HasItem(itemId) || _inventoryContent->GetItem(itemId).ShowWhenZero);
}

void ExpandableCountersScrollView::HandleBalanceChanged(std::string_view itemId)
{
    const CounterBaseHud* counter = CounterOrNull(itemId);
    if (!counter)
        return;

    counter->Object().SetActive(NeedsShowing(itemId));
    UpdateFrame();
    if (_isExpanded)
        ScrollToItem(counter->Object());
    else
        MoveResourceToTop(itemId);
}

void ExpandableCountersScrollView::SetExpanded(bool expanded)
{
    _isExpanded = expanded;
    _expandIcon->SetActive(!expanded);
    _collapseIcon->SetActive(expanded);
    _countersFactory->SortCounters(_counters);
    UpdateFrame();

    _scrollArea->ScrollTo({0, 0});
    _scrollBlockedUntil = 0;
    // Collapsed, it leaves the finger to the joystick.
    _scrollArea->SetEnabled(expanded);
    _scrollArea->Object().GetComponent<Image>().SetCatchesTouches(expanded);
}

void ExpandableCountersScrollView::UpdateFrame()
{
    _expandButton->Object().SetActive(_isExpanded || static_cast<float>(ActiveCounters()) > _collapsedCount);

    const float mostRows = _isExpanded ? _expandedCount : _collapsedCount;
    _scrollView->SetSize({_scrollView->Size().x, HeightOf(mostRows)});

    // The button hangs on the frame, which ends with the last row.
    const auto shown =
        static_cast<float>(std::ranges::count_if(_itemsRoot->Object().Children(), &SceneObject::IsActive));
    auto& frame = Object().GetComponent<RectTransform>();
    frame.SetSize({frame.Size().x, HeightOf(std::clamp(shown, 1.f, mostRows))});
}

float ExpandableCountersScrollView::HeightOf(float rows) const
{
    return (std::ceil(rows) - 1) * _itemsRoot->Spacing() + rows * _counterHeight + _margins;
}

void ExpandableCountersScrollView::ScrollToItem(const SceneObject& counter)
{
    if (Clock::GameTime() < _scrollBlockedUntil || !counter.IsActive())
        return;

    const float atTop = static_cast<float>(RowOf(counter)) * (_counterHeight + _itemsRoot->Spacing());
    const float atBottom = atTop + _counterHeight + _margins - _scrollView->Size().y;
    _scrollArea->ScrollTo({0, std::min(std::max(_scrollArea->Offset().y, atBottom), atTop)});
    _scrollBlockedUntil = Clock::GameTime() + ScrollDelay;
}

} // namespace Game
