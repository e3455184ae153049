#include "Game/Story/Steps/NavigationSteps.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Steps/InstantStepProcessor.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Guide/AttentionService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

namespace {

class GoToLevelStepProcessor final : public StepProcessor<GoToLevelStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto opening = OpenQuestAsync<TutorialControlledQuest>(_step, _lineId, token);
        const auto quest = co_await opening;
        if (_level->Id == _step.Level) {
            quest->ForceComplete();
            co_return;
        }

        const Vector3 exit = _configs->GetExitPosition();
        quest->SetTargetPosition(exit);
        _attention->NavigateAndFocus(exit);
        const Guard arrow = _arrows->ShowArrowWhileHeld("ExecuteQuestClickBehaviourStepProcessor", exit);
        // The line ends with the mode, and comes to this step again on the next level.
        co_await Forever();
    }

private:
    Inject<LevelConfig> _level;
    Inject<ConfigSearchService> _configs;
    Inject<AttentionService> _attention;
    Inject<TutorialArrowsService> _arrows;
};

class ReachNavigationPointStepProcessor final : public StepProcessor<ReachNavigationPointStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto opening = OpenQuestAsync<TutorialControlledWithTargetQuest>(_step, _lineId, token);
        const auto quest = co_await opening;
        const Vector3 point = _configs->GetConfig(_step.QuestTarget()).Position;

        Guard arrow = _arrows->ShowArrowWhileHeld("ReachNavigationPointStepProcessor", point);
        co_await Until(
            [&] { return glm::distance(_player->PlayerView()->Object().Position(), point) <= _step.ReachDistance; });
        arrow.Reset();
        quest->ForceComplete();
    }

private:
    Inject<ConfigSearchService> _configs;
    Inject<PlayerService> _player;
    Inject<TutorialArrowsService> _arrows;
};

class SetPlayerSpawnPositionStepProcessor final : public InstantStepProcessor<SetPlayerSpawnPositionStep> {
public:
    using InstantStepProcessor::InstantStepProcessor;

    void Restore() override
    {
        if (!_player->HasStartPosition())
            Apply();
    }

private:
    void Apply() override { _player->SetStartPosition(_step.PlayerSpawnPosition); }

    Inject<PlayerService> _player;
};

} // namespace

void RegisterNavigationSteps()
{
    RegisterStep<GoToLevelStep, GoToLevelStepProcessor>();
    RegisterStep<ReachNavigationPointStep, ReachNavigationPointStepProcessor>();
    RegisterStep<SetPlayerSpawnPositionStep, SetPlayerSpawnPositionStepProcessor>();
}

} // namespace Game
