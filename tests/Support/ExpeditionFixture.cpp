/*
 * Implements the steps and lookups for tests that play expeditions. The Start methods prepare a
 * prison, GoTo and GoHome switch the mode and play through the loading, and the rest acts on the
 * level he is in. The lookups ask the container or scene at each call, so they need a running
 * game, and most of them a trip.
 */
#include "Support/ExpeditionFixture.h"

#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerViews.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

void ExpeditionFixture::StartWithOpenYards()
{
    // Written before the start, so that the game already loads without offers.
    SetRemoteConfig(R"({"game_settings": {"OffersAvailability": {}}})");
    StartAndLoad();
    // StandingRubble returns its own list, so pieces can be destroyed while looping over it.
    for (const auto& piece : StandingRubble())
        piece->SilentDestroy();
    for (const auto& fog :
         Resolve<EntitySearchService>().GetEntities<FogOfDestructibleEntity>(TargetType::FogOfDestructible)) {
        if (fog && !fog->IsHidden())
            fog->Hide();
    }
}

void ExpeditionFixture::StartAsTraveller()
{
    StartWithOpenYards();
    Resolve<UpgradesService>().SetStageIndex(Truck, 1);
    Resolve<HammerService>().UpgradeHammerToLevel(3);
    Resolve<FeaturesService>().EnableFeature(FeatureType::Flamethrower);
    Resolve<FeaturesService>().EnableFeature(FeatureType::Expeditions);
    SetBalance("EnergyGasoline", 30);
    // The progress above is set in a running game; starting again lets the game build itself from
    // the saved state, as for a returning player.
    Restart();
}

void ExpeditionFixture::GoTo(const std::string& levelId)
{
    Resolve<GameModeService>().SwitchToExpedition(levelId);
    RunUntilGameplay();
}

void ExpeditionFixture::GoHome()
{
    Resolve<GameModeService>().SwitchToLevel();
    RunUntilGameplay();
}

void ExpeditionFixture::RunUntilLevel(std::string_view levelId)
{
    // IsInGameplay is asked first, so the level isn't looked up during the loading.
    RunUntil(fmt::format("he is in {}", levelId), [&] { return IsInGameplay() && Level().Id == levelId; });
}

void ExpeditionFixture::WalkIntoExit()
{
    PutWardenAt(Level().PlayerStartPosition);
    // Ten seconds of game time bound the walk. If the popup isn't open by then, the wait at the
    // end has the last word.
    const double deadline = Clock::GameTime() + 10;
    while (!IsOpen(UIScreenType::ExpeditionExitPopup) && Clock::GameTime() < deadline)
        StepToward(Level().ExitPosition);
    LiftFinger();
    RunUntilOpen(UIScreenType::ExpeditionExitPopup);
}

void ExpeditionFixture::Break(std::string_view kind, int count)
{
    for (const auto& piece : StandingRubble()) {
        // `count` falls only for pieces of the kind. Asked for 2 with three standing, it goes 2,
        // 1, 0, -1 and two break; with one standing it ends at 1, which is reported below as
        // missing. Those found are broken even then.
        if (piece->Config().OriginalObjectID == kind && count-- > 0)
            piece->Destroy(Warden());
    }
    if (count > 0)
        throw std::invalid_argument(fmt::format("{} has {} too few of {}", Level().Id, count, kind));
}

std::vector<Ref<DestructibleObjectEntity>> ExpeditionFixture::StandingRubble() const
{
    auto pieces = Resolve<EntitySearchService>().GetEntities<DestructibleObjectEntity>(TargetType::DestructibleObject);
    // Broken pieces can still be among the entities found, so health decides what stands.
    std::erase_if(pieces, [](const auto& piece) { return piece->CurrentHealth() <= 0; });
    return pieces;
}

Vector3 ExpeditionFixture::GasRing() const
{
    // Only for levels whose first zone has a gas station; `at` throws otherwise.
    return Level().Zones.at(0).GasStations.at(0).ActionPointConfig.Position;
}

Vector3 ExpeditionFixture::PartPlace() const
{
    return Level().Zones.at(0).ItemPickups.at(0).Position;
}

// Relies on the order of the pieces: the first thorn found belongs to the southmost wall that
// still has one. As broken ones are left out, the place moves north when a wall is gone.
Vector3 ExpeditionFixture::BeforeThorns() const
{
    // The walls come first, from south to north.
    for (const auto& piece : StandingRubble())
        if (piece->Config().OriginalObjectID == "Thorns")
            return piece->Config().Position - Axis::Forward * 1.1f;
    throw std::invalid_argument(Level().Id + " has no thorns left");
}

const LevelConfig& ExpeditionFixture::Level() const
{
    // Don't keep the reference over a change of level: RunUntilLevel counts on a new answer here.
    return Resolve<LevelConfig>();
}

ExpeditionGasService& ExpeditionFixture::Gas() const
{
    return Resolve<ExpeditionGasService>();
}

ExpeditionSceneSaveService& ExpeditionFixture::SceneSave() const
{
    return Resolve<ExpeditionSceneSaveService>();
}

GroupWorkersService& ExpeditionFixture::Crew() const
{
    return Resolve<GroupWorkersServiceLocator>().Resolve("Expedition");
}

ExpeditionWorkersBoxEntity& ExpeditionFixture::Box() const
{
    return Resolve<EntitySearchService>().GetSingleEntity<ExpeditionWorkersBoxEntity>(TargetType::ExpeditionWorkersBox);
}

std::vector<ExpeditionWorkerExpedition*> ExpeditionFixture::Workers() const
{
    return Scene::Current().FindComponents<ExpeditionWorkerExpedition>();
}

} // namespace Game
