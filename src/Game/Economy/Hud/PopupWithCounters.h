#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

class UICountersFactory;
struct InventoryContent;

/// A popup in which the player spends or earns, and so sees his currencies. Its template is `Base/PopupWithCounters`.
class PopupWithCounters : public UiPopup {
protected:
    /// For `BuildView`: makes the counters, and wires the close button.
    void BuildFrame();

    Inject<const InventoryContent> _inventoryContent;

private:
    Ref<SceneObject> _counterRoot;
    Inject<UICountersFactory> _countersFactory;

    BOOST_DESCRIBE_CLASS(PopupWithCounters, (UiPopup), (), (), (_counterRoot))
};

} // namespace Game
