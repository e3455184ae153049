/*
 * Stands in for a real shelf with a plain counter: receiving and providing change `items` and emit
 * one signal per item, while the view is an empty scene object and the config keeps its defaults.
 */
#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/Prison/Rooms/Supply/IShelf.h"
#include "Game/World/Levels/MapEntity.h"

namespace Game {

/// A shelf with the id "Fake", which only counts.
class FakeShelf final : public MapEntity, public IShelf {
public:
    static constexpr int Capacity = 4;

    FakeShelf() : MapEntity(TargetType::Shelf, "Fake") {}
    void Build() override {}

    const ShelfConfig& Config() const override { return _config; }
    SceneObject& ViewTransform() const override { return *_object; }
    bool IsEmpty() const override { return items == 0; }
    bool IsFull() const override { return items == Capacity; }
    const Subject<>& OnItemReceived() const override { return _onItemReceived; }
    const Subject<>& OnItemProvided() const override { return _onItemProvided; }
    // Shows nothing and only records the last request.
    void ShowCapacityBubble(bool isShown) override { hasBubble = isShown; }

    void ReceiveItems(int count) override
    {
        // With 3 items, a call for 5 adds one, emits once and drops the other four. The count
        // rises before the signal, so listeners see the new value.
        for (; count > 0 && !IsFull(); --count) {
            ++items;
            _onItemReceived.Emit();
        }
    }

    void ProvideItem() override
    {
        if (IsEmpty())
            return;
        --items;
        _onItemProvided.Emit();
    }

    // Open to direct writes, which emit no signal. Keep it between 0 and `Capacity`, since
    // `IsFull` tests for equality.
    int items = 0;
    bool hasBubble = false;

private:
    ShelfConfig _config;
    Ref<SceneObject> _object = SceneObject::Create("FakeShelf");
    Subject<> _onItemReceived{*this};
    Subject<> _onItemProvided{*this};
};

} // namespace Game
