#pragma once

#include "Game/Economy/Hud/PopupWithCounters.h"

namespace Game {

class AnalyticsContextService;
class Cost;
class InventoryService;
class ResourceConverterService;
struct Price;

/// A row for each item of a cost that can be bought.
class ResourcesGetPopup final : public PopupWithCounters {
public:
    void BuildView(const Cost& cost);
    void OnShow() override;

private:
    bool TryCreateBuyOrder(const Price& price);

    Ref<SceneObject> _itemsRoot;
    float _delayBeforeItems = 0;
    float _delayBetweenItems = 0.07f;

    Inject<InventoryService> _inventory;
    Inject<ResourceConverterService> _converter;
    Inject<AnalyticsContextService> _analyticsContext;
    std::vector<Ref<SceneObject>> _rows;

    BOOST_DESCRIBE_CLASS(ResourcesGetPopup, (PopupWithCounters), (), (),
                         (_itemsRoot, _delayBeforeItems, _delayBetweenItems))
};

} // namespace Game
