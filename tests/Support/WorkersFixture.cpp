/*
 * Opens a full prison with a factory and plays the hiring of workers and cleaners in it. Tests
 * pick a start with Open, OpenWithStand or OpenAtLesson, then move the warden and tap the tooltips
 * and popups as a player would. Since the game may answer a move with camera rides or popups, the
 * moves wait in RunUntilFree until the warden can be steered again. Timers are read and shortened
 * through the timer service, so that a test need not wait them out.
 */
#include "Support/WorkersFixture.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/TutorialContent.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Prison/Workers/Crews/GroupWorkersBehaviourServiceLocator.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/Prison/Workers/ProductionWorkerTooltip.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Timers/TimerService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/Factory.h"
#include "Support/FullPrison.h"

namespace Game {

void WorkersFixture::Open(const std::vector<std::string>& workers)
{
    EditPreferences([](Preferences& preferences) {
        SaveFullPrison(preferences);
        SaveFactory(preferences);
    });
    StartAndLoad();
    // Workers are entities of the loaded level, so they can appear only after the start.
    for (const std::string& id : workers)
        Worker(id).AppearFromTutorial(false);
}

void WorkersFixture::OpenWithStand()
{
    Open();
    Resolve<FeaturesService>().EnableFeature(FeatureType::CleanerWorkers);
}

void WorkersFixture::OpenAtLesson(const std::string& segmentId)
{
    Open();
    for (const auto* segment : Resolve<TutorialContent>().Lines.at(TutorialLines::Main).Segments()) {
        // Stops before marking the wanted segment: with A, B and C in the line, asking for C
        // completes A and B. An id that is not in the line completes all of them.
        if (segment->SaveId() == segmentId)
            break;
        Resolve<TutorialSaveService>().SetTutorialSegmentCompleted(TutorialLines::Main, segment->SaveId());
    }
    Resolve<LevelUpService>().RecalculateForce();
    // The tutorial is switched on before the restart, so the new run begins at the first segment
    // that is still open.
    PlayTutorial();
    Restart();
}

bool WorkersFixture::IsCompleted(const std::string& segmentId) const
{
    return Resolve<TutorialSaveService>().IsTutorialSegmentCompleted(TutorialLines::Main, segmentId);
}

ProductionWorkerEntity& WorkersFixture::Worker(const std::string& id) const
{
    return Resolve<EntitySearchService>().GetEntity<ProductionWorkerEntity>(TargetType::ProductionWorker, id);
}

GroupWorkersService& WorkersFixture::Cleaners() const
{
    return Resolve<GroupWorkersServiceLocator>().Resolve("Cleaner");
}

std::vector<Ref<GroupWorkerBase>> WorkersFixture::CleanerBodies() const
{
    const auto bodies = Resolve<GroupWorkersBehaviourServiceLocator>().Resolve("Cleaner").SpawnedWorkers();
    // The list is a copy, so workers who are spawned later are not in it.
    return {bodies.begin(), bodies.end()};
}

GroupWorkersStandEntity& WorkersFixture::Stand() const
{
    return Resolve<EntitySearchService>().GetEntity<GroupWorkersStandEntity>(TargetType::GroupWorkersStand,
                                                                             "1_CleanersStand_1");
}

void WorkersFixture::PutWardenAt(Vector3 spot)
{
    Warden().Object().SetPosition(spot);
    // Gives the game a second to react to his arrival, so that the wait below does not end before
    // a popup or a ride has begun.
    RunSeconds(1);
    RunUntilFree();
}

void WorkersFixture::AskFor(const std::string& workerId)
{
    // He stands one unit in front of the worker's place, and the tooltip with the button must
    // exist by the time of the tap.
    PutWardenAt(Worker(workerId).SpawnPosition() - Axis::Forward);
    TakePicture(workerId);
    Tap(Worker(workerId).HireTooltip()->PivotBuyButton());
    RunSeconds(0.7);
}

void WorkersFixture::AskForCleaners()
{
    PutWardenAt(Stand().View()->Object().Position());
    Tap(Stand().HireTooltip()->PivotButton());
    RunSeconds(0.7);
}

void WorkersFixture::TapSlot(int index, std::string_view button)
{
    // The popup with the slots must be open. Slots count from 0 in the order of the children, and
    // the button is searched within its own slot, as the others have buttons of the same name.
    Tap(*FindObjectOrNull("SlotsRoot")->Children().at(index)->FindDescendantOrNull(button));
}

void WorkersFixture::RunUntilFree()
{
    // One thing may follow another after a frame or two.
    int quietFrames = 0;
    RunUntil("the warden is free", [&] {
        const bool isQuiet = CanSteer() && !Resolve<UIService>().IsShowingScreens() &&
                             !Resolve<BlockerService>().IsBlocked(Blocker::Dispatcher);
        // A single busy look sets the count back to 0. After five quiet looks and a popup, six
        // more in a row are needed.
        quietFrames = isQuiet ? quietFrames + 1 : 0;
        return quietFrames > 5;
    });
}

int WorkersFixture::Countdowns() const
{
    const auto isShown = [](const TooltipWithTimer* tooltip) { return IsShown(tooltip->GetAnimationState()); };
    // The search may also find tooltips that are hidden, so only those whose animation state is
    // shown are counted.
    return static_cast<int>(std::ranges::count_if(Scene::Current().FindComponents<TooltipWithTimer>(), isShown));
}

int WorkersFixture::SecondsLeft(const std::string& timerId) const
{
    const auto timer = Resolve<TimerService>().GetActiveTimerOrNull(timerId);
    // No active timer gives -1, which keeps it apart from one that has just reached 0.
    return timer ? timer->RemainingTime() : -1;
}

void WorkersFixture::RunDown(const std::string& timerId, int seconds)
{
    // Skips the difference: with 120 seconds left and 5 wanted, it skips 115. The timer must be
    // active, since SecondsLeft would else give -1 and the difference would be no real time.
    Resolve<TimerService>().GetCreatedTimer(timerId)->SkipTimer(SecondsLeft(timerId) - seconds, false, 0);
}

std::string WorkersFixture::Saved(std::string_view key) const
{
    return Resolve<GlobalSaveService>().GetString(key);
}

} // namespace Game
