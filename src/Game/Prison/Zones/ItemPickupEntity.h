#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Data/Map/ItemPickupConfig.h"
#include "Game/World/Levels/MapEntity.h"

namespace Engine {
class ParticleSystem;
}

namespace Game {

class DropItemService;
class InventoryService;
class UpgradesService;
struct InventoryContent;

class ItemPickupView final : public Component {
public:
    /// What holds the item.
    SceneObject& PivotItem() const { return *_pivotItem; }
    void StopVfx();

private:
    Ref<SceneObject> _pivotItem;
    Ref<ParticleSystem> _vfx;
    BOOST_DESCRIBE_CLASS(ItemPickupView, (Component), (), (), (_pivotItem, _vfx))
};

/// A glowing spot with one unit of the item that expeditions are asked to bring. Without such an item, nothing shows.
class ItemPickupEntity final : public MapEntity {
public:
    explicit ItemPickupEntity(const ItemPickupConfig& config)
        : MapEntity(TargetType::ItemPickup, config.ID), _config(config)
    {
    }

    void Build() override { ShowWantedItem(); }
    /// Also for an item that is asked for after the level was built. It shows only one in a visit.
    void ShowWantedItem();

private:
    Inject<DropItemService> _dropItems;
    Inject<InventoryService> _inventory;
    Inject<const InventoryContent> _items;
    Inject<UpgradesService> _upgrades;
    const ItemPickupConfig& _config;
    bool _hasShown = false;
};

} // namespace Game
