#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"

namespace Game {

class BaseTooltip;
class Cost;
class InventoryService;
class KeyUpgradeController;
class KeyUpgradeTooltip;
class StagesControllerEntity;
class UIRoots;
class UpgradesService;
struct InventoryContent;
struct InventoryItem;
struct KeyUpgradeTooltipCarAddonData;
struct KeyUpgradeTooltipData;
struct KeyUpgradeTooltipToolAddonData;

/// Opens and closes the `KeyUpgradeTooltip` of one object, and lets its buttons act on the object's upgrade. If that
/// takes an item that the player has yet to discover, a hint at the item is shown in its place.
class KeyUpgradePresenter final : public BaseDisposable {
public:
    /// All four throw if a tooltip is open, or if there is no upgrade to show.
    void ShowTooltipDefault(StagesControllerEntity& stages, Vector3 position);
    void ShowTooltip(KeyUpgradeController& controller, const KeyUpgradeTooltipData& data, Vector3 position);
    void ShowTooltipTool(KeyUpgradeController& controller, const KeyUpgradeTooltipData& data,
                         const KeyUpgradeTooltipToolAddonData& addon, Vector3 position);
    /// A car completes its upgrade by itself, after `onFinishRequested`, and the tooltip stays open meanwhile.
    void TryShowTooltipCar(KeyUpgradeController& controller, const KeyUpgradeTooltipData& data,
                           const KeyUpgradeTooltipCarAddonData& addon, Vector3 position,
                           std::function<void()> onFinishRequested);

    /// Harmless if none is open.
    void CloseTooltip();

    bool IsKeyTooltipCreated() const;
    /// Throws unless it is created.
    Game::KeyUpgradeTooltip& KeyUpgradeTooltip() const;

private:
    const InventoryItem* UndiscoveredItemOrNull(const Cost& cost) const;
    void ShowRequirement(const InventoryItem& item, Vector3 position);
    void ShowKeyTooltip(KeyUpgradeController& controller, const KeyUpgradeTooltipData& data, Vector3 position);
    void HandleUpgradeCompleted(KeyUpgradeController& controller);

    Inject<UIRoots> _uiRoots;
    Inject<UpgradesService> _upgrades;
    Inject<InventoryService> _inventory;
    Inject<InventoryContent> _inventoryContent;

    Ref<BaseTooltip> _tooltip;
    /// Lasts while the key tooltip is open. One that is closing acts on nothing.
    Owned<BaseDisposable> _viewSubscriptions{*this};
    /// Only for a car.
    std::function<void()> _onCarFinishRequested;
};

} // namespace Game
