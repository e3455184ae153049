/*
 * Plays whole lessons with the automatic tutorial player, from the start of a lesson until its
 * worker is really at work. Each test opens the game at a lesson, lets the player go on until the
 * segment is completed and then looks at the worker's timer and movements, or at the cleaners'
 * states. The last test kills the game again and again on the way.
 */
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Support/Player/TutorialPlayer.h"
#include "Support/WorkersFixture.h"

namespace Game {

namespace {

constexpr const char* CrewsLesson = "reach_1_CleanersStand_1";

class WorkerLessonsLongTest : public WorkersFixture {
public:
    void PlayThrough(const std::string& segmentId)
    {
        player.PlayUntil(
            "'" + segmentId + "' is completed", [&] { return IsCompleted(segmentId); }, 90);
    }

    // More than 150 seconds left shows that the try has only just begun, and leaving his spot
    // shows that he works and does not merely have a timer.
    void ExpectAtWork(const std::string& id)
    {
        EXPECT_GT(SecondsLeft("demo_worker_" + id), 150) << id;
        RunUntil(
            id + " leaves his spot",
            [&] { return glm::distance(Worker(id).View()->Object().Position(), Worker(id).SpawnPosition()) > 0.3f; },
            10);
    }

    TutorialPlayer player{*this};
};

// A class of its own, so that only the test with a parameter needs one and the others can remain
// plain TEST_F.
class EveryWorkersLessonLongTest : public WorkerLessonsLongTest, public testing::WithParamInterface<std::string> {};

TEST_P(EveryWorkersLessonLongTest, LeadsANewcomerToAWorkerAtWork)
{
    const std::string& worker = GetParam();
    OpenAtLesson("reach_" + worker);
    PlayThrough("reach_" + worker);
    TakePicture("working");
    ExpectAtWork(worker);
    // These two lessons set a pair to work, so the partner has to be checked as well.
    if (worker == "CourierWorker")
        ExpectAtWork("WaterWorker");
    if (worker == "MinePaidWorker")
        ExpectAtWork("CopperWirePaidWorker");
}

// The prefix is left empty, and the last argument names each test after its worker. The ids must
// therefore be unique and made of letters, digits or underscores.
INSTANTIATE_TEST_SUITE_P(, EveryWorkersLessonLongTest,
                         testing::Values("SawmillWorker", "SmelterWorker", "FirstAidStationPaidWorker",
                                         "CanteenPaidWorker", "WaterWorker", "CourierWorker", "FoundryWorker",
                                         "CorkStationWorker", "LoaderWorker", "PumpjackPaidWorker", "TapeStationWorker",
                                         "MinePaidWorker"),
                         [](const auto& worker) { return worker.param; });

TEST_F(WorkerLessonsLongTest, TheCrewsLessonLeadsANewcomerToThreeCleanersAtWork)
{
    OpenAtLesson(CrewsLesson);
    PlayThrough(CrewsLesson);
    ASSERT_EQ(CleanerBodies().size(), 3u);
    for (const auto& cleaner : CleanerBodies())
        EXPECT_EQ(cleaner->WorkerState(), GroupWorkerStateType::Working);
}

TEST_F(WorkerLessonsLongTest, KilledLaterAndLaterHeGetsThroughWithOneFreeTry)
{
    constexpr const char* Lesson = "reach_MinePaidWorker";
    OpenAtLesson(Lesson);
    // The game is killed after 0.3, 1.6, 2.9 seconds and so on, each time a little further into
    // the lesson. The limit of 60 allows 46 rounds before the test gives up.
    for (double seconds = 0.3; !IsCompleted(Lesson); seconds += 1.3) {
        ASSERT_LT(seconds, 60);
        player.PlayFor(seconds);
        KillAndRestart();
    }
    ExpectAtWork("MinePaidWorker");
    ExpectAtWork("CopperWirePaidWorker");
    // One event for each worker of the pair: none of the restarts may begin or report a try again.
    EXPECT_EQ(Events("workers_trial").size(), 2u);
}

} // namespace

} // namespace Game
