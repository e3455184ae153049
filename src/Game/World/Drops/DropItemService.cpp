#include "Game/World/Drops/DropItemService.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/CurrencyContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Settings/IVibrationService.h"
#include "Game/World/Characters/CurrencyCollectorView.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

// How fast a flying item closes in on its collector, shrinks, and turns his way. All by the second.
constexpr float ApproachRate = 15;
constexpr float ShrinkRate = 4;
constexpr float TurnRate = 2;
constexpr float ShrunkScale = 0.6f;

constexpr float ArrivalDistance = 0.3f;

// He may run faster than it flies: so long after its time it counts as arrived.
constexpr float LongestOvertime = 0.25f;

// More units than this share their items.
constexpr int MostLootItems = 50;

Vector3 InsideUnitSphere()
{
    while (true) {
        const Vector3 point{Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f)};
        if (SquaredLength(point) <= 1)
            return point;
    }
}

Vector3 FlyAwayPoint(Vector3 from)
{
    const Vector3 direction = InsideUnitSphere();
    const float radius = Random::Range(1.5f, 1.75f);
    const float height = Random::Range(2.8f, 3.f) * (1 + (direction.y + 1) / 2);
    return {from.x + direction.x * radius, height, from.z + direction.z * radius};
}

float HopOffset()
{
    const float size = Random::Range(DropItemService::MIN_DELTA_FOR_DROP, DropItemService::MAX_DELTA_FOR_DROP);
    return Random::Value() < 0.5f ? -size : size;
}

} // namespace

DropItemEntity::DropItemEntity(const DropItemData& data, const InventoryContent& content, bool availableForCollect)
    : _data(data),
      _view(Instantiate<DropItemView>(*this, content.GetItem(data.Price.id).DropItemTemplateLink,
                                      Pose{data.StartPos, {}}))
{
    EndWith(*_view);
    _view->BuildView(data.Price.id, availableForCollect);
    _view->OnItemCollected().Subscribe(*this, [this](ICurrencyCollector& collector) {
        if (!_arrival)
            collector.CollectDropItem(_data.Price, _data.AnalyticsPlacement);
    });
}

void DropItemEntity::PromiseTo(InventoryService& inventory)
{
    _arrival = inventory.AddOnArrival(_data.Price, _data.AnalyticsPlacement);
}

DropItemService::DropItemService(const CurrencyContent& content, const InventoryContent& inventoryContent,
                                 PlayerService& player, IAudioService& audio, IVibrationService& vibration,
                                 InventoryService& inventory)
    : _content(content),
      _inventoryContent(inventoryContent),
      _player(player),
      _audio(audio),
      _vibration(vibration),
      _inventory(inventory)
{
}

void DropItemService::BuildLevel()
{
    _player.PlayerView()->CurrencyCollectorView().OnTouchDropItem().Subscribe(
        *this, [this](DropItemView& item) { PickUp(item, *_player.PlayerView()); });
    EveryFrame(*this, [this] { UpdateFlights(); });
}

DropItemEntity& DropItemService::CreateDropItemEntity(const DropItemData& data, bool availableForCollect)
{
    return AddDisposable(Make<DropItemEntity>(data, _inventoryContent, availableForCollect));
}

void DropItemService::PickUp(DropItemView& view, ICurrencyCollector& collector)
{
    if (!view.IsBeingCollected())
        StartAttraction(Take(view, collector));
}

void DropItemService::PickUpWithJumpAnimation(DropItemEntity& entity, const DropItemData& data,
                                              ICurrencyCollector& destroyer)
{
    DropItemView& view = entity.View();
    if (view.IsBeingCollected())
        return;

    const Flight flight = Take(view, destroyer);
    SceneObject& item = view.Object();
    const Vector3 landing = data.StartPos + Vector3{HopOffset(), 0, HopOffset()};
    const Vector3 between = Lerp(item.Position(), landing, _content.FirstJumpDistanceRatio);
    Sequence(item)
        .Append(Tweens::Jump(item, between, _content.FirstJumpPower, 1, _content.FirstJumpDuration)
                    .SetEase(_content.FirstJumpCurve))
        .Join(Tweens::Rotate(item, AngleAxis(Random::Range(-180.f, 180.f), Axis::Up), _content.FirstJumpDuration))
        .Append(Tweens::Jump(item, landing, _content.SecondJumpPower, 1, _content.SecondJumpDuration)
                    .SetEase(_content.SecondJumpCurve))
        .OnComplete(*this, [this, flight] { StartAttraction(flight); });
}

