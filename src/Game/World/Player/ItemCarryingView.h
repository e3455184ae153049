#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Values/CarryType.h"
#include "Game/Data/Values/ItemCarrierType.h"

#include <functional>

namespace Game {

class ItemCarryingEntity;

/// What a source offers.
struct GetItemFromSourceData {
    /// From where the item flies onto the stack.
    Vector3 ItemSpawnPos;
    /// Takes it out of the source. Not called if the carrier refuses.
    std::function<void()> ProvideItem;
    Game::CarryType CarryType = Game::CarryType::None;
    bool IsPlayer = false;
};

/// What a receiver asks for.
struct GiveItemToReceiverData {
    /// Where the item flies to. Without one it vanishes at once.
    Ref<SceneObject> ReceiverTransform;
    /// May be empty. Not called if the carrier has nothing to give.
    std::function<void()> OnItemReceived;
    /// `None` takes whatever lies on top.
    Game::CarryType CarryType = Game::CarryType::None;
    bool IsPlayer = false;
};

/// By this, sources and receivers reach a character's stack of goods. It lies on the object of his collider, and does
/// nothing until an `ItemCarryingEntity` has built it.
class ItemCarryingView final : public Component {
public:
    /// `speed` may be null; else it lasts as long as the entity.
    void BuildView(ItemCarryingEntity& entity, Game::ItemCarrierType carrierType, const ReactiveProperty<float>* speed);

    bool CanGiveItem(CarryType carryType) const;
    void TryGetItemFromSource(const GetItemFromSourceData& data);
    void TryGiveItemToReceiver(const GiveItemToReceiverData& data);

    Game::ItemCarrierType ItemCarrierType() const { return _carrierType; }
    /// 0 for a carrier that was given none.
    float Speed() const { return _entity && _speed ? _speed->Value() : 0; }

    /// The stack is built on this: in a person, the node "carry".
    SceneObject& ItemsRoot() const { return *_itemsRoot; }

private:
    Ref<SceneObject> _itemsRoot;
    BOOST_DESCRIBE_CLASS(ItemCarryingView, (Component), (), (), (_itemsRoot))

    Ref<ItemCarryingEntity> _entity;
    const ReactiveProperty<float>* _speed = nullptr;
    Game::ItemCarrierType _carrierType = Game::ItemCarrierType::None;
};

} // namespace Game
