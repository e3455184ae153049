#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Game {

class CounterBaseHud;
struct InventoryContent;

/// Makes the counters of the HUD and of popups. Each ends with its `root`.
class UICountersFactory final {
public:
    explicit UICountersFactory(const InventoryContent& inventoryContent) : _inventoryContent(inventoryContent) {}

    /// Throws `std::out_of_range` for an item that is no currency, resource or energy.
    CounterBaseHud& CreateCounter(SceneObject& root, std::string_view itemId, bool interactable) const;

    /// In the order of the content.
    std::vector<Ref<CounterBaseHud>> CreateCounters(SceneObject& root, const std::vector<std::string>& itemIds,
                                                    bool interactable) const;
    void CreatePopupCounters(SceneObject& root, const std::vector<std::string>& itemsToShow) const;

    /// Puts them first among their siblings, in the order of the content. Those that it does not name stay behind.
    void SortCounters(const std::vector<Ref<CounterBaseHud>>& counters) const;

private:
    const InventoryContent& _inventoryContent;
};

} // namespace Game