void DropItemService::DropLoot(const DropItemData& data, ICurrencyCollector& destroyer)
{
    int units = data.Price.WholeUnits();
    for (int items = std::min(units, MostLootItems); items > 0; --items) {
        const int share = units / items;
        units -= share;
        const DropItemData one{data.StartPos, {data.Price.id, static_cast<float>(share)}, data.AnalyticsPlacement};
        if (&destroyer == _player.PlayerView().Get())
            DropForPlayer(one);
        else
            PickUpWithJumpAnimation(CreateDropItemEntity(one, false), one, destroyer);
    }
}

void DropItemService::DropForPlayer(const DropItemData& data)
{
    PickUpWithJumpAnimation(CreatePromisedItem(data), data, *_player.PlayerView());
}

void DropItemService::FlyToPlayer(const DropItemData& data)
{
    PickUp(CreatePromisedItem(data).View(), *_player.PlayerView());
}

DropItemEntity& DropItemService::CreatePromisedItem(const DropItemData& data)
{
    std::erase_if(_loot, [](const Owned<DropItemEntity>& item) { return item->Disposed(); });

    DropItemEntity& item = *_loot.emplace_back(*this, Make<DropItemEntity>(data, _inventoryContent, false));
    item.PromiseTo(_inventory);
    return item;
}

DropItemService::Flight DropItemService::Take(DropItemView& view, ICurrencyCollector& collector)
{
    _vibration.PlayVibration(HapticKind::LightImpact);
    view.NotifyItemStartCollecting();
    return {view, collector, view.Object().GetPose(), view.Object().LocalScale()};
}

void DropItemService::StartAttraction(Flight flight)
{
    PlayPickUpSound(*flight.item);

    SceneObject& item = flight.item->Object();
    const float seconds = _content.FlyAwayDuration + Random::Range(-0.05f, 0.05f);
    Tweens::Move(item, FlyAwayPoint(item.Position()), seconds).SetEase(_content.FlyAwayCurve);

    const Vector3 turn{Random::Range(120.f, 250.f), Random::Range(120.f, 250.f), Random::Range(120.f, 250.f)};
    const auto tumble = [&item, from = item.Rotation()](Vector3 turned) { item.SetRotation(from * Euler(turned)); };
    Tweens::Between(item, Vector3(0), turn, seconds, tumble).SetEase(_content.RotationCurve);

    flight.followTimer = _content.FlyToTargetDuration + Random::Range(-0.2f, 0.2f);
    _flights.push_back(std::move(flight));
}

void DropItemService::UpdateFlights()
{
    // By index, and delivered from a copy: whoever hears of a delivery may pick up more.
    for (size_t i = 0; i < _flights.size(); ++i) {
        Flight& flight = _flights[i];
        if (flight.item && !flight.collector)
            PutBack(std::exchange(flight, {}));
        else if (flight.item && Advance(flight))
            Deliver(std::exchange(flight, {}));
    }
    std::erase_if(_flights, [](const Flight& flight) { return !flight.item; });
}

bool DropItemService::Advance(Flight& flight) const
{
    SceneObject& item = flight.item->Object();
    const SceneObject& target = flight.collector->Transform();
    const float delta = Clock::Delta();
    const float duration = _content.FlyToTargetDuration;

    flight.followTimer -= delta;
    const float progress = duration > 0 ? Clamp01((duration - flight.followTimer) / duration) : 0;
    item.SetPosition(Lerp(item.Position(), target.Position(), Clamp01(progress * delta * ApproachRate)));
    item.SetLocalScale(Vector3(Lerp(item.LocalScale().x, ShrunkScale, Clamp01(delta * ShrinkRate))));
    item.SetRotation(Lerp(item.Rotation(), target.Rotation(), Clamp01(delta * TurnRate)));
    return glm::distance(item.Position(), target.Position()) <= ArrivalDistance ||
           flight.followTimer <= -LongestOvertime;
}

void DropItemService::Deliver(const Flight& flight)
{
    PlayPickUpSound(*flight.item);
    flight.item->NotifyItemCollected(*flight.collector);
    if (flight.item)
        flight.item->Object().Destroy();
}

void DropItemService::PutBack(const Flight& flight)
{
    SceneObject& item = flight.item->Object();
    Tweens::KillAll(item);
    item.SetPose(flight.takenAt);
    item.SetLocalScale(flight.scale);
    flight.item->BuildView(flight.item->DropItemId(), true);
}

void DropItemService::PlayPickUpSound(const DropItemView& view)
{
    _audio.PlaySound(_inventoryContent.GetItem(view.DropItemId()).PickUpSound, view.Object().Position());
}

} // namespace Game
