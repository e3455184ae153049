#include "Game/World/Stages/StagedEntity.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Render/ModelView.h"
#include "Game/ResourceMap/Shared_VFX/ProductionStationUpgrade.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Modes/GameModeService.h"

namespace Game {

namespace {

bool IsInPlay()
{
    const Inject<GameModeService> modes;
    return modes->LoadingState() == LoadingState::Gameplay;
}

std::string StageName(int stageIndex)
{
    return fmt::format("Stage{}", stageIndex);
}

// Each model about its own foot, so that nothing slides, and the points that others read stay where they are.
void SpringModels(SceneObject& object)
{
    if (!object.GetComponentOrNull<ModelView>()) {
        for (SceneObject* child : object.Children())
            SpringModels(*child);
        return;
    }
    // An earlier spring would have its passing size taken for the true one.
    Tweens::CompleteAll(object);
    const Vector3 size = object.LocalScale();
    object.SetLocalScale(size * Vector3(0.5f, 0.1f, 0.5f));
    Sequence(object)
        .Append(Tweens::Scale(object, size * Vector3(0.9f, 1.3f, 0.9f), 0.18f).SetEase(Ease::OutQuad))
        .Append(Tweens::Scale(object, size, 0.4f).SetEase(Ease::OutBounce));
}

} // namespace

void PopUp(SceneObject& object)
{
    if (IsInPlay())
        SpringModels(object);
}

void Celebrate(Vector3 place)
{
    const Inject<FXService> effects;
    if (!IsInPlay())
        return;
    // A room is larger than the things that the effect is made for.
    constexpr float RoomScale = 2;
    const Ref<DisposableFX> confetti = effects->ShowFX(ResourceMap::Shared_VFX::ProductionStationUpgrade, place);
    confetti->Object().SetLocalScale(Vector3(RoomScale));
}

void StagedView::BuildView()
{
    for (int stage = StageCount() - 1; stage >= 0; --stage)
        GetStageView(stage).SetActive(false);
}

int StagedView::StageCount() const
{
    int count = 0;
    while (Object().FindOrNull(StageName(count)))
        ++count;
    return count;
}

SceneObject& StagedView::GetStageView(int stageIndex) const
{
    return Object().Find(StageName(stageIndex));
}

StageEntity::StageEntity(SceneObject& view) : _view(view)
{
    view.SetActive(true);
    PopUp(view);
}

void StageEntity::OnDispose()
{
    if (_view)
        _view->SetActive(false);
}

void StagedEntity::CreateStages(StagesSetup setup)
{
    setup.createStage = [this](int stageIndex) {
        // A skip may lead to a stage that stands already.
        if (_builtStages.contains(stageIndex))
            return;
        Owned<StageEntity> stage = CreateStage(stageIndex, _stagedView->GetStageView(stageIndex));
        _builtStages.try_emplace(stageIndex, *this, std::move(stage));
    };
    if (!setup.disposeStage)
        setup.disposeStage = [this](int stageIndex) { _builtStages.erase(stageIndex); };
    CreateStagesController(std::move(setup));
}

Owned<StageEntity> StagedEntity::CreateStage(int, SceneObject& view)
{
    return Make<StageEntity>(view);
}

std::vector<Ref<SceneObject>> StagedEntity::StageViewsAndRoot() const
{
    std::vector<Ref<SceneObject>> views;
    for (const auto& [index, stage] : _builtStages)
        views.push_back(stage->View());
    views.emplace_back(RootObject());
    return views;
}

} // namespace Game
