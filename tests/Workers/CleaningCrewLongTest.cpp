#include "Engine/Animation/Animator.h"
#include "Engine/Core/Random.h"
#include "Engine/Navigation/NavAgent.h"
#include "Game/Data/Saved/CellPlaceSaveData.h"
#include "Game/Prison/Rooms/Cleaning/CleanerView.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Support/WorkersFixture.h"

namespace Game {

namespace {

class CleaningCrewLongTest : public WorkersFixture {
public:
    /// As if a prisoner had rested in it. Real ones would take ten times as long to play.
    void SoilABed()
    {
        const auto cells = Resolve<EntitySearchService>().GetEntities(TargetType::Cell);
        const std::string bed = cells[Random::Range(0, static_cast<int>(cells.size()))]->Id() + "_CellPlace_1";
        if (Resolve<GlobalSaveService>().GetCellPlaceState(bed).CleaningRequired)
            return;
        Resolve<PrisonersProperties>().OnPrisonerStartOccupiable.Notify(bed);
        Resolve<PrisonersProperties>().OnPrisonerStopRestingInCell.Notify(bed);
    }

    CleaningPointClaimService& Claims() const { return Resolve<CleaningPointClaimService>(); }

    /// Looks at all cleaners four times a second.
    void Watch(double seconds)
    {
        constexpr double Step = 0.25;
        std::vector<NavAgent*> agents;
        for (const CleanerView* cleaner : Scene::Current().FindComponents<CleanerView>())
            agents.push_back(&cleaner->Object().GetComponent<NavAgent>());
        const auto crew = CleanerBodies();
        for (const auto& cleaner : crew)
            agents.push_back(&cleaner->Object().GetComponent<NavAgent>());

        std::vector<double> secondsIdle(crew.size());
        for (double time = 0; time < seconds && !HasFailure(); time += Step) {
            // Rushes and calm take turns, so that the crew also comes to rest.
            if (std::fmod(time, 300) < 120 && std::fmod(time, 1) == 0)
                SoilABed();
            RunSeconds(Step);
            ExpectDifferentGoals(agents);
            for (size_t index = 0; index < crew.size(); ++index) {
                auto& pose = crew[index]->Object().GetComponentInChildren<Animator>();
                const bool isIdle = pose.GetBool("IsResting") && Claims().HasUnclaimedPoint(std::nullopt);
                secondsIdle[index] = isIdle ? secondsIdle[index] + Step : 0;
                EXPECT_LE(secondsIdle[index], 1) << crew[index]->Id() << " at " << time;
                secondsMopped[crew[index]->Id()] += pose.GetBool("IsWorking") ? Step : 0;
            }
        }
    }

    std::map<std::string, double> secondsMopped;
    int cleaned = 0;

private:
    static void ExpectDifferentGoals(const std::vector<NavAgent*>& agents)
    {
        std::vector<Vector3> goals;
        for (const NavAgent* agent : agents) {
            if (!agent->HasPath())
                continue;
            const Vector3 goal = agent->Path().corners.back();
            EXPECT_EQ(std::ranges::count(goals, goal), 0) << "two walk to " << goal.x << ", " << goal.z;
            goals.push_back(goal);
        }
    }
};

TEST_F(CleaningCrewLongTest, TheCrewAndTheBlocksCleanersShareAllBeds)
{
    OpenWithStand();
    Claims().OnPointDeactivated().Subscribe(Claims(), [this](const std::string&) { ++cleaned; });

    Cleaners().StartTrial(WorkerSource::Gems);
    Watch(100);
    RunDown("group_workers_demo_Cleaner", 0);
    RunUntil(
        "they are back", [this] { return Cleaners().FirstTryState().Value() == FirstTryState::Used; }, 90);
    // A claim that was left behind would free its dirt now.
    for (const auto& cleaner : CleanerBodies()) {
        const bool hadFreeDirt = Claims().HasUnclaimedPoint(std::nullopt);
        Claims().Release(cleaner->Id());
        EXPECT_EQ(Claims().HasUnclaimedPoint(std::nullopt), hadFreeDirt);
    }

    Purchase("crew_cleaner_all");
    RunUntilFree();
    for (int quarter = 0; quarter < 8; ++quarter) {
        secondsMopped.clear();
        cleaned = 0;
        Watch(15 * 60);
        EXPECT_GT(cleaned, 10) << "in quarter " << quarter;
        for (const auto& [id, seconds] : secondsMopped)
            EXPECT_GT(seconds, 0) << id << " in quarter " << quarter;
    }
}

} // namespace

} // namespace Game
