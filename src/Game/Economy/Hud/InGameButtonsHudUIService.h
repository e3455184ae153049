#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/Data/Values/HudRootType.h"

#include <string_view>

namespace Engine {
class SceneObject;
}

namespace Game {

class ExpandableCountersScrollView;
class InGameButtonsHudUIView;
class UICountersFactory;
class UIService;
struct InventoryContent;

/// Builds the HUD of each mode with its counters, and gives the other features their places on it. It is hidden while a
/// screen is open.
class InGameButtonsHudUIService final : public BaseDisposable, public ILevelBuilder {
public:
    InGameButtonsHudUIService(UIService& uiService, const UICountersFactory& countersFactory,
                              const InventoryContent& inventoryContent);

    /// Before all who ask for a root.
    int Priority() const override { return 10; }
    void BuildLevel() override;
    void DisposeScreen() { _screen.Reset(); }

    /// It has the size of what belongs there. Throws while there is no HUD.
    SceneObject& GetRootByType(HudRootType type) const;

    /// Brings that resource's counter into view, unless the list is expanded.
    void RequestCounterShow(std::string_view resourceId);

    bool IsHudAnimationInProgress() const;

private:
    void BuildCounters();

    UIService& _uiService;
    const UICountersFactory& _countersFactory;
    const InventoryContent& _inventoryContent;
    Owned<BaseDisposable> _screen{*this};
    Ref<InGameButtonsHudUIView> _view;
    Ref<ExpandableCountersScrollView> _resourceCounters;
};

} // namespace Game
