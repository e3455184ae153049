#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Subject.h"
#include "Game/World/Levels/MapEntity.h"

namespace Engine {
class Tween;
}

namespace Game {

class DropItemEntity;
class DropItemService;
class GlobalSaveService;
struct StackOfMoneyConfig;

/// A pile of bills or goods, which the player takes by walking over it. A bill counts as part of the pile until it has
/// reached him. The pile outlasts a restart: what arrives and what leaves is saved with its frame.
class StackOfMoneyEntity final : public MapEntity {
public:
    /// `placement` tells analytics where the player got it.
    StackOfMoneyEntity(std::string inventoryItem, std::string placement, const StackOfMoneyConfig& config);

    void Build() override;

    /// One bill, which flies from there to its place. On a full pile, a bill that is there becomes worth more.
    /// The player gets only the whole units of each bill.
    void CreateMoney(float value, Vector3 startPosition);

    int TotalValue() const;
    const StackOfMoneyConfig& Config() const { return _config; }
    /// What marks its place on the ground.
    SceneObject& View() const { return *_view; }

    /// After each bill that was added, merged or delivered.
    const Subject<>& OnValueChanged() const { return _onValueChanged; }

private:
    /// With its value, which must still be known if the mode's items have ended before the pile.
    struct Bill {
        Ref<DropItemEntity> entity;
        float value;
    };

    void Restore();
    void CreateBill(float value, Vector3 startPosition);
    void HandleDelivered(DropItemEntity& bill);

    /// Places are numbered by row, then column, then floor.
    size_t TakePlace();
    Vector3 PositionOf(size_t place, Vector3 billSize) const;
    Tween FlyToPlace(SceneObject& bill, Vector3 position) const;

    void Save();

    Inject<DropItemService> _dropItems;
    Inject<GlobalSaveService> _saves;

    std::string _inventoryItem;
    std::string _placement;
    const StackOfMoneyConfig& _config;
    Ref<SceneObject> _view;
    std::vector<Bill> _bills;
    std::vector<bool> _isPlaceTaken;
    Subject<> _onValueChanged{*this};
};

} // namespace Game
