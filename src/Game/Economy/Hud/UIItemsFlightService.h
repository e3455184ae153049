#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Economy/Hud/FlightData.h"

namespace Game {

class FlyAwayFlightEntity;
class IAudioService;
class UIRoots;
struct InventoryContent;

/// Lets icons burst out of a point and fly to the view that receives their item: mostly its counter.
///
///     _flights->CreateItemFlight({.ItemId = "Gem", .AdditionalValue = 5, .ValueBefore = before,
///                                 .StartPointTransform = cell, .SoundType = FlightSoundType::Receive});
class UIItemsFlightService final : public BaseDisposable {
public:
    UIItemsFlightService(const InventoryContent& inventoryContent, IAudioService& audioService, const UIRoots& uiRoots);

    /// Of several for one item, the newest receives.
    void AddItemReceiver(FlightItemReceiverData data) { _itemReceivers.push_back(std::move(data)); }
    /// The flights to it end.
    void RemoveItemReceiver(const FlightItemReceiverData& data);
    bool HasReceiverForItem(std::string_view itemId) const { return ReceiverOrNull(itemId) != nullptr; }

    /// Without a receiver the flight ends inside the call.
    void CreateItemFlight(const UIItemFlightData& data);

    /// The `FlightSequenceId` of every flight that ends, whichever way.
    const Subject<std::string>& OnFlightCompleted() const { return _onFlightCompleted; }

private:
    struct ActiveSequence {
        std::string ReceiverId;
        std::string CallerId;
        Owned<FlyAwayFlightEntity> AnimationHandler;
    };

    const FlightItemReceiverData* ReceiverOrNull(std::string_view itemId) const;
    void PlayStartSound(const UIItemFlightData& data);
    void EndFlights(const std::function<bool(const ActiveSequence&)>& isOver);

    const InventoryContent& _inventoryContent;
    IAudioService& _audioService;
    const UIRoots& _uiRoots;
    std::vector<FlightItemReceiverData> _itemReceivers;
    std::vector<ActiveSequence> _activeSequences;
    Subject<std::string> _onFlightCompleted{*this};
};

} // namespace Game
