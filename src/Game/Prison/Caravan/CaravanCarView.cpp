/*
 * Shows one stage model of the car at a time and animates the change between them. StartBuilding
 * starts the sound and notes the frame, and Update then plays the idle clip of the current stage.
 * SetStageAsync ends the building: if it was seen, the old model plays its transition before the
 * new one bounces in, and otherwise the models are swapped at once. The noted frame is the shared
 * state by which all of this is decided.
 */
#include "Game/Prison/Caravan/CaravanCarView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Waits.h"
#include "Engine/Render/ModelClip.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Guard.h"
#include "Game/Keys/Sounds.h"

namespace Game {
namespace {

// Returns the length of the first clip that matches, and throws with the object's path if there is
// none, so a wrongly set up model is noticed when it is built.
float LengthOfClip(Animator& animator, std::string_view suffix)
{
    for (const ModelClip* clip : animator.Clips())
        if (clip->name.ends_with(suffix))
            return clip->duration;
    throw std::runtime_error(animator.Object().Path() + " needs a clip whose name ends with " + std::string(suffix));
}

} // namespace

void CaravanCarStageView::BuildView()
{
    Animator* animator = Object().GetComponentInChildrenOrNull<Animator>(Search::IncludeInactive);
    // Both durations stay 0 then, so the transition loop in SwitchStageAsync is passed over.
    if (!animator)
        return;
    _idleDuration = LengthOfClip(*animator, IdleClipSuffix);
    _transitionDuration = LengthOfClip(*animator, TransitionClipSuffix);
    _player.emplace(*animator, Object().GetComponentInChildren<ModelView>(Search::IncludeInactive));
}

void CaravanCarStageView::TickBuilding() const
{
    _player->Play(IdleAnimationStateMachine(_idleDuration).Evaluate(static_cast<float>(Clock::GameTime())));
}

void CaravanCarStageView::TickTransition(float elapsed) const
{
    _player->Play(TransitionAnimationStateMachine(_transitionDuration).Evaluate(elapsed));
}

void CaravanCarView::BuildView()
{
    // Later loops index _stages up to StageCount without a check of their own, so the number is
    // enforced here.
    if (std::ssize(_stages) != StageCount)
        throw std::runtime_error(Object().Path() + " needs " + std::to_string(StageCount) + " stages");
    _constructionSound = Make<StartIdleFinishComplexSound>(Sounds::ConstructionStart, Sounds::ConstructionIdle,
                                                           Sounds::ConstructionFinish);
    for (const Ref<CaravanCarStageView>& stage : _stages) {
        stage->BuildView();
        stage->Object().SetActive(false);
    }
}

std::vector<AnimatedStageConfig> CaravanCarView::StageConfigs()
{
    AnimatedStageConfig stage;
    stage.DisposeOnUpgrade = true;
    return std::vector(StageCount, stage);
}

void CaravanCarView::StartBuilding()
{
    _constructionSound->Play(Object().Position());
    _buildingStartedFrame = Clock::FrameNumber();
}

void CaravanCarView::Update()
{
    if (!IsBuildingInProgress())
        return;
    const CaravanCarStageView& stage = *_stages[_currentStageIndex];
    // If new building starts during a switch, the current stage is still hidden behind the
    // outgoing one and is not ticked.
    if (stage.Object().IsActive() && stage.HasAnimator())
        stage.TickBuilding();
}

bool CaravanCarView::WasSeenBuilding() const
{
    // Building that starts in frame 100 counts as seen from frame 101 on. One that starts and ends
    // in the same frame is not animated.
    return _buildingStartedFrame && *_buildingStartedFrame != Clock::FrameNumber();
}

void CaravanCarView::HideStage(int index)
{
    // The outgoing model must stay visible for its transition. ShowOnly hides it afterwards.
    if (!WasSeenBuilding())
        _stages.at(index)->Object().SetActive(false);
}

Task<> CaravanCarView::SetStageAsync(int stageIndex)
{
    // Read before the reset below, which would make it false. Stage 0 has no stage before it to
    // switch from.
    const bool isShown = WasSeenBuilding() && stageIndex > 0;
    _buildingStartedFrame.reset();
    _currentStageIndex = stageIndex;
    _switch = Make<BaseDisposable>();
    if (isShown) {
        co_await SwitchStageAsync(_switch->Token());
        co_return;
    }
    ShowOnly(stageIndex);
    _constructionSound->Abort();
}

void CaravanCarView::ShowOnly(int stageIndex)
{
    for (int index = 0; index < StageCount; ++index)
        _stages[index]->Object().SetActive(index == stageIndex);
}

Task<> CaravanCarView::SwitchStageAsync(CancellationToken token)
{
    const CaravanCarStageView& outgoing = *_stages.at(_currentStageIndex - 1);
    for (float elapsed = 0; elapsed < outgoing.TransitionDuration(); elapsed += Clock::Delta()) {
        outgoing.TickTransition(elapsed);
        co_await NextFrame();
    }

    // The swap comes after the transition, so the two models are never shown together.
    ShowOnly(_currentStageIndex);
    // The next building may have begun during the transition, and its sound has to go on.
    if (!IsBuildingInProgress())
        _constructionSound->Stop(Object().Position());
    _upgradeParticles->Play();
    const Ref<SceneObject> incoming = _stages.at(_currentStageIndex)->Object();
    co_await PlayBirthBounceAsync(incoming, token);
}

Task<> CaravanCarView::PlayBirthBounceAsync(Ref<SceneObject> stage, CancellationToken)
{
    const Vector3 size = stage->LocalScale();
    // Puts the scale back even if the bounce is cut short, so the model does not stay at a size in
    // between.
    const Guard settled = MakeGuard(*stage, [&] { stage->SetLocalScale(size); });
    stage->SetLocalScale(size * _birthBouncePeakScale);
    // With the default values a model of scale 1 jumps to 1.18, stays there for 0.22 seconds, then
    // goes to 0.96, 1.02 and back to 1, which takes 0.54 seconds in all.
    const Sequence bounce =
        Sequence(*this)
            .AppendInterval(_birthBouncePeakHold)
            .Append(Tweens::Scale(*stage, size * _birthBounceUndershootScale, _birthBounceDipDuration)
                        .SetEase(Ease::InOutSine))
            .Append(Tweens::Scale(*stage, size * _birthBounceReboundScale, _birthBounceReboundDuration)
                        .SetEase(Ease::InOutSine))
            .Append(Tweens::Scale(*stage, size, _birthBounceSettleDuration).SetEase(Ease::OutSine));
    co_await bounce;
}

} // namespace Game
