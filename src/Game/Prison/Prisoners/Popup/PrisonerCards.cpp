#include "Game/Prison/Prisoners/Popup/PrisonerCards.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Timers.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Data/Sections/NeedsRoomsContent.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Economy/Widgets/PrisonerWidgets.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Prison/Prisoners/Popup/PrisonerStateHelper.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

namespace {

constexpr float TooltipSeconds = 10;
/// The cards after these are out of sight. They don't wait longer, lest the player scroll to an empty list.
constexpr int CardsInView = 16;

int DangerLevel(const ActivePrisonerData& prisoner)
{
    const PrisonerType type = prisoner.Save->PrisonerType;
    return static_cast<int>(type == PrisonerType::Tutorial ? PrisonerType::Default : type);
}

bool ShowsRequirement(const ActivePrisonerData& prisoner)
{
    return PrisonerStateHelper::GetUIStatus(prisoner.IsInPrison.Value(), prisoner.CurrentRequirement.Value()) ==
           UINotificationType::Requirement;
}

} // namespace

void PrisonerSummaryView::BuildView(std::shared_ptr<const ActivePrisonerData> prisoner)
{
    Dispose();
    _prisoner = std::move(prisoner);
    _photo->SetSprite(_prisonersContent->Skins.GetSkin(_prisoner->Save->SkinID).PhotoRef.Path());
    _satisfaction->BuildView(_prisoner->CurrentSatisfactionLevel, _prisoner->Satisfaction);

    _prisoner->IsInPrison.Subscribe(Disposables(), [this](bool) {
        UpdateInPrisonState();
        UpdateStatus();
    });
    _prisoner->RestingTimeLeft.Changes().Subscribe(Disposables(), [this](float) { UpdateInPrisonState(); });
    _prisoner->CurrentRequirement.Changes().Subscribe(Disposables(), [this](NeedsRoomType) { UpdateStatus(); });
    _prisoner->RestingProgress.Subscribe(Disposables(), [this](float left) { _statusIcon->UpdateProgress(1 - left); });
    _prisoner->CurrentSatisfactionLevel.Subscribe(Disposables(), [this](SatisfactionLevel level) {
        _statusIcon->ChangeStatus(&_engineContent->GetLevelInfo(level));
    });
}

void PrisonerSummaryView::UpdateInPrisonState()
{
    const InPrisonState state =
        PrisonerStateHelper::GetInPrisonStatus(_prisoner->IsInPrison.Value(), _prisoner->RestingTimeLeft.Value());
    _satisfaction->Object().SetActive(state == InPrisonState::InPrison);
    _arrivedRoot->SetActive(state == InPrisonState::OnReception);
    _expiredRoot->SetActive(state == InPrisonState::LeavingPrison);
}

void PrisonerSummaryView::UpdateStatus()
{
    const bool showsRequirement = ShowsRequirement(*_prisoner);
    _statusIcon->Object().SetActive(showsRequirement);
    if (showsRequirement)
        _statusIcon->ChangeIcon(
            _needsRoomsContent->GetNeedsRoomByType(_prisoner->CurrentRequirement.Value()).WhiteIcon);
}

void PrisonerUIOptionView::BuildView(CurrentPrisoner& currentPrisoner,
                                     std::shared_ptr<const ActivePrisonerData> prisoner)
{
    _summary->BuildView(prisoner);
    _dangerText->SetValue(std::to_string(DangerLevel(*prisoner)));
    _button->OnClick().Subscribe(Disposables(), [&currentPrisoner, prisoner] { currentPrisoner.Set(prisoner); });
    currentPrisoner.Subscribe(Disposables(),
                              [this, prisoner](const auto& current) { _activeFrame->SetActive(current == prisoner); });
    prisoner->IsInPrison.Subscribe(Disposables(),
                                   [this](bool is) { _photoTint->SetColor(is ? _activeColor : _inactiveColor); });
    HideImmediately();
}

