/*
 * Registers three navigation steps for the tutorial. Only the one for the player's start position
 * gets a processor here, which passes the step's position on to PlayerService.
 */
#include "Game/Player/NavigationSteps.h"

#include "Game/Player/PlayerService.h"
#include "Game/Tutorial/StepProcessor.h"

namespace Game {

namespace {

class SetPlayerSpawnPositionStepProcessor final : public StepProcessor<SetPlayerSpawnPositionStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        Apply();
        co_return;
    }

    // A skipped step sets the position just as a played one does, whatever the reason for the
    // skip.
    void Skip(TutorialSkipReason) override { Apply(); }

private:
    void Apply() { _player->SetStartPosition(_step.PlayerSpawnPosition); }

    Inject<PlayerService> _player;
};

} // namespace

void RegisterNavigationSteps()
{
    RegisterStep<GoToLevelStep>();
    RegisterStep<ReachNavigationPointStep>();
    RegisterStep<SetPlayerSpawnPositionStep, SetPlayerSpawnPositionStepProcessor>();
}

} // namespace Game
