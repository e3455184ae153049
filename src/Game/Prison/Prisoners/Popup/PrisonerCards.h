#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Services/Screens/UiItemBase.h"

#include <memory>

// The cards of the prisoners popup: a small one for each prisoner, and a large one for the chosen.

namespace Engine {
class Button;
class Image;
class Text;
} // namespace Engine

namespace Game {

class LocalizedText;
class PrisonerDangerCounterArray;
class PrisonerSatisfactionProgressBar;
class StatusIconView;
class UITimerView;
struct ActivePrisonerData;
struct NeedsRoomsContent;
struct PrisonersContent;
struct PrisonersEngineContent;

/// The prisoner on the large card. Null while there is nobody.
using CurrentPrisoner = ReactiveProperty<std::shared_ptr<const ActivePrisonerData>>;

/// What both cards show: his photo, his need, and his mood or else that he has just come or is about to go.
class PrisonerSummaryView final : public DisposableComponent {
public:
    /// In place of the one before.
    void BuildView(std::shared_ptr<const ActivePrisonerData> prisoner);

private:
    void UpdateInPrisonState();
    void UpdateStatus();

    Ref<Image> _photo;
    Ref<StatusIconView> _statusIcon;
    Ref<PrisonerSatisfactionProgressBar> _satisfaction;
    Ref<SceneObject> _arrivedRoot;
    Ref<SceneObject> _expiredRoot;
    Inject<PrisonersContent> _prisonersContent;
    Inject<PrisonersEngineContent> _engineContent;
    Inject<NeedsRoomsContent> _needsRoomsContent;

    BOOST_DESCRIBE_CLASS(PrisonerSummaryView, (DisposableComponent), (), (),
                         (_photo, _statusIcon, _satisfaction, _arrivedRoot, _expiredRoot))

    std::shared_ptr<const ActivePrisonerData> _prisoner;
};

/// A small card. A tap chooses its prisoner.
class PrisonerUIOptionView final : public UiItemBase {
public:
    void BuildView(CurrentPrisoner& currentPrisoner, std::shared_ptr<const ActivePrisonerData> prisoner);

    /// A moment after the card before it.
    void OnShow() override;
    void OnHide() override;

private:
    Ref<PrisonerSummaryView> _summary;
    Ref<Button> _button;
    Ref<SceneObject> _activeFrame;
    /// Takes the second colour while he is not registered.
    Ref<Image> _photoTint;
    Color _activeColor;
    Color _inactiveColor;
    Ref<LocalizedText> _dangerText;
    float _delayBetweenCells = 0;
    BOOST_DESCRIBE_CLASS(PrisonerUIOptionView, (UiItemBase), (), (),
                         (_summary, _button, _activeFrame, _photoTint, _activeColor, _inactiveColor, _dangerText,
                          _delayBetweenCells))

    Owned<BaseDisposable> _delayedShow{*this};
};

/// The large card. With nobody to show it is empty, and nobody can be found.
class PrisonersPopupCharacterCardView final : public DisposableComponent {
public:
    void BuildView(const CurrentPrisoner& currentPrisoner, std::function<void()> onFindPrisonerButtonClick);

private:
    void Show(const std::shared_ptr<const ActivePrisonerData>& prisoner);
    void UpdateStatus(const ActivePrisonerData& prisoner);
    void ToggleTooltip(SceneObject& tooltip, const Button& button);
    void HideTooltips();

    /// All that tells of the prisoner.
    Ref<SceneObject> _details;
    Ref<SceneObject> _nobody;
    Ref<PrisonerSummaryView> _summary;
    Ref<Text> _nameText;
    Ref<PrisonerDangerCounterArray> _danger;
    Ref<UITimerView> _timeLeft;
    Ref<LocalizedText> _fundingReward;
    Ref<Button> _findButton;
    Ref<Button> _timeInfoButton;
    Ref<SceneObject> _timeTooltip;
    Ref<Button> _fundingInfoButton;
    Ref<SceneObject> _fundingTooltip;
    /// Coloured, and shown, while a need stops his time and his pay.
    std::vector<Ref<Text>> _requirementTexts;
    Color _requirementColor;
    Inject<PrisonersContent> _prisonersContent;

    BOOST_DESCRIBE_CLASS(PrisonersPopupCharacterCardView, (DisposableComponent), (), (),
                         (_details, _nobody, _summary, _nameText, _danger, _timeLeft, _fundingReward, _findButton,
                          _timeInfoButton, _timeTooltip, _fundingInfoButton, _fundingTooltip, _requirementTexts,
                          _requirementColor))

    Owned<BaseDisposable> _prisonerSubscriptions{*this};
    Owned<BaseDisposable> _tooltipAutoHide{*this};
};

} // namespace Game
