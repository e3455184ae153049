#include "Game/Prison/Prisoners/PrisonerIndicators.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/NeedsRoomsContent.h"
#include "Game/Data/Sections/PrisonersEngineContent.h"
#include "Game/Prison/Prisoners/PrisonerContext.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/ResourceMap/Prison_UI/PrisonerIngameIndicatorActivity.h"
#include "Game/ResourceMap/Prison_UI/PrisonerIngameIndicatorDefault.h"
#include "Game/ResourceMap/Shared_Sprites/CommonIconTimer.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/UIRoots.h"

namespace Game {

namespace {

constexpr float BounceScale = 1.2f;
constexpr float BounceSeconds = 0.4f;
constexpr float ShowSeconds = 0.4f;

} // namespace

PrisonerIndicationEntity::PrisonerIndicationEntity(PrisonerContext& context) : _context(context)
{
    context.CurrentIndicatorType.Subscribe(*this, [this](PrisonerIndicatorType type) { OnIndicatorTypeChanged(type); });
}

void PrisonerIndicationEntity::OnIndicatorTypeChanged(PrisonerIndicatorType type)
{
    _indicator.Reset();
    if (type == PrisonerIndicatorType::None)
        return;
    const auto& link = type == PrisonerIndicatorType::Default ? ResourceMap::Prison_UI::PrisonerIngameIndicatorDefault
                                                              : ResourceMap::Prison_UI::PrisonerIngameIndicatorActivity;
    _indicator = Make<BaseDisposable>();
    Instantiate<PrisonerIndicatorView>(*_indicator, link, _uiRoots->IngameIndicators())->SetCtx(_context);
}

void PrisonerIndicatorView::Follow(const PrisonerContext& context)
{
    AddDisposable(Make<FollowLogic>(FollowTransformData{context.IndicatorAnchor, Axis::Up * _heightOffset}, *_root));
    context.CustomProgress.Subscribe(*this, [this](float progress) { _progressImage->SetFillAmount(progress); });
}

void PrisonerIndicatorView::SetBouncing(bool bounces)
{
    _bounce.Kill();
    _root->SetLocalScale(Vector3(1));
    if (bounces)
        _bounce = Tweens::Scale(*_root, BounceScale, BounceSeconds)
                      .SetEase(Ease::InOutSine)
                      .SetLoops(Tween::Endless, LoopType::Yoyo);
}

void PrisonerIndicatorActivityView::SetCtx(const PrisonerContext& context)
{
    Follow(context);
    context.ShouldBounce.Subscribe(*this, [this](bool bounces) { SetBouncing(bounces); });
}

void PrisonerIndicatorDefaultView::SetCtx(const PrisonerContext& context)
{
    _context = context;
    Follow(context);
    context.CurrentRequirement.Subscribe(*this, [this](NeedsRoomType) { OnRequirementChanged(); });
    context.RestingProgress.Subscribe(*this, [this](float left) { _restingProgressImage->SetFillAmount(1 - left); });
    context.CurrentSatisfactionLevel.Changes().Subscribe(*this, [this](auto) { UpdateSatisfactionColors(); });
    _shelves->ShelvesFullnessChanged().Subscribe(*this, [this](const auto&) { UpdateWarning(); });
    PopUp();
}

void PrisonerIndicatorDefaultView::PopUp()
{
    _root->SetLocalScale(Vector3(0));
    Tweens::Scale(*_root, 1, ShowSeconds).SetEase(Ease::OutBounce).OnComplete(*this, [this] {
        _context->ShouldBounce.Subscribe(*this, [this](bool bounces) { SetBouncing(bounces); });
    });
}

void PrisonerIndicatorDefaultView::OnRequirementChanged()
{
    const bool hasNeed = _context->HasRequirement();
    _iconImage->SetSprite(
        hasNeed ? _needsRoomsContent->GetNeedsRoomByType(_context->CurrentRequirement.Value()).WhiteIcon.Path()
                : ResourceMap::Shared_Sprites::CommonIconTimer.Path());
    _restingProgressImage->SetColor(hasNeed ? _engineContent->StopRestingProgressColor
                                            : _engineContent->RestingProgressColor);
    // Over the clocks of those who sleep beside him.
    Object().SetSiblingIndex(hasNeed ? std::numeric_limits<int>::max() : 0);
    UpdateSatisfactionColors();
    UpdateWarning();
}

void PrisonerIndicatorDefaultView::UpdateSatisfactionColors()
{
    // Only a bad mood that the player can do something about is shown.
    const bool isUrgent =
        _context->HasRequirement() && _context->CurrentSatisfactionLevel.Value() == SatisfactionLevel::Awfully;
    const auto& look = _engineContent->GetLevelInfo(isUrgent ? SatisfactionLevel::Awfully : SatisfactionLevel::Good);
    _fillImage->SetColor(look.StatusBarColorInner);
    _borderImage->SetColor(look.StatusBarColorBorder);
}

void PrisonerIndicatorDefaultView::UpdateWarning()
{
    const NeedsRoomType need = _context->CurrentRequirement.Value();
    const bool canBeMet = need != NeedsRoomType::FirstAidStation ||
                          _features->IsFeatureEnabled(FeatureType::SendPrisonerToFirstAidStation);
    _warningIcon->SetActive(_context->HasRequirement() && canBeMet && _shelves->IsShelfEmpty(need));
}

} // namespace Game
