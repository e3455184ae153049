#pragma once

#include "Support/Player/TutorialPlayer.h"
#include "Support/ShopFixture.h"

namespace Game {

class DestructibleObjectEntity;
class ExpeditionGasService;
class ExpeditionSceneSaveService;
class ExpeditionWorkerExpedition;
class ExpeditionWorkersBoxEntity;
class GroupWorkersService;
struct LevelConfig;

/// Plays the shipped expeditions.
class ExpeditionFixture : public ShopFixture {
public:
    static constexpr const char* Truck = "ExpeditionCar";
    const Vector3 TruckPlace{12, 0, -6};
    const Vector3 BoxRing{7, 0, 3.4f};

    /// In a prison without fog, rubble or offers.
    void StartWithOpenYards();
    /// The same, as after the first trip: with the truck, the flamethrower and hammer 3.
    void StartAsTraveller();
    /// Without paying. An empty id stands for the level whose turn it is.
    void GoTo(const std::string& levelId = "");
    void GoHome();
    /// Plays through the loading that a tap has begun, or is about to.
    void RunUntilLevel(std::string_view levelId);
    /// Walks into the exit, and plays until its popup stands.
    void WalkIntoExit();

    /// Breaks pieces of that kind for him, wherever they lie. Their goods still have to fly.
    void Break(std::string_view kind, int count = 1);
    std::vector<Ref<DestructibleObjectEntity>> StandingRubble() const;

    /// Places of the level that he is in.
    Vector3 GasRing() const;
    Vector3 PartPlace() const;
    /// Just south of a thorn of the southmost wall.
    Vector3 BeforeThorns() const;

    const LevelConfig& Level() const;
    ExpeditionGasService& Gas() const;
    ExpeditionSceneSaveService& SceneSave() const;
    GroupWorkersService& Crew() const;
    ExpeditionWorkersBoxEntity& Box() const;
    std::vector<ExpeditionWorkerExpedition*> Workers() const;

    TutorialPlayer player{*this};
};

} // namespace Game
