#include "Game/Story/Tutorial/LessonPopups.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Data/Sections/PrisonersEngineContent.h"
#include "Game/Economy/Widgets/UIExtensions.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

namespace {

/// The rent of the prisoner in the scene.
constexpr float FUNDING_VALUE = 10;
constexpr float FundingChangeSeconds = 0.5f;

} // namespace

void LessonPopup::BuildView()
{
    CloseOnOk();
    OnShow();
}

void RegularFundingTutorialPopup::BuildView()
{
    _safeNotifText->SetText(std::to_string(_safeNumber));
    CloseOnOk();
    // It is there at once, without a sound.
    OnShowAnimationCompleted();
}

void RegularFundingTutorialPopup::ChangeNumberPrisoners(int count)
{
    _prisonersNumber->SetText(fmt::format("x{}", count));
}

void RegularFundingTutorialPopup::ChangeSafeNotificationNumber(const CallbackArgument& event)
{
    const auto before = static_cast<float>(std::exchange(_safeNumber, event.integer));
    if (event.number > 0)
        TweenExtensions::DOFormattedCounter(*_safeNotifText, before, static_cast<float>(_safeNumber), event.number);
    else
        _safeNotifText->SetText(std::to_string(_safeNumber));
}

void PrisonerSendTutorialPopup::BuildView()
{
    _fundingHeader->SetValue("safe_notific_funding");
    ShowPayment(FUNDING_VALUE);
    UpdateAmount(static_cast<float>(_startTextValue));
    LessonPopup::BuildView();
}

void PrisonerSendTutorialPopup::StartOrRevertNumberAnimation()
{
    _number.Complete();
    _number = Sequence(*this)
                  .Append(RunNumber(_startTextValue, _endTextValue))
                  .AppendInterval(_returnDelay)
                  .Append(RunNumber(_endTextValue, _startTextValue));

    _pulse.Kill();
    _pulse = Tweens::Scale(_animatedText->Object(), _pulseTextScale, _pulseTextDuration)
                 .From(Vector3(1))
                 .SetEase(Ease::InOutQuad)
                 .SetLoops(Tween::Endless, LoopType::Yoyo);
}

Tween PrisonerSendTutorialPopup::RunNumber(int from, int to)
{
    return Tweens::Between(*this, static_cast<float>(from), static_cast<float>(to), _animationTextDuration,
                           [this](float satisfaction) { UpdateAmount(satisfaction); });
}

void PrisonerSendTutorialPopup::UpdateAmount(float satisfaction)
{
    const long percent = std::lrint(satisfaction);
    _animatedText->SetText(percent < 0 ? std::to_string(percent) : fmt::format("{0}%", percent));

    const float share = satisfaction / 100;
    for (const Ref<Image>& layer : {_progressImage, _progressImageTop, _progressImageBottom})
        layer->SetFillAmount(share);
    _progressImage->SetColor(_engineContent->SatisfactionGradient.Evaluate(share));
    _progressImageTop->SetColor(_engineContent->SatisfactionGradientLight.Evaluate(share));
    _progressImageBottom->SetColor(_engineContent->SatisfactionGradientDark.Evaluate(share));

    ShowLevel(_engineContent->GetSatisfactionLevel(satisfaction));
    SetLowSatisfactionView(satisfaction <= _prisonersContent->MinimumSatisfactionValueForPayment);
}

void PrisonerSendTutorialPopup::ShowLevel(SatisfactionLevel level)
{
    if (std::exchange(_lastSatisfaction, level) == level)
        return;
    const auto& look = _engineContent->GetLevelInfo(level);
    _moodImage->SetSprite(look.EmojiIcon.Path());
    _innerNeedsImage->SetColor(look.StatusBarColorInner);
    _borderNeedsImage->SetColor(look.StatusBarColorBorder);

    SceneObject& face = _moodImage->Object();
    Sequence(face)
        .Append(Tweens::Scale(face, _imageScaleFactor, _imageScaleDuration).SetEase(Ease::OutQuad))
        .Append(Tweens::Scale(face, 1, _imageScaleDuration).SetEase(Ease::OutQuad));
}

void PrisonerSendTutorialPopup::SetLowSatisfactionView(bool isLow)
{
    if (std::exchange(_isLowSatisfaction, isLow) == isLow)
        return;
    _warningLowSatisfaction->SetActive(isLow);
    _fundingHeader->SetValue(isLow ? "popup_order_tutor_3_body_3" : "safe_notific_funding");

    const float payment = isLow ? 0 : FUNDING_VALUE;
    Tweens::Between(*this, FUNDING_VALUE - payment, payment, FundingChangeSeconds,
                    [this](float dollars) { ShowPayment(dollars); });
    Tweens::Tint(_fundingPayment->Label(), isLow ? _engineContent->SatisfactionGradient.Evaluate(0) : Color(),
                 FundingChangeSeconds);
}

void PrisonerSendTutorialPopup::ShowPayment(float dollars)
{
    _fundingPayment->SetValue("popup_prisoners_m", {IntExtends::ToFormatNumber(dollars)});
}

void RegisterLessonComponents()
{
    RegisterComponent<PrisonerSendTutorialPopup, RegularFundingTutorialPopup, SupplyTutorialPopup,
                      SupplyWorkerTutorialPopup>();
}

} // namespace Game
