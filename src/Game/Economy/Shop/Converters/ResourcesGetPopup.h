#pragma once

#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/PopupWithCounters.h"

namespace Game {

class AnalyticsContextService;
class Cost;
class InventoryService;
class ResourceConverterService;
class ResourcesGetItem;
struct Price;

/// A row for each item of a cost that can be bought. The later versions add to it.
class ResourcesGetPopup : public PopupWithCounters {
public:
    void BuildView(const Cost& cost);
    void OnShow() override;

protected:
    /// When the rows are built, before the popup is shown.
    virtual void BuildExtras() {}

    std::vector<Ref<ResourcesGetItem>> _rows;
    float _delayBeforeItems = 0;
    float _delayBetweenItems = 0.07f;

private:
    bool TryCreateBuyOrder(const Price& price);

    Ref<SceneObject> _itemsRoot;
    std::shared_ptr<const Template> _itemTemplate;

    Inject<InventoryService> _inventory;
    Inject<ResourceConverterService> _converter;
    Inject<AnalyticsContextService> _analyticsContext;

    BOOST_DESCRIBE_CLASS(ResourcesGetPopup, (PopupWithCounters), (), (_delayBeforeItems, _delayBetweenItems),
                         (_itemsRoot, _itemTemplate))
};

} // namespace Game
