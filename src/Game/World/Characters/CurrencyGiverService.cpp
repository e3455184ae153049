/*
 * Turns a payment reported frame by frame into a stream of thrown bills. The service finds the
 * giver by id, the giver adds up frame time for each pair of target and item, and whenever enough
 * has passed it makes an entity for one bill. That entity places a holder in the world, moves the
 * bill within the holder's space by tweens, and ends with them. Bills belong to their giver and
 * givers to the service, so an owner that ends takes its bills in flight along.
 */
#include "Game/World/Characters/CurrencyGiverService.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Clock.h"
#include "Engine/Core/Random.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/ResourceMap/Shared_Templates/CurrencyGiver.h"
#include "Game/ResourceMap/Shared_Templates/MoneyGiverHolder.h"
#include "Game/Services/Pools/PoolService.h"
#include "Game/World/Characters/CurrencyGiverView.h"
#include "Game/World/Characters/DropItemView.h"

namespace Game {

namespace {

constexpr float RisingShare = 0.2f;
constexpr float BillScale = 1.2f;

float Within(Vector2 range)
{
    return Random::Range(range.x, range.y);
}

/// One thrown bill. It ends when it lands, and its two objects go back to their pools.
class DropItemHolderEntity final : public BaseDisposable {
public:
    DropItemHolderEntity(Vector3 spawnPoint, Vector3 target, const AssetLink<Template>& billTemplate,
                         const CurrencyGiverAnimationInfo& flight)
    {
        SceneObject& holder = Borrow(ResourceMap::Shared_Templates::MoneyGiverHolder);
        holder.GetComponent<DropItemHolderView>().BuildView(spawnPoint, target);

        SceneObject& bill = Borrow(billTemplate);
        bill.SetParent(&holder, Keep::LocalPose);
        // A bill from a pool may still have the pose and scale of its last flight, so both are set
        // anew.
        bill.SetLocalPose({});
        bill.SetLocalScale(Vector3(0));
        bill.GetComponent<DropItemView>().BuildView({}, false);
        Fly(bill, holder.InverseTransformPoint(target), flight);
    }

private:
    SceneObject& Borrow(const AssetLink<Template>& link)
    {
        // Any item may be part of a price, but only those that are thrown often are worth a pool.
        if (!_pools->HasPool(link))
            return *Instantiate(*this, link);

        SceneObject& object = _pools->Get(link);
        AddDisposable(Make<PoolSceneObjectReleaseDisposer>(*_pools, link, object));
        return object;
    }

    void Fly(SceneObject& bill, Vector3 target, const CurrencyGiverAnimationInfo& flight)
    {
        using namespace Tweens;
        // A duration of 1 with a delta of 0.1 gives 0.9 to 1.1 seconds.
        const float seconds = flight.FlightDuration + Within(Vector2(-1, 1) * flight.FlightDurationDelta);
        const float rising = seconds * RisingShare;
        const Vector3 turn{Within(flight.RotationDelta), Within(flight.RotationDelta), Within(flight.RotationDelta)};
        // Height takes two tweens in turn: in a flight of 1 second the bill climbs until 0.2, then
        // goes from there to the target's height. The other tweens span the whole flight.
        // Positions are local to the holder, which therefore had to get its pose first.
        Sequence(*this)
            .Insert(0, LocalMove(bill, Y, flight.HeightAddition, rising).SetEase(flight.HeightCurve1))
            .Insert(rising, LocalMove(bill, Y, target.y, seconds - rising).SetEase(flight.HeightCurve2))
            .Insert(0, LocalMove(bill, X, target.x, seconds).SetEase(flight.XzCurve))
            .Insert(0, LocalMove(bill, Z, target.z, seconds).SetEase(flight.XzCurve))
            .Insert(0, Scale(bill, BillScale, seconds).SetEase(flight.ScaleCurve))
            .Insert(0, LocalRotate(bill, Euler(turn), seconds))
            .OnComplete(*this, [this] { Dispose(); });
    }

