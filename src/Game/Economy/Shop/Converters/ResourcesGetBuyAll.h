#pragma once

#include "Game/Economy/Widgets/CurrencyButtonView.h"

namespace Game {

class ResourcesGetItem;
struct InventoryContent;

/// Buys all rows that are still open, for the sum of their prices.
class ResourcesGetBuyAll final : public Component {
public:
    void BuildView(const std::vector<Ref<ResourcesGetItem>>& orders);

    /// After a row has changed. The cells keep the amounts with which they were built.
    void UpdateView();

private:
    struct Line {
        Ref<ResourcesGetItem> order;
        Ref<SceneObject> cell;
    };

    Price CalculatePrice() const;
    void HandleBuyAll();

    Ref<CurrencyButtonView> _buyAllButton;
    Ref<SceneObject> _cellsRoot;

    Inject<const InventoryContent> _inventoryContent;
    std::vector<Line> _lines;

    BOOST_DESCRIBE_CLASS(ResourcesGetBuyAll, (Component), (), (), (_buyAllButton, _cellsRoot))
};

} // namespace Game
