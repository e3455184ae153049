/*
 * Keeps the stock of a shelf as a count of provides and derives from it how many items are shown.
 * The receiver, landed flights and direct calls add the provides of one item, while the provider
 * takes away a single provide. Both ways end in ChangeProvides, which updates the spots, the
 * shelves service, the save and the listeners. Build has to run before any of this, and it
 * restores the count before it creates the stages, which display it.
 */
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"

#include "Game/Data/Saved/ShelvesSaveData.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Prison/Rooms/NeedsPlacesService.h"
#include "Game/Prison/Rooms/Supply/CapacityBubble.h"
#include "Game/Prison/Rooms/Supply/ItemReceiverEntity.h"
#include "Game/Prison/Rooms/Supply/ShelfView.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Player/ItemsProviderEntity.h"

namespace Game {

namespace {

constexpr int NothingSaved = -1;

} // namespace

NeedsRoomType FirstNeedOf(const ShelfConfig& shelf)
{
    if (shelf.NeedsTypes.empty())
        throw std::runtime_error("The shelf '" + shelf.ID + "' has no NeedsTypes.");
    return shelf.NeedsTypes.front();
}

ShelfEntity::ShelfEntity(const ShelfConfig& config, int amountOfProvidesPerItem, Game::CarryType carryType,
                         int capacity)
    : StagedEntity(TargetType::Shelf, config.ID),
      _config(config),
      _amountOfProvidesPerItem(amountOfProvidesPerItem),
      _carryType(carryType),
      _fixedCapacity(capacity)
{
}

void ShelfEntity::Build()
{
    // SetProvides divides by this number, so zero has to be stopped before Restore runs.
    if (_amountOfProvidesPerItem < 1)
        throw std::runtime_error(fmt::format("An item on the shelf '{}' must serve at least once, not {} times.", Id(),
                                             _amountOfProvidesPerItem));
    if (_config.ItemReceiverConfig.CarryType != Game::CarryType::None)
        _receiver = Make<ItemReceiverEntity>(_config.ItemReceiverConfig, nullptr, [this] { ReceiveItem(); });
    _provider = Make<ItemsProviderEntity>(_config.ItemProvider, _config.ItemsSpawnPosition, _carryType,
                                          [this] { ProvideItem(); });
    _capacityBubbleCreator = Make<CapacityBubbleCreatorEntity>(_config, _carryType);
    // Sets only the count. The spots and the shelves service follow in CreateStage, as the
    // capacity may depend on the current stage.
    Restore();

    const auto& view = CreateView<ShelfView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    view.OnPlayerStay().Subscribe(*this, [this] {
        if (_isTooltipVisible)
            _capacityBubbleCreator->CreateBubble();
    });
    view.OnPlayerExit().Subscribe(*this, [this] { _capacityBubbleCreator->DisposeBubble(); });
    if (_receiver)
        _receiver->ServePlayerIn(view.Trigger());
    _provider->ServePlayerIn(view.Trigger());

    CreateStages({.stages = _config.StageConfigs,
                  .initialStageIndex = _config.InitialStageIndex,
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace});
}

void ShelfEntity::Restore()
{
    const int saved = _saves->GetShelfState(Id()).StoredValue;
    // A saved 0 is a shelf that was emptied, and it stays empty; only the marker -1 brings the
    // initial stock. With 3 provides per item and 4 initial items a new shelf starts at 12.
    SetProvides(saved == NothingSaved ? _amountOfProvidesPerItem * _config.InitialItemsCount : std::max(saved, 0));
}

Owned<StageEntity> ShelfEntity::CreateStage(int, SceneObject& view)
{
    auto stage = Make<StageEntity>(view);
    view.GetComponent<ShelfStageView>().BuildView(_itemsCount,
                                                  _inventoryContent->GetCarryItem(_carryType).TemplateLink.GetAsset());
    // A new stage can change the capacity while the count stays the same, so a shelf that was full
    // may have to open its receiver again.
    Refresh();
    return stage;
}

int ShelfEntity::Capacity() const
{
    if (_fixedCapacity != CapacityOfStages)
        return _fixedCapacity;
    // Throws if the current stage has no entry in the config.
    return _config.StageConfigs.at(Stages().Index().CurrentStageIndex()).Capacity;
}

void ShelfEntity::ReceiveItem()
{
    // Whoever calls, the check is made here, so an accepted item fits as a whole. With capacity 2
    // and 3 provides per item, 4 provides are 2 items and the shelf is full; at 3 provides it is 1
    // item, and a new one brings the count to 6.
    if (!IsFull())
        ChangeProvides(_amountOfProvidesPerItem, _onItemReceived);
}

void ShelfEntity::ReceiveItems(int count)
{
    for (; count > 0 && !IsFull(); --count)
        ReceiveItem();
}

void ShelfEntity::StartFlight(Vector3 startPosition)
{
    auto& stage = BuiltStages().at(Stages().Index().CurrentStageIndex())->View()->GetComponent<ShelfStageView>();
    // The item counts only when it lands. The shelf may have filled up in the meantime, which
    // ReceiveItem checks again.
    stage.StartFlight(startPosition, [this] { ReceiveItem(); });
}

void ShelfEntity::ProvideItem()
{
    if (!IsEmpty())
        ChangeProvides(-1, _onItemProvided);
}

void ShelfEntity::SetProvides(int count)
{
    _availableProvidesCount = count;
    // Rounds up, so an item in use still takes its place: with 3 provides per item, 7 provides are
    // 3 items and 6 are 2.
    _itemsCount.Set(count / _amountOfProvidesPerItem + (count % _amountOfProvidesPerItem > 0 ? 1 : 0));
}

void ShelfEntity::ChangeProvides(int change, Subject<>& news)
{
    // The order matters to listeners: when the news goes out, the count, the spots, the shelves
    // service and the save already agree.
    SetProvides(_availableProvidesCount + change);
    Refresh();
    _saves->SetShelfState(Id(), {_availableProvidesCount});
    news.Emit();
    _needsPlaces->NotifyShelfItemsAmountChanged();
}

void ShelfEntity::SetTooltipVisibleState(bool isVisible)
{
    // Acts only on the change from visible to hidden. When it is switched on again, the next stay
    // of the player creates the bubble.
    if (std::exchange(_isTooltipVisible, isVisible) && !isVisible)
        _capacityBubbleCreator->DisposeBubble();
}

void ShelfEntity::SetInteractionState(bool canInteract)
{
    _canInteract = canInteract;
    RefreshSpots();
}

void ShelfEntity::RefreshSpots()
{
    // A full shelf hides its receiver unless KeepOnFull is set; even then ReceiveItem adds
    // nothing.
    if (_receiver)
        _receiver->SetActivatedView(_canInteract && (!IsFull() || _config.ItemReceiverConfig.KeepOnFull));
    _provider->SetActive(_canInteract && !IsEmpty());
}

void ShelfEntity::Refresh()
{
    RefreshSpots();
    _shelves->Set(_config, {_itemsCount.Value(), Capacity()});
}

} // namespace Game