    Inject<PoolService> _pools;
};

} // namespace

/// The bills of one character.
class CurrencyGiverEntity final : public BaseDisposable {
public:
    // An interval in seconds, despite its name. At 60 frames a second, about 0.0167 each, one
    // frame falls short and the next reaches 0.033, so every second frame throws a bill.
    static constexpr float MONEY_SPAWN_RATE = 0.02f;

    CurrencyGiverEntity(SceneObject& root, const CurrencyGiverAnimationInfo& flight)
        : _flight(flight),
          _view(Instantiate<CurrencyGiverView>(*this, ResourceMap::Shared_Templates::CurrencyGiver, root))
    {
        EndWith(root);
    }

    void StartSpendCurrencies(SceneObject& target, const std::string& item)
    {
        float& waited = TimerOf(target, item).seconds;
        waited += Clock::Delta();
        if (waited < MONEY_SPAWN_RATE)
            return;
        // The excess is dropped, so a frame of 0.1 seconds still throws one bill, not five.
        waited = 0;
        const AssetLink<Template>& bill = _inventoryContent->GetItem(item).DropItemTemplateLink;
        AddDisposable(Make<DropItemHolderEntity>(_view->SpawnPosition(), target.Position(), bill, _flight));
    }

private:
    // Kept for each target and item, because one frame may pay several items: a shared timer would
    // count that frame's time once for each of them.
    struct SpawnTimer {
        Ref<SceneObject> target;
        std::string item;
        float seconds = 0;
    };

    // The reference holds only until the next call, which may erase or add timers and so move
    // them.
    SpawnTimer& TimerOf(SceneObject& target, const std::string& item)
    {
        std::erase_if(_timers, [](const SpawnTimer& timer) { return !timer.target; });
        for (SpawnTimer& timer : _timers) {
            if (timer.target == &target && timer.item == item)
                return timer;
        }
        return _timers.emplace_back(SpawnTimer{target, item});
    }

    Inject<InventoryContent> _inventoryContent;
    const CurrencyGiverAnimationInfo& _flight;
    Ref<CurrencyGiverView> _view;
    std::vector<SpawnTimer> _timers;
};

void DropItemHolderView::BuildView(Vector3 spawnPoint, Vector3 target)
{
    const Quaternion facing = LookRotation(Normalized(Flat(target - spawnPoint)));
    // Multiplied on the right, the lean turns about the holder's own forward axis, so its z still
    // points at the target.
    Object().SetPose({spawnPoint, facing * AngleAxis(Within(_rotationAngleX), Axis::Forward)});
}

void CurrencyGiverService::CreateCurrencyGiver(const std::string& id, SceneObject& root,
                                               CurrencyGiveAnimationType animationType)
{
    // Looked up before `_givers[id]`, which adds an entry for a new id, so a missing flight leaves
    // the map as it was.
    const auto& flights = _content.CurrencyGiverAnimations;
    const auto flight = std::ranges::find(flights, animationType, &CurrencyGiverAnimationConfig::AnimationType);
    if (flight == flights.end())
        throw std::runtime_error(
            fmt::format("CurrencyContent has no giver animation '{}', which '{}' wants", EnumName(animationType), id));

    Ref<CurrencyGiverEntity>& giver = _givers[id];
    // An id whose giver has ended with its root holds an empty `Ref`, and may be used again.
    if (giver)
        throw std::logic_error(fmt::format("There is a currency giver '{}' already", id));
    giver = AddDisposable(Make<CurrencyGiverEntity>(root, flight->AnimationInfo));
}

void CurrencyGiverService::StartSpendCurrencies(const std::string& id, SceneObject& target, const std::string& item)
{
    if (const auto found = _givers.find(id); found != _givers.end() && found->second)
        found->second->StartSpendCurrencies(target, item);
}

} // namespace Game
