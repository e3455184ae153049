#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/Guard.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Data/Values/Price.h"
#include "Game/World/Characters/DropItemView.h"

#include <vector>

namespace Game {

class IAudioService;
class IVibrationService;
class InventoryService;
class PlayerService;
struct CurrencyContent;
struct InventoryContent;

struct DropItemData {
    Vector3 StartPos;
    Game::Price Price;
    std::string AnalyticsPlacement;
};

/// Something of value in the world. It hands that to the collector whom it reaches, and ends with its object.
class DropItemEntity final : public BaseDisposable {
public:
    DropItemEntity(const DropItemData& data, const InventoryContent& content, bool availableForCollect);

    DropItemView& View() const { return *_view; }
    void AddValueToExistingItem(float value) { _data.Price.value += value; }

    /// Its value is the player's from now on, however its flight ends. He gets it when the entity ends.
    void PromiseTo(InventoryService& inventory);

private:
    DropItemData _data;
    Ref<DropItemView> _view;
    Guard _arrival{*this};
};

/// Puts money and goods into the world, and flies them to whoever picks them up. The player picks up what he touches.
class DropItemService final : public BaseDisposable, public ILevelBuilder, public ILevelStarter {
public:
    static constexpr float MIN_DELTA_FOR_DROP = 1.5f;
    static constexpr float MAX_DELTA_FOR_DROP = 3;

    DropItemService(const CurrencyContent& content, const InventoryContent& inventoryContent, PlayerService& player,
                    IAudioService& audio, IVibrationService& vibration, InventoryService& inventory);

    void BuildLevel() override;
    /// The loot that still flies to the player is credited.
    void ExitLevel() override { _loot.clear(); }

    /// It ends when it has been delivered, or with the mode: keep a `Ref`.
    DropItemEntity& CreateDropItemEntity(const DropItemData& data, bool availableForCollect);

    /// These two do nothing for an item that somebody has taken already. If the collector ends before the item has
    /// reached him, it lies where it was taken again.
    void PickUp(DropItemView& view, ICurrencyCollector& collector);

    /// For what is knocked out of something: it hops away twice first.
    void PickUpWithJumpAnimation(DropItemEntity& entity, const DropItemData& data, ICurrencyCollector& destroyer);

    /// Knocks out one item for each unit of the price. No save holds these, so the player's are in his saved inventory
    /// from now on.
    void DropLoot(const DropItemData& data, ICurrencyCollector& destroyer);
    /// The same with one item that is worth the whole price.
    void DropForPlayer(const DropItemData& data);
    /// The same without the hops.
    void FlyToPlayer(const DropItemData& data);

private:
    struct Flight {
        Ref<DropItemView> item;
        Ref<ICurrencyCollector> collector;
        Pose takenAt;
        Vector3 scale;
        float followTimer = 0;
    };

    DropItemEntity& CreatePromisedItem(const DropItemData& data);
    Flight Take(DropItemView& view, ICurrencyCollector& collector);
    void StartAttraction(Flight flight);
    void UpdateFlights();
    /// Says whether it has arrived.
    bool Advance(Flight& flight) const;
    void Deliver(const Flight& flight);
    static void PutBack(const Flight& flight);
    void PlayPickUpSound(const DropItemView& view);

    const CurrencyContent& _content;
    const InventoryContent& _inventoryContent;
    PlayerService& _player;
    IAudioService& _audio;
    IVibrationService& _vibration;
    InventoryService& _inventory;
    std::vector<Flight> _flights;
    std::vector<Owned<DropItemEntity>> _loot;
};

} // namespace Game
