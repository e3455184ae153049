/*
 * Takes a building from one stage's object to the next, at once or with animations, sound and an
 * effect. `StartBuilding` notes the frame, and that field decides the way for both `HideStage` and
 * `SetStageAsync`. If the work began in an earlier frame, the old stage is left standing for
 * `SwitchTo`, which hides it after its animation.
 */
#include "Game/Services/Effects/AnimatedStagesView.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_VFX/ProductionStationUpgrade.h"
#include "Game/Services/Audio/StartIdleFinishComplexSound.h"
#include "Game/Services/Effects/FXService.h"

namespace Game {

void AnimatedStagesView::BuildView()
{
    _constructionSound = Make<StartIdleFinishComplexSound>(Sounds::ConstructionStart, Sounds::ConstructionIdle,
                                                           Sounds::ConstructionFinish);
    for (const StageInfo& stage : _stages)
        stage.StageObject->Object().SetActive(false);
}

std::vector<AnimatedStageConfig> AnimatedStagesView::StageConfigs() const
{
    std::vector<AnimatedStageConfig> configs;
    for (const StageInfo& stage : _stages)
        configs.push_back(stage.StageConfig);
    return configs;
}

void AnimatedStagesView::StartBuilding()
{
    _constructionSound->Play(Object().Position());
    _buildingStartedFrame = Clock::FrameNumber();
}

bool AnimatedStagesView::WasSeenBuilding() const
{
    // Work begun in frame 100 does not count as seen in frame 100, but does from frame 101 on.
    return _buildingStartedFrame && *_buildingStartedFrame != Clock::FrameNumber();
}

void AnimatedStagesView::HideStage(int index)
{
    if (!WasSeenBuilding())
        Stage(index).Object().SetActive(false);
}

Task<> AnimatedStagesView::SetStageAsync(int stageIndex)
{
    if (WasSeenBuilding()) {
        co_await SwitchTo(stageIndex);
        co_return;
    }

    Stage(stageIndex).Object().SetActive(true);
    // The mark can only be of this very frame here. The sound was started along with it, so it is
    // broken off without its finish.
    if (std::exchange(_buildingStartedFrame, std::nullopt))
        _constructionSound->Abort();
}

Task<> AnimatedStagesView::SwitchTo(int stageIndex)
{
    const CancellationToken token = Token();
    // The show needs a stage before the new one: for index 0, `at` would throw.
    AnimatedStageView& previous = Stage(stageIndex - 1);
    AnimatedStageView& next = Stage(stageIndex);

    co_await previous.Hide(token);
    previous.Object().SetActive(false);
    next.Object().SetActive(true);
    _constructionSound->Stop(Object().Position());

    const Owned<DisposableFX> effect = _fxService->ShowFXWithCustomLifetime(
        ResourceMap::Shared_VFX::ProductionStationUpgrade, next.Object().Position(), next.Object().Rotation());
    co_await next.Show(token);
    // Until here `IsBuildingInProgress` stays true, through both animations. The effect's
    // remaining time no longer counts as building.
    _buildingStartedFrame.reset();
    // This coroutine owns `effect`, which goes when it returns, so the particles get their time
    // first.
    co_await Seconds(effect->ParticleSystemDuration());
}

} // namespace Game
