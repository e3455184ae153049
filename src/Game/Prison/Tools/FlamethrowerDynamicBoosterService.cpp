/*
 * Brings out one dynamic flamethrower stand when the gas is used up. StartLevel collects the
 * matching stands, each with the bits of the flammable pieces near it, and listens to the gas. At
 * an empty tank the nearest stand whose pieces are all destroyed is shown and the others are
 * hidden. A task without an owner then waits for a time limit or for the booster, and hides them
 * all again.
 */
#include "Game/Prison/Tools/FlamethrowerDynamicBoosterService.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/DistanceExtensions.h"
#include "Game/Data/Map/BoosterPlaceConfig.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

float GroundDistance(const BoosterPlaceEntity& stand, Vector3 position)
{
    return glm::length(Flat(stand.Config().Position - position));
}

} // namespace

void FlamethrowerDynamicBoosterService::StartLevel()
{
    // Stands registered before the level started are taken here, and the subscription below
    // catches those that come later.
    for (const Ref<MapEntity>& entity : _entities.GetEntities(TargetType::BoosterPlace))
        TryAddEntity(entity);
    _entities.OnEntityRegistered().Subscribe(*this, [this](const Ref<MapEntity>& entity) { TryAddEntity(entity); });
    _gas.OnGasChanged().Subscribe(*this, [this] { HandleGasChanged(); });
}

void FlamethrowerDynamicBoosterService::TryAddEntity(const Ref<MapEntity>& entity)
{
    // The event reports entities of all kinds, so the cast gives null for those that are no stand.
    auto* place = dynamic_cast<BoosterPlaceEntity*>(entity.Get());
    if (!place || place->Config().BoosterPlaceType != BoosterPlaceType::Flamethrower ||
        place->Config().InGamePointType != PlaceForSpawnInGameOfferType::Dynamic)
        return;

    Stand stand{place, {}};
    // The pieces are measured once, when the stand is added, and later checks only ask the tracker
    // about their bits. The limit is inclusive: with a radius of 5, a piece exactly 5 away counts
    // and one at 5.1 doesn't.
    for (const auto& piece : _entities.GetEntities<DestructibleObjectEntity>(TargetType::DestructibleObject)) {
        if (piece->DestructibleObjectData().IsFlammable &&
            GroundDistance(*place, piece->Config().Position) <= _content.FlamethrowerContent.Booster.ThornsCheckRadius)
            stand.thorns.push_back(piece->Config().BitIndex);
    }
    _stands.push_back(std::move(stand));
}

void FlamethrowerDynamicBoosterService::HandleGasChanged()
{
    // A change that leaves some gas does nothing, so a stand that is already out isn't taken back
    // by a refill here.
    if (!_booster.IsServiceLaunched() || _gas.HasGas())
        return;

    BoosterPlaceEntity* chosen = NearestFreeStandOrNull();
    // Also runs when no stand is free: `chosen` is null then, and all of them are hidden.
    HideAllBut(chosen);
    if (chosen) {
        chosen->Show();
        HideLater().Forget();
    }
}

BoosterPlaceEntity* FlamethrowerDynamicBoosterService::NearestFreeStandOrNull() const
{
    // The test for a living stand comes first and guards more than the tracker: the filter passes
    // on just what it accepts, so `positionOf` below can use the reference without a check.
    const auto isFree = [this](const Stand& stand) { return stand.place && _tracker.IsAllDestroyed(stand.thorns); };
    auto free = _stands | std::views::filter(isFree) | std::views::transform(&Stand::place);
    const auto positionOf = [](const auto& place) { return Flat(place->Config().Position); };
    const auto nearest =
        DistanceExtensions::GetClosest(free, positionOf, Flat(_player.PlayerView()->Object().Position()));
    return nearest ? nearest->Get() : nullptr;
}

void FlamethrowerDynamicBoosterService::HideAllBut(const BoosterPlaceEntity* chosen)
{
    for (const Stand& stand : _stands) {
        if (stand.place && stand.place != chosen)
            stand.place->Hide();
    }
}

Task<> FlamethrowerDynamicBoosterService::HideLater()
{
    // The end is fixed before the wait, in game time. With a duration of 10 and a start at 50, the
    // stand goes at 60, or sooner if the booster starts.
    const double end = Clock::GameTime() + _content.FlamethrowerContent.Booster.DynamicBoosterPlacementShowDuration;
    co_await Until([&] { return Clock::GameTime() >= end || _booster.IsBoosterActive(); });
    // Null matches no living stand, so none is spared.
    HideAllBut(nullptr);
}

} // namespace Game
