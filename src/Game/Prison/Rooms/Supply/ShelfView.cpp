/*
 * Turns contacts with the shelf's trigger into news about the player, and draws the stock of a
 * stage. The item copies are made once, one for each slot, and then only switched on and off as
 * the count changes. A flight uses an extra copy, and its callback lets the owner count the item
 * on arrival.
 */
#include "Game/Prison/Rooms/Supply/ShelfView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Physics/Collider.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

constexpr float FlightSeconds = 0.3f;
constexpr float FlightHeight = 0.9f;

} // namespace

void ShelfView::OnCreated()
{
    const auto tellOfPlayer = [](Subject<>& news) {
        return [&news](const Collider& other) {
            if (other.Object().GetComponentOrNull<PlayerView>())
                news.Emit();
        };
    };
    _trigger->OnTriggerStay.Subscribe(*this, tellOfPlayer(_onPlayerStay));
    _trigger->OnTriggerExit.Subscribe(*this, tellOfPlayer(_onPlayerExit));
}

void ShelfStageView::BuildView(const ReactiveProperty<int>& itemsCount, std::shared_ptr<const Template> item)
{
    // Drops the copies and the subscription of an earlier call, which would otherwise pile up in
    // the same slots.
    Dispose();
    _item = std::move(item);
    for (const Ref<SceneObject>& slot : _itemRoots)
        Instantiate(Disposables(), _item, *slot);
    itemsCount.Subscribe(Disposables(), [this](int count) { ShowItems(count); });
}

void ShelfStageView::ShowItems(int count)
{
    _itemsCount = count;
    // A count above the number of slots shows them all: 6 items on 4 slots look like 4.
    for (int slot = 0; slot < std::ssize(_itemRoots); ++slot)
        _itemRoots[slot]->SetActive(slot < count);
}

void ShelfStageView::StartFlight(Vector3 startPosition, std::function<void()> onArrival)
{
    if (_itemRoots.empty())
        return;
    // Slots count from 0, so with 2 items shown the flight goes to index 2, the third slot. When
    // all 4 of 4 are taken, it goes to the last, index 3.
    const SceneObject& slot = *_itemRoots[std::min<size_t>(_itemsCount, _itemRoots.size() - 1)];
    const Ref<SceneObject> item = Instantiate(Disposables(), _item, Pose{startPosition, {}});
    Tweens::Jump(*item, slot.Position(), FlightHeight, 1, FlightSeconds)
        .OnComplete(*this, [item, onArrival = std::move(onArrival)] {
            onArrival();
            if (item)
                item->Destroy();
        });
}

} // namespace Game
