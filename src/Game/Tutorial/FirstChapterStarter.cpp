/*
 * Leads the player through the first purchases when the tutorial is off. One task goes through a
 * fixed list of pay steps: it unlocks a stage, shows the spot if it is out of view, and waits
 * until the stage is paid for. A second task waits for the first cell and then starts the spawning
 * of prisoners. The two share no state of their own; both go by what UpgradesService reports.
 */
#include "Game/Tutorial/FirstChapterStarter.h"

#include "Engine/Core/Waits.h"
#include "Game/Camera/LevelCameraService.h"
#include "Game/Levels/EntitySearchService.h"
#include "Game/Prisoners/PrisonerCreatorService.h"
#include "Game/Stages/StagesControllerEntity.h"
#include "Game/Stages/UpgradesService.h"
#include "Game/Tutorial/TutorialOptions.h"

namespace Game {

namespace {

constexpr const char* FirstCell = "1_1_Cell_1";

// For the player to see what he has bought, before the camera takes him elsewhere.
constexpr double SecondsBetweenSteps = 0.8;
constexpr float FocusStay = 0.8f;

} // namespace

// One purchase: the entity to pay for, and the stage index at which the step counts as done.
struct FirstChapterStarter::PayStep {
    TargetType type;
    const char* id;
    int stage;
};

FirstChapterStarter::FirstChapterStarter(UpgradesService& upgrades, EntitySearchService& entities,
                                         LevelCameraService& camera, PrisonerCreatorService& prisoners,
                                         const TutorialOptions& tutorial)
    : _upgrades(upgrades), _entities(entities), _camera(camera), _prisoners(prisoners), _tutorial(tutorial)
{
}

void FirstChapterStarter::StartLevel()
{
    if (_tutorial.IsOn)
        return;
    RunPaySteps().Forget();
    LetPrisonersIn().Forget();
}

Task<> FirstChapterStarter::RunPaySteps()
{
    static constexpr PayStep Steps[] = {
        {TargetType::RegistrationPlace, "1_RegistrationPlace_1", 1},
        {TargetType::Cell, FirstCell, 1},
        {TargetType::Cell, "1_1_Cell_2", 1},
        {TargetType::Cell, FirstCell, 2},
        {TargetType::Cell, "1_1_Cell_3", 1},
        {TargetType::CleanerStation, "1_1_CleanerStation_1", 1},
    };
    for (const PayStep& step : Steps) {
        // Lets a saved game go on where it was: with the first cell already at stage 2, both of
        // its entries are passed over without a pause.
        if (IsReached(step))
            continue;
        co_await Run(step);
        co_await Seconds(SecondsBetweenSteps);
    }
}

// The step is taken by value, so that it lives in the coroutine's frame while the waits below
// refer to it.
Task<> FirstChapterStarter::Run(PayStep step)
{
    // The entity may not exist yet, and its stages can be fetched only once it does.
    co_await Until([&] { return _entities.GetEntityOrNull(step.type, step.id) != nullptr; });
    const Ref<StagesControllerEntity> stages = _entities.GetEntity(step.type, step.id).Stages();

    // Unlocks the index before the one to reach: for the second stage of the first cell it passes
    // 1, and the step ends when the index is 2.
    _upgrades.UnlockStageByTutorial({step.id, step.stage - 1});
    if (!stages->IsReceiverPositionInsideCameraView())
        co_await Show(stages->CurrencyReceiverPosition());
    // Checked again, since the stage may have been reached while the camera was moving.
    if (!IsReached(step))
        stages->CreateCurrencyReceiver();
    co_await Until([&] { return IsReached(step); });
}

/// Until the camera is there.
Task<> FirstChapterStarter::Show(Vector3 spot)
{
    // Shared with the callback, which can then still write to it if this coroutine is gone by the
    // time the camera arrives.
    const auto arrived = std::make_shared<bool>(false);
    _camera.Focus(FocusCameraCommand(spot, FocusStay, [arrived] { *arrived = true; }));
    co_await Until([&] { return *arrived; });
}

Task<> FirstChapterStarter::LetPrisonersIn()
{
    co_await Until([this] { return _upgrades.IsUnlocked(FirstCell); });
    // If automatic spawning is on already, the prisoners must not be started a second time.
    if (_prisoners.AutoSpawnEnabled())
        co_return;
    _prisoners.StartSpawnPrisoners();
    _prisoners.EnableAutoSpawn();
}

bool FirstChapterStarter::IsReached(const PayStep& step) const
{
    // At least, not exactly: a later stage also counts, so stage 2 satisfies a step that asks for
    // 1.
    return _upgrades.GetStageIndex(step.id) >= step.stage;
}

} // namespace Game
