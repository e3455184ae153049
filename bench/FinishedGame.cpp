/*
 * Makes the save of a finished game by playing it in a child process. The game is started once to
 * skip the tutorial up to its last segment and to write everybody as hired into the preferences.
 * It is then started again on those saves, runs until the prison has filled, and quits before its
 * data folder is copied to the caller's.
 */
#include "FinishedGame.h"

#include "ChildProcess.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/Preferences.h"
#include "FixtureOutsideATest.h"
#include "Game/Data/Map/ProductionWorkerConfig.h"
#include "Game/Data/Saved/GroupWorkersAllSaveData.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/World/Levels/ConfigSearchService.h"

namespace Game {
namespace {

// Counted in the game's own time.
constexpr double SecondsToFillThePrison = 5 * 60;

class FinishedGameMaker final : public FixtureOutsideATest {
public:
    void MakeIn(const std::filesystem::path& folder)
    {
        StartAndLoad();
        // The last one never ends.
        const auto segments = Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments();
        // Goes through the last segment but one: of ten segments that is index 8, and index 9
        // stays open. With fewer than two the index wraps round, and at() throws.
        SkipTutorialThrough(segments.at(segments.size() - 2)->SaveId());
        RunFrames();
        HireEverybody();

        PlayTutorial();
        // The second start makes the game load the workers and crews that were just written to the
        // preferences.
        StartAndLoad();
        RunSeconds(SecondsToFillThePrison);
        Quit();
        std::filesystem::copy(Data(), folder, std::filesystem::copy_options::recursive);
    }

private:
    void HireEverybody()
    {
        ProductionWorkersSaveData workers;
        for (const ProductionWorkerConfig* worker : Resolve<ConfigSearchService>().ConfigCache().ProductionWorkers) {
            // Single workers are saved by their id, but the purchase by their type, so several
            // workers of one type set the same flag.
            workers.Workers[worker->ID] = std::make_shared<ProductionWorkerInstanceSaveData>(
                ProductionWorkerInstanceSaveData{.IsDemoUsed = true, .IsShownByTutorial = true});
            workers.WorkerTypes[worker->Worker].IsPurchased = true;
        }
        GroupWorkersAllSaveData crews;
        for (const auto& [type, crew] : Resolve<WorkersContent>().GroupWorkers)
            crews.Groups[type] = {.WorkersLevel = static_cast<int>(crew.Workers.size()), .WasFirstTryUsed = true};

        EditPreferences([&](Preferences& preferences) {
            preferences.SetString(PrefsKeys::PRODUCTION_WORKERS, ToJson(workers));
            preferences.SetString(PrefsKeys::GROUP_WORKERS, ToJson(crews));
        });
    }
};

} // namespace

void SaveFinishedGame(const std::filesystem::path& folder)
{
    // Waiting here means that the folder is filled on return, and that a failure in the child
    // reaches the caller as an exception.
    ChildProcess([&] { FinishedGameMaker().MakeIn(folder); }).Wait();
}

} // namespace Game
