#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class CapacityBubbleCreatorEntity;
class GlobalSaveService;
class ItemReceiverEntity;
class ItemsProviderEntity;
class NeedsPlacesService;
class ShelvesService;
struct InventoryContent;

/// The need whose goods a shelf holds. Throws if it names none.
NeedsRoomType FirstNeedOf(const ShelfConfig& shelf);

/// Stores carried goods. They come by its receiver or by a flight, and leave by its provider. One item may serve
/// several uses, called provides: these are what is counted and saved.
class ShelfEntity final : public StagedEntity {
public:
    static constexpr int CapacityOfStages = -1;

    ShelfEntity(const ShelfConfig& config, int amountOfProvidesPerItem, Game::CarryType carryType,
                int capacity = CapacityOfStages);

    void Build() override;

    const ShelfConfig& Config() const { return _config; }
    Game::CarryType CarryType() const { return _carryType; }
    SceneObject& View() const { return RootObject(); }
    CapacityBubbleCreatorEntity& CapacityBubbleCreator() const { return *_capacityBubbleCreator; }

    /// Those that have a provide left.
    const ReactiveProperty<int>& ItemsCount() const { return _itemsCount; }
    int AvailableProvidesCount() const { return _availableProvidesCount; }
    int Capacity() const;
    bool IsEmpty() const { return _itemsCount.Value() <= 0; }
    bool IsFull() const { return _itemsCount.Value() >= Capacity(); }

    /// What does not fit is lost.
    void ReceiveItem();
    void ReceiveItems(int count);
    /// An item flies from there, and is received when it lands.
    void StartFlight(Vector3 startPosition);
    /// Uses up one provide. Does nothing on an empty shelf.
    void ProvideItem();

    const Subject<>& OnItemReceived() const { return _onItemReceived; }
    const Subject<>& OnItemProvided() const { return _onItemProvided; }

    /// Whether a player who stands near sees the bubble. He does at first.
    void SetTooltipVisibleState(bool isVisible);
    /// Whether carriers can bring and take. They can at first.
    void SetInteractionState(bool canInteract);

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void Restore();
    void SetProvides(int count);
    void ChangeProvides(int change, Subject<>& news);
    void RefreshSpots();
    void Refresh();

    Inject<ShelvesService> _shelves;
    Inject<GlobalSaveService> _saves;
    Inject<const InventoryContent> _inventoryContent;
    Inject<NeedsPlacesService> _needsPlaces;

    const ShelfConfig& _config;
    int _amountOfProvidesPerItem;
    Game::CarryType _carryType;
    int _fixedCapacity;

    int _availableProvidesCount = 0;
    bool _canInteract = true;
    bool _isTooltipVisible = true;
    ReactiveProperty<int> _itemsCount{*this};
    Subject<> _onItemReceived{*this};
    Subject<> _onItemProvided{*this};

    /// Empty if nothing can be put on the shelf.
    Owned<ItemReceiverEntity> _receiver{*this};
    Owned<ItemsProviderEntity> _provider{*this};
    Owned<CapacityBubbleCreatorEntity> _capacityBubbleCreator{*this};
};

} // namespace Game