void PrisonerUIOptionView::OnShow()
{
    const int turn = std::min(Object().SiblingIndex(), CardsInView);
    _delayedShow = Make<BaseDisposable>();
    After(*_delayedShow, _delayBetweenCells * static_cast<float>(turn), [this] { UiItemBase::OnShow(); });
}

void PrisonerUIOptionView::OnHide()
{
    _delayedShow.Reset();
    UiItemBase::OnHide();
}

void PrisonersPopupCharacterCardView::BuildView(const CurrentPrisoner& currentPrisoner,
                                                std::function<void()> onFindPrisonerButtonClick)
{
    _findButton->OnClick().Subscribe(Disposables(), std::move(onFindPrisonerButtonClick));
    _timeInfoButton->OnClick().Subscribe(Disposables(), [this] { ToggleTooltip(*_timeTooltip, *_timeInfoButton); });
    _fundingInfoButton->OnClick().Subscribe(Disposables(),
                                            [this] { ToggleTooltip(*_fundingTooltip, *_fundingInfoButton); });
    currentPrisoner.Subscribe(Disposables(), [this](const auto& prisoner) { Show(prisoner); });
}

void PrisonersPopupCharacterCardView::Show(const std::shared_ptr<const ActivePrisonerData>& prisoner)
{
    _prisonerSubscriptions = Make<BaseDisposable>();
    HideTooltips();
    _details->SetActive(prisoner != nullptr);
    _nobody->SetActive(!prisoner);
    _findButton->SetInteractable(prisoner != nullptr);
    if (!prisoner)
        return;

    _summary->BuildView(prisoner);
    _nameText->SetText(prisoner->Name);
    _danger->SetLevel(DangerLevel(*prisoner));
    _timeLeft->BuildView(prisoner->RestingTimeLeft);
    const auto updateStatus = [this, &shown = *prisoner](auto) { UpdateStatus(shown); };
    prisoner->IsInPrison.Subscribe(*_prisonerSubscriptions, updateStatus);
    prisoner->CurrentRequirement.Changes().Subscribe(*_prisonerSubscriptions, updateStatus);
}

void PrisonersPopupCharacterCardView::UpdateStatus(const ActivePrisonerData& prisoner)
{
    const bool hasRequirement = ShowsRequirement(prisoner);
    for (const Ref<Text>& text : _requirementTexts)
        text->SetColor(hasRequirement ? _requirementColor : Color{1, 1, 1, 1});
    _timeInfoButton->Object().SetActive(hasRequirement);
    _fundingInfoButton->Object().SetActive(hasRequirement);

    const bool pays = prisoner.IsInPrison.Value() && !hasRequirement;
    const int reward = pays ? _prisonersContent->GetPrisoner(*prisoner.Save).RewardRest : 0;
    _fundingReward->SetValue("popup_prisoners_m", {IntExtends::ToFormatNumber(static_cast<float>(reward))});
}

void PrisonersPopupCharacterCardView::ToggleTooltip(SceneObject& tooltip, const Button& button)
{
    const bool wasShown = tooltip.IsActive();
    HideTooltips();
    if (wasShown)
        return;

    tooltip.SetActive(true);
    _tooltipAutoHide = Make<BaseDisposable>();
    After(*_tooltipAutoHide, TooltipSeconds, [this] { HideTooltips(); });
    Input::Current().OnTouch().Subscribe(*_tooltipAutoHide, [this, &button](const Touch& touch) {
        // Its own button hides it with the click that follows, which would else show it again.
        const bool isOnButton = button.Object().GetComponent<RectTransform>().ScreenRect().Contains(touch.position);
        if (touch.phase == TouchPhase::Down && !isOnButton)
            HideTooltips();
    });
}

void PrisonersPopupCharacterCardView::HideTooltips()
{
    _tooltipAutoHide.Reset();
    _timeTooltip->SetActive(false);
    _fundingTooltip->SetActive(false);
}

} // namespace Game
