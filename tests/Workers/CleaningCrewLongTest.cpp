#include "Engine/Animation/Animator.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Navigation/NavAgent.h"
#include "Game/Prison/Rooms/Cleaning/CleanerView.h"
#include "Support/FullPrison.h"
#include "Support/WorkersFixture.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"

namespace Game {

namespace {

class CleaningCrewLongTest : public WorkersFixture {
public:
    CleaningCrewLongTest()
    {
        extras.mode = [](ContainerBuilder& builder) { FixPrisonLevel(builder, FullPrisonLevel); };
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
    OpenWithStand(80);
    int cleaned = 0;
    Claims().OnPointDeactivated().Subscribe(Claims(), [&](const std::string&) { ++cleaned; });

    Cleaners().StartTrial(WorkerSource::Gems);
    Watch(300);
    RunUntil("they are back", [this] { return Cleaners().FirstTryState().Value() == FirstTryState::Used; }, 90);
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
    Quit();
}

} // namespace

} // namespace Game
