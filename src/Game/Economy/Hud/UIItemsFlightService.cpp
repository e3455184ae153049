/*
 * Holds the receivers of flying icons and the flights under way. A new flight looks up a receiver
 * by item, plays its sound, starts its entity and joins the list. It leaves when its icons' tween
 * completes or when the last entry of its receiver is removed. Both ways lead through
 * `EndFlights`, which tells the listeners.
 */
#include "Game/Economy/Hud/UIItemsFlightService.h"

#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/FlyAwayFlightEntity.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Keys/Sounds.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Screens/UIRoots.h"

#include <ranges>

namespace Game {

namespace {

std::string_view ReceiveSoundOf(std::string_view itemId)
{
    if (itemId == InventoryItems::XP)
        return Sounds::XpReceive;
    if (itemId == InventoryItems::Gem)
        return Sounds::GemsAppear;
    if (itemId == InventoryItems::Dollar)
        return Sounds::MoneyAppear;
    return Sounds::ResourcesReceive;
}

} // namespace

UIItemsFlightService::UIItemsFlightService(const InventoryContent& inventoryContent, IAudioService& audioService,
                                           const UIRoots& uiRoots)
    : _inventoryContent(inventoryContent), _audioService(audioService), _uiRoots(uiRoots)
{
}

void UIItemsFlightService::RemoveItemReceiver(const FlightItemReceiverData& data)
{
    // Both ids must match, as one receiver may be registered for several items.
    std::erase_if(_itemReceivers, [&](const FlightItemReceiverData& receiver) {
        return receiver.ReceiverId == data.ReceiverId && receiver.TargetItemId == data.TargetItemId;
    });
    // A flight goes on while any entry with its receiver id is left. If one id is registered for
    // Gem and Dollar, removing the Gem entry ends nothing; removing the Dollar entry as well ends
    // its flights.
    EndFlights([this](const ActiveSequence& flight) {
        return std::ranges::count(_itemReceivers, flight.ReceiverId, &FlightItemReceiverData::ReceiverId) == 0;
    });
}

void UIItemsFlightService::CreateItemFlight(const UIItemFlightData& data)
{
    // The override is compared with `TargetItemId`, just as the item id would be, and not with
    // `ReceiverId`. Sound and icon still go by `data.ItemId`.
    const FlightItemReceiverData* receiver = ReceiverOrNull(data.OverrideReceiverId.value_or(data.ItemId));
    if (!receiver) {
        // Listeners hear of this before the caller gets control back, and no start sound is
        // played.
        _onFlightCompleted.Emit(data.FlightSequenceId);
        return;
    }

    PlayStartSound(data);
    ActiveSequence flight{
        receiver->ReceiverId, data.FlightSequenceId, {*this, Make<FlyAwayFlightEntity>(data, *receiver)}};
    // Taken before the flight is moved into the list. The address tells this flight from others on
    // completion, since nothing here keeps two flights from having the same `FlightSequenceId`.
    FlyAwayFlightEntity* entity = flight.AnimationHandler.Get();
    // An item that the content does not know still flies, with an empty icon link.
    const InventoryItem* item = _inventoryContent.GetItemInfo(data.ItemId);
    Tween icons = entity->Start(_uiRoots.ScreensRoot(), item ? item->IconLink : AssetLink<Sprite>());
    icons.OnComplete(*entity, [this, entity] {
        EndFlights([entity](const ActiveSequence& active) { return active.AnimationHandler.Get() == entity; });
    });
    _activeSequences.push_back(std::move(flight));
}

const FlightItemReceiverData* UIItemsFlightService::ReceiverOrNull(std::string_view itemId) const
{
    // Searched from the newest entry back. One whose `ItemFlightRoot` is not set is passed over,
    // so an older one may receive instead.
    for (const FlightItemReceiverData& receiver : _itemReceivers | std::views::reverse)
        if (receiver.TargetItemId == itemId && receiver.ItemFlightRoot)
            return &receiver;
    return nullptr;
}

void UIItemsFlightService::PlayStartSound(const UIItemFlightData& data)
{
    if (data.SoundType == FlightSoundType::Spend)
        _audioService.PlaySound(Sounds::ResourcesSpend);
    else if (data.SoundType == FlightSoundType::Receive)
        _audioService.PlaySound(ReceiveSoundOf(data.ItemId));
}

// `isOver` runs over the list twice, first to collect the ids and then to erase, so it must give
// the same answer both times and change nothing. The ids are copied because their flights are gone
// when the listeners are called, the newest flight first.
void UIItemsFlightService::EndFlights(const std::function<bool(const ActiveSequence&)>& isOver)
{
    // Listeners may start other flights, so they are told when the list is in order again.
    std::vector<std::string> callerIds;
    for (const ActiveSequence& flight : _activeSequences | std::views::reverse)
        if (isOver(flight))
            callerIds.push_back(flight.CallerId);
    std::erase_if(_activeSequences, isOver);

    for (const std::string& id : callerIds)
        _onFlightCompleted.Emit(id);
}

} // namespace Game
