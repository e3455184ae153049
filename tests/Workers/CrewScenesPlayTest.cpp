/*
 * Plays the scenes in which new members of a worker crew reach their places of work, on the level
 * and on an expedition, and one scene that is broken off halfway. A fake environment hands the
 * behaviour service two sets of spots, the stand and the places of work, and the tests tell from
 * the bodies' positions and states which step a scene has reached. The game must be open in the
 * wanted mode, with the warden in position, before HireCrew is called, because the spots are laid
 * out from where he stands and belong to the current mode.
 */
#include "Engine/Container/ContainerBuilder.h"
#include "Game/Assembly/ModeEntry.h"
#include "Game/Base/BlockerService.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/ResourceMap/Prison_Templates_Characters/CleanerWorker.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/WorkersFixture.h"

namespace Game {

namespace {

using enum GroupWorkerStateType;

/// A crew whose places of work lie away from its stand.
struct FakeEnvironment final : IGroupWorkerEnvironment {
    // The same key under which HireCrew looks up the crew's content.
    std::string_view GroupType() const override { return "Cleaner"; }
    CrewPositions GetStandPositions() const override { return stand; }
    CrewPositions GetPurchasedPositions() const override { return places; }
    AssetLink<Template> GetWorkerTemplate() const override
    {
        return ResourceMap::Prison_Templates_Characters::CleanerWorker;
    }

    // Both lists are filled by HireCrew before the behaviour service is made. Entry i of each
    // belongs to worker i.
    CrewPositions stand;
    CrewPositions places;
};

class CrewScenesPlayTest : public WorkersFixture {
public:
    /// With a service of its own, so that the crews of the level stay out of it.
    void HireCrew(int level)
    {
        // The level's own service is borrowed only for its offer config; the crew under test is a
        // separate object.
        const GroupWorkersService& real = Resolve<GroupWorkersServiceLocator>().Resolve("Expedition");
        // Kept in a member because ExpectFullCrewAtWork later compares addresses inside it with
        // the levels the bodies report.
        _content = Resolve<WorkersContent>().GroupWorkers.at("Cleaner");
        Resolve<FeaturesService>().EnableFeature(FeatureType::CleanerWorkers);

        auto& mode = Resolve<ModeEntry>();
        // Neighbouring spots are 1 apart, and each stand spot is 3 from its place of work, so the
        // 0.3 allowed in IsAt cannot mistake one spot for another.
        for (const float x : {-1.f, 0.f, 1.f}) {
            environment.stand.push_back(Spot(mode, {x, 0, 1}));
            environment.places.push_back(Spot(mode, {x, 0, 4}));
        }
        crew = mode.AddDisposable(
            Make<GroupWorkersService>("Cleaner", Resolve<GlobalSaveService>(), _content, real.OfferConfig()));
        // The starting level is set before the behaviour service exists, so these workers are
        // simply there at StartLevel and only later upgrades play a scene.
        crew->UpgradeWorkersLevel(level);
        behaviour = mode.AddDisposable(Make<GroupWorkersBehaviourService>(*crew, environment));
        behaviour->StartLevel();
    }

    // The index is not checked, so it must be below the number of spawned workers. The first
    // dereference is of the iterator, the second of the pointer it holds.
    GroupWorkerBase& Body(int index) const { return **std::next(behaviour->SpawnedWorkers().begin(), index); }

    bool IsAt(int index, const CrewPositions& spots) const
    {
        return glm::distance(Body(index).Object().Position(), spots[index]->Position()) < 0.3f;
    }

    // Expects three bodies, each on the very last level entry of the content. It compares
    // addresses, so an equal copy of that entry would not pass.
    void ExpectFullCrewAtWork() const
    {
        for (int index = 0; index < 3; ++index) {
            EXPECT_EQ(Body(index).WorkerState(), Working);
            EXPECT_EQ(&Body(index).WorkerLevel(), &_content.Workers.back());
        }
    }

