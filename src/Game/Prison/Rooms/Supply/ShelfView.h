#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Scene/Template.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/World/Stages/StagedView.h"

#include <functional>
#include <vector>

namespace Engine {
class Collider;
}

namespace Game {

/// The root of a shelf's template. Each of its stage objects has a `ShelfStageView`.
class ShelfView final : public StagedView {
public:
    /// In each physics step in which the player is near.
    const Subject<>& OnPlayerStay() const { return _onPlayerStay; }
    const Subject<>& OnPlayerExit() const { return _onPlayerExit; }
    const Collider& Trigger() const { return *_trigger; }

private:
    void OnCreated() override;

    Ref<Collider> _trigger;
    BOOST_DESCRIBE_CLASS(ShelfView, (StagedView), (), (), (_trigger))

    Subject<> _onPlayerStay{*this};
    Subject<> _onPlayerExit{*this};
};

/// Shows the items on one stage of a shelf.
class ShelfStageView final : public DisposableComponent {
public:
    /// Lays a copy of `item` into every slot, and shows as many of them as the count says. Until `Dispose`.
    void BuildView(const ReactiveProperty<int>& itemsCount, std::shared_ptr<const Template> item);
    /// An item flies from there into the first free slot. Without slots nothing happens.
    void StartFlight(Vector3 startPosition, std::function<void()> onArrival);

private:
    void ShowItems(int count);

    /// The slots, in the order in which they fill.
    std::vector<Ref<SceneObject>> _itemRoots;
    BOOST_DESCRIBE_CLASS(ShelfStageView, (DisposableComponent), (), (), (_itemRoots))

    std::shared_ptr<const Template> _item;
    int _itemsCount = 0;
};

} // namespace Game
