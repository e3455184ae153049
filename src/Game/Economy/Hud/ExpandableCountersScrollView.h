#pragma once

#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Game/Economy/Hud/Counters.h"

#include <deque>

namespace Game {

class UICountersFactory;
struct InventoryContent;

/// Slides counters in at the top of their list, one after the other.
class ExpandableCountersScrollItemAnimation final : public BaseDisposable {
public:
    ExpandableCountersScrollItemAnimation(VerticalLayout& itemsRoot, size_t visibleCount);

    /// Unless it is hidden, or among the visible ones already.
    void MoveCounterToTop(SceneObject& counter);

private:
    void AnimateNext();

    Ref<VerticalLayout> _itemsRoot;
    size_t _visibleCount;
    LayoutPadding _defaultPadding;
    std::deque<Ref<SceneObject>> _queue;
    Tween _animation;
};

/// The counters of the resources that the player has. Collapsed, it shows those that changed last; expanded, it
/// scrolls.
class ExpandableCountersScrollView final : public Component {
public:
    void BuildView();

    /// Only while it is collapsed.
    void MoveResourceToTop(std::string_view itemId);

    /// How many of the resources the player has ever had.
    int ActiveCounters() const;

private:
    CounterBaseHud* CounterOrNull(std::string_view itemId) const;
    bool NeedsShowing(std::string_view itemId) const;
    void HandleBalanceChanged(std::string_view itemId);

    void SetExpanded(bool expanded);
    void UpdateFrame();
    float HeightOf(float rows) const;
    void ScrollToItem(const SceneObject& counter);

    Ref<RectTransform> _scrollView;
    Ref<ScrollArea> _scrollArea;
    Ref<VerticalLayout> _itemsRoot;
    Ref<Button> _expandButton;
    Ref<SceneObject> _expandIcon;
    Ref<SceneObject> _collapseIcon;
    float _collapsedCount = 3;
    float _expandedCount = 7.5f;

    Inject<InventoryService> _inventoryService;
    Inject<const InventoryContent> _inventoryContent;
    Inject<UICountersFactory> _countersFactory;
    std::vector<Ref<CounterBaseHud>> _counters;
    Owned<ExpandableCountersScrollItemAnimation> _itemAnimation{*this};
    float _counterHeight = 0;
    float _margins = 0;
    /// In game time.
    double _scrollBlockedUntil = 0;
    bool _isExpanded = false;

    BOOST_DESCRIBE_CLASS(ExpandableCountersScrollView, (Component), (), (),
                         (_scrollView, _scrollArea, _itemsRoot, _expandButton, _expandIcon, _collapseIcon,
                          _collapsedCount, _expandedCount))
};

} // namespace Game