    FakeEnvironment environment;
    Ref<GroupWorkersService> crew;
    Ref<GroupWorkersBehaviourService> behaviour;

private:
    // The offset counts from the warden's position at the time of the call; moving him later does
    // not move the spot. The spot ends with its owner.
    SceneObject& Spot(BaseDisposable& owner, Vector3 fromWarden)
    {
        SceneObject& spot = SceneObject::Create("Spot");
        spot.EndWith(owner);
        spot.SetPosition(Flat(Warden().Object().Position()) + fromWarden);
        return spot;
    }

    GroupWorkersContent _content;
};

TEST_F(CrewScenesPlayTest, InThePrisonNewWorkersVanishFromTheStandAndAppearAtTheirPlaces)
{
    Open();
    PutWardenAt({0, 0, -10});
    HireCrew(1);
    crew->UpgradeWorkersLevel(3);
    // No frame has run since the upgrade, so the worker of level 1 is at his place while the next
    // one still waits at the stand.
    EXPECT_TRUE(IsAt(0, environment.places) && IsAt(1, environment.stand));

    RunUntil("both are gone", [this] { return !Body(1).Object().IsActive() && !Body(2).Object().IsActive(); });
    RunUntil("they are back", [this] { return Body(1).Object().IsActive(); });
    EXPECT_TRUE(IsAt(1, environment.places) && IsAt(2, environment.places));
    // The scene is still running here: the new worker has his new speed, while the first keeps the
    // slower one of his old level. Once the scene is over all three must share the last level.
    EXPECT_LT(Body(0).WorkerLevel().Speed, Body(1).WorkerLevel().Speed);
    RunUntilFree();
    ExpectFullCrewAtWork();
}

TEST_F(CrewScenesPlayTest, OnAnExpeditionWorkersSetOffFromTheStandOnFoot)
{
    // The cleaners' bodies bring their logic along.
    extras.mode = [](ContainerBuilder& builder) { builder.Singleton<CleaningPointClaimService>(); };
    Open();
    Resolve<GameModeService>().SwitchToExpedition();
    RunUntilGameplay();
    RunUntilFree();
    HireCrew(1);

    crew->StartTrial(WorkerSource::FirstTry);
    EXPECT_TRUE(IsAt(1, environment.stand));
    EXPECT_EQ(Countdowns(), 2);
    // On foot he has 3 units to cover, so he is seen to arrive over time instead of vanishing and
    // reappearing.
    RunUntil(
        "he has walked over", [this] { return IsAt(1, environment.places); }, 10);
    RunDown("group_workers_demo_Cleaner", 0);
    // The try counts as used only once the borrowed workers are back, which is why their positions
    // can be checked directly after this wait.
    RunUntil(
        "they are back", [this] { return crew->FirstTryState().Value() == FirstTryState::Used; }, 10);
    EXPECT_TRUE(IsAt(1, environment.stand) && IsAt(2, environment.stand));

    crew->UpgradeWorkersLevel(3);
    RunUntil("he sets off", [this] { return Body(1).WorkerState() == Working; });
    // The state turns to Working before he has covered any ground, so he must still be at the
    // stand in this frame.
    EXPECT_TRUE(IsAt(1, environment.stand));
    RunUntilFree();
    ExpectFullCrewAtWork();
}

TEST_F(CrewScenesPlayTest, ASceneThatIsBrokenOffGivesBackTheCameraAndTheJoystick)
{
    Open();
    PutWardenAt({0, 0, -10});
    HireCrew(1);
    crew->UpgradeWorkersLevel(2);
    // Waits for the middle of the scene, when the camera has left the warden, so that the disposal
    // below really interrupts something.
    RunUntil("it follows the first",
             [this] { return Resolve<LevelCameraService>().CameraState() == CameraState::FollowNpc; });
    behaviour->Dispose();
    RunUntilFree();
    EXPECT_FALSE(Resolve<BlockerService>().IsBlocked(Blocker::Cinematic));
}

} // namespace

} // namespace Game
