#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Links.h"
#include "Game/Data/Values/PrisonerType.h"
#include "Game/Services/Screens/UiPopup.h"

// The popups that explain a rule with a little scene. The animator of each template plays that in a loop.

namespace Engine {
class Image;
class Text;
} // namespace Engine

namespace Game {

class LocalizedText;
struct PrisonersContent;
struct PrisonersEngineContent;

/// A scene, and a button that closes it.
class LessonPopup : public UiPopup {
public:
    void BuildView();

protected:
    void CloseOnOk() { CloseOnClick(*_okButton); }

private:
    Ref<Button> _okButton;
    BOOST_DESCRIBE_CLASS(LessonPopup, (UiPopup), (), (), (_okButton))
};

/// The warden carries robes from the machine to the shelf.
class SupplyTutorialPopup final : public LessonPopup {
    BOOST_DESCRIBE_CLASS(SupplyTutorialPopup, (LessonPopup), (), (), ())
};

/// A worker does it for him.
class SupplyWorkerTutorialPopup final : public LessonPopup {
    BOOST_DESCRIBE_CLASS(SupplyWorkerTutorialPopup, (LessonPopup), (), (), ())
};

/// More and more prisoners fill the safe.
class RegularFundingTutorialPopup final : public LessonPopup {
public:
    void BuildView();

private:
    // Events of the animator.
    void ChangeNumberPrisoners(int count);
    /// To its integer, in its number of seconds.
    void ChangeSafeNotificationNumber(const CallbackArgument& event);

    Ref<Text> _prisonersNumber;
    Ref<Text> _safeNotifText;
    BOOST_DESCRIBE_CLASS(RegularFundingTutorialPopup, (LessonPopup), (), (),
                         (_prisonersNumber, _safeNotifText, ChangeNumberPrisoners, ChangeSafeNotificationNumber))

    int _safeNumber = 120;
};

/// A prisoner's mood sinks until he pays no rent, and comes back.
class PrisonerSendTutorialPopup final : public LessonPopup {
public:
    void BuildView();

private:
    /// An event of the animator.
    void StartOrRevertNumberAnimation();
    Tween RunNumber(int from, int to);
    void UpdateAmount(float satisfaction);
    void ShowLevel(SatisfactionLevel level);
    void SetLowSatisfactionView(bool isLowSatisfaction);
    void ShowPayment(float dollars);

    Ref<Text> _animatedText;
    /// Percentages.
    int _startTextValue = 0;
    int _endTextValue = 0;
    float _animationTextDuration = 0;
    float _returnDelay = 1;
    float _pulseTextScale = 1;
    float _pulseTextDuration = 0;
    float _imageScaleFactor = 1.15f;
    float _imageScaleDuration = 0.5f;
    /// The three layers of the bar.
    Ref<Image> _progressImage;
    Ref<Image> _progressImageTop;
    Ref<Image> _progressImageBottom;
    Ref<Image> _moodImage;
    Ref<Image> _innerNeedsImage;
    Ref<Image> _borderNeedsImage;
    Ref<SceneObject> _warningLowSatisfaction;
    Ref<LocalizedText> _fundingHeader;
    Ref<LocalizedText> _fundingPayment;
    BOOST_DESCRIBE_CLASS(PrisonerSendTutorialPopup, (LessonPopup), (), (),
                         (_animatedText, _startTextValue, _endTextValue, _animationTextDuration, _returnDelay,
                          _pulseTextScale, _pulseTextDuration, _imageScaleFactor, _imageScaleDuration, _progressImage,
                          _progressImageTop, _progressImageBottom, _moodImage, _innerNeedsImage, _borderNeedsImage,
                          _warningLowSatisfaction, _fundingHeader, _fundingPayment, StartOrRevertNumberAnimation))

    Inject<const PrisonersContent> _prisonersContent;
    Inject<const PrisonersEngineContent> _engineContent;
    Tween _number;
    Tween _pulse;
    SatisfactionLevel _lastSatisfaction = SatisfactionLevel::Good;
    bool _isLowSatisfaction = false;
};

void RegisterLessonComponents();

} // namespace Game
