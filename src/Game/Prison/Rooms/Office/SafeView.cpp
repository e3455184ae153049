/*
 * Switches between the models of the safe and, within one, between its views for empty, partly
 * filled and full. `BuildView` has to come first, since it hides every model and rejects an empty
 * list, on which the clamping of the stage index relies.
 */
#include "Game/Prison/Rooms/Office/SafeView.h"

#include "Engine/Animation/Animator.h"
#include "Game/ResourceMap/Shared_VFX/ProductionStationUpgrade.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

void SafeStageView::UpdateView(int moneyInSafe, int maxSafeCapacity)
{
    const bool isEmpty = moneyInSafe <= 0;
    // Empty wins over full, so 0 of a capacity of 0 shows the empty view.
    const bool isFull = !isEmpty && moneyInSafe >= maxSafeCapacity;
    if (_emptyView)
        _emptyView->SetActive(isEmpty);
    if (_halfFullView)
        _halfFullView->SetActive(!isEmpty && !isFull);
    if (_fullView)
        _fullView->SetActive(isFull);
}

void SafeStageView::OpenDoor()
{
    if (_animator)
        _animator->SetTrigger("Open");
}

void SafeView::BuildView()
{
    if (_stages.empty())
        throw std::runtime_error("The safe " + Object().Path() + " has no stages.");
    for (const StageInfo& stage : _stages)
        stage.StageObject->Object().SetActive(false);
}

std::vector<SafeStageConfig> SafeView::StageConfigs(int count) const
{
    std::vector<SafeStageConfig> configs;
    for (int stageIndex = 0; stageIndex < count; ++stageIndex)
        configs.push_back(ClampStage(stageIndex).StageConfig);
    return configs;
}

// Does not hide the former stage. Call `HideStage` for that one before this: with three models,
// stages 2 and 3 share the last, and hiding afterwards would switch off the model just shown.
void SafeView::ShowStage(int stageIndex)
{
    _currentStageIndex = stageIndex;
    CurrentStage().Object().SetActive(true);
    PopUp(CurrentStage().Object());
    SpawnVfx();
}

void SafeView::HideStage(int stageIndex)
{
    ClampStage(stageIndex).StageObject->Object().SetActive(false);
}

const SafeView::StageInfo& SafeView::ClampStage(int stageIndex) const
{
    // With three models, index 5 gives 2 and index -1 gives 0.
    return _stages[std::clamp(stageIndex, 0, static_cast<int>(_stages.size()) - 1)];
}

void SafeView::SpawnVfx()
{
    const Ref<DisposableFX> effect = _fx->ShowFX(ResourceMap::Shared_VFX::ProductionStationUpgrade,
                                                 _effectRoot->Position(), _effectRoot->Rotation());
    effect->Object().SetLocalScale(_effectRoot->LocalScale());
}

} // namespace Game
