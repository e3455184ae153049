#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Values/CarryType.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

class ItemCarryingEntity;
class PlayerService;
class ShelfEntity;
struct MineContent;
struct ShelfConfig;

/// Its animator leaves the state "Idle" while "IsWorking" holds, and comes back to it.
class MineCartView final : public Component {
public:
    void SetWorkingState(bool isWorking) { _animator->SetBool("IsWorking", isWorking); }
    bool IsIdle() const { return _animator->IsInState("Idle"); }
    /// From 0 to 1.
    void SetFilledPercent(float percent);
    /// It covers all ground on which ore may be carried.
    PlayerTriggerable& Triggerable() const { return *_triggerable; }

private:
    /// From full to nearly empty. One is shown at a time.
    std::vector<Ref<SceneObject>> _stones;
    Ref<Animator> _animator;
    Ref<PlayerTriggerable> _triggerable;
    BOOST_DESCRIBE_CLASS(MineCartView, (Component), (), (), (_stones, _animator, _triggerable))
};

/// Goes into the mine empty and comes back full. Its ore is kept by a shelf, from which the player takes it.
class MineCart final : public BaseDisposable {
public:
    MineCart(MineCartView& view, const ShelfConfig& shelf, CarryType carryType, int cartItemsCount);
    ~MineCart() override;

    void Initialize();

    bool HasItems() const;
    bool IsWorking() const { return _isWorking; }
    bool IsArrived() const { return !_isWorking && _view->IsIdle(); }
    bool TryTakeStone();

    /// When the work ends, an empty cart is filled inside the call, and the task lasts until it has rolled out.
    Task<> SetWorkingStateAsync(bool isWorking);
    void RefillCart();

private:
    void ShowFill();
    void UpdateShelfInteraction();
    ItemCarryingEntity& PlayersHands() const;

    Inject<PlayerService> _player;
    Inject<const MineContent> _content;

    Ref<MineCartView> _view;
    const ShelfConfig& _shelfConfig;
    CarryType _carryType;
    int _cartItemsCount;
    bool _isWorking = false;
    bool _isRollingOut = false;
    Owned<ShelfEntity> _shelf{*this};
};

} // namespace Game
