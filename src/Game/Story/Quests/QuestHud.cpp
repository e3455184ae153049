/*
 * Runs one quest card as a small state machine around its animations. Starting a quest fills in
 * the texts and follows its progress, completing it plays the tick and the reward flight, and
 * stopping it drops the quest and hides the card unless another follows. The state is written only
 * after the animation has been awaited, so callers should await one change before asking for the
 * next. Taps are turned into events and leave the state alone.
 */
#include "Game/Story/Quests/QuestHud.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Core/Clock.h"
#include "Engine/Core/Rounding.h"
#include "Engine/Core/Timers.h"
#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/ResourceMap/Shared_UI/FlightItemXP.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Game/Story/Quests/QuestHudAnimation.h"
#include "Game/Story/Quests/QuestHudPanelStatusBar.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Lumeno/Lumeno.h"

#include <fmt/format.h>

#include <limits>

namespace Game {

using enum QuestHudStateType;

// The override is used as it comes; only the configured title is looked up as a localisation key.
std::string ActiveQuest::Title() const
{
    const std::string description = Logic->DescriptionTextOverride();
    return description.empty() ? Lumeno::getLocalizedString(Config->TitleText) : description;
}

void QuestHud::BuildView(QuestHudSkinType skinType)
{
    SetSkin(skinType);
    _statusBar->BuildView();
    _hudAnimation->BuildView();

    _followQuestButton->OnClick().Subscribe(Disposables(), [this] { HandleQuestClick(); });
    // The throttle lives inside the handler, so taps on resources and taps on the card do not hold
    // each other up.
    _statusBar->OnQuestItemClicked().Subscribe(
        Disposables(), [this, throttle = Throttle(_followQuestButtonThrottleTime)](const std::string& itemId) mutable {
            if (throttle.TryPass())
                _onQuestItemClicked.Emit(itemId);
        });
}

void QuestHud::SetSkin(QuestHudSkinType skinType)
{
    // The search comes before either image is touched, so an unknown type throws and leaves the
    // old skin whole.
    const auto skin = std::ranges::find(_skins, skinType, &QuestHudSkin::Type);
    if (skin == _skins.end())
        throw std::out_of_range(fmt::format("The quest card has no skin of type {}.", static_cast<int>(skinType)));
    _questIconBackground->SetSprite(skin->IconBack.Path());
    _questPanelBackground->SetSprite(skin->PanelBack.Path());
}

void QuestHud::SetIsMainQuest(bool isMainQuest)
{
    _statusBar->SetBarBlocked(!isMainQuest);
    _questImage->SetAlpha(isMainQuest ? 1 : _goldenQuestFade);
}

void QuestHud::SetFollowQuestButtonInteractable(bool interactable)
{
    _followQuestButton->SetInteractable(interactable);
}

// The content is replaced before any animation, so the card appears with the new quest already on
// it. A card that is already shown just changes its content.
Task<> QuestHud::StartQuestAsync(Game::ActiveQuest activeQuest)
{
    _activeQuest = activeQuest;
    ShowQuest(activeQuest);

    if (CanSwitchState(Shown)) {
        _magnifierIcon->Object().SetActive(true);
        if (_currentAnimationState == Completed)
            co_await _hudAnimation->PlayFromCompleteToInProgressAsync();
        else if (_currentAnimationState == Hidden)
            co_await _hudAnimation->PlayAppearAsync();
        _currentAnimationState = Shown;
    }
    // Set after the animation, so a card that is still appearing does not yet count as presented.
    _isQuestPresented = true;
}

Task<> QuestHud::CompleteQuestAsync()
{
    // The panel lets go of the quest's data first, and the button stays off until the completion
    // is over.
    _statusBar->UpdateCurrentQuest(nullptr);
    _isQuestPresented = false;
    SetFollowQuestButtonInteractable(false);

    // Only a shown card can play the completion. In any other state the reward flight is requested
    // at once.
    if (CanSwitchState(Completed)) {
        const Task<> animation = _hudAnimation->FromInProgressToCompleteAsync([this] { GrantReward(); });
        co_await animation;
        _currentAnimationState = Completed;
    } else {
        GrantReward();
    }
    SetFollowQuestButtonInteractable(true);
}

Task<> QuestHud::StopQuestAsync(bool hasNext, bool soloQuest)
{
    // With a next quest the card stays completed, and the next start then plays the change from
    // completed to in progress.
    if (!hasNext && CanSwitchState(Hidden))
        co_await HideAsync(soloQuest);
    _activeQuestDisposable.Reset();
    _activeQuest.reset();
}

Task<> QuestHud::PrepareToMinimizeAsync()
{
    if (CanSwitchState(Minimized))
        co_await SetStatusBarHidden(true);
}

Task<> QuestHud::MinimizeAsync()
{
    // The state still reads as shown while the card shrinks, so a separate flag turns away a
    // second call, and taps too.
    if (!CanSwitchState(Minimized) || _isMinimizing)
        co_return;

    _magnifierIcon->Object().SetActive(false);
    _isMinimizing = true;
    co_await _hudAnimation->MinimizeAsync();
    _isMinimizing = false;
    _currentAnimationState = Minimized;
}

Task<> QuestHud::MaximizeAsync()
{
    if (!CanSwitchState(Shown))
        co_return;

    _magnifierIcon->Object().SetActive(true);
    co_await _hudAnimation->MaximizeAsync();
    _currentAnimationState = Shown;
}

Task<> QuestHud::PostMaximizeAsync()
{
    // If the card did not reach full width, its panel stays closed.
    if (_currentAnimationState == Shown)
        co_await SetStatusBarHidden(false);
}

Task<> QuestHud::SetStatusBarHidden(bool isHidden)
{
    return _statusBar->ChangeParentPanelShownAsync(!isHidden);
}

// A shown card may go to any other state, and any other state may go to shown. Beyond that only
// completed to hidden is allowed, so a minimized card must be shown before it can complete or
// hide.
bool QuestHud::CanSwitchState(QuestHudStateType next) const
{
    if (next == _currentAnimationState)
        return false;
    return _currentAnimationState == Shown || next == Shown || (_currentAnimationState == Completed && next == Hidden);
}

void QuestHud::ShowQuest(const Game::ActiveQuest& quest)
{
    _titleLocalizedText->SetValue(quest.Title());
    _questImage->SetSprite(quest.Config->IconLink.Path());

    const std::shared_ptr<QuestBase> logic = quest.Logic;
    // A fresh holder replaces the one that carried the subscription to the previous quest, so old
    // progress no longer reaches this card.
    _activeQuestDisposable = Make<BaseDisposable>();
    // A quest can be completed by its own initialisation; its panel then gets nothing to show.
    _statusBar->UpdateCurrentQuest(logic->IsCompleted().Value() ? nullptr : &logic->QuestCustomData());
    ChangeProgress(logic->CurrentValue().Value(), logic->MaxValue());
    // The handler holds a share of the quest, which keeps it alive for as long as the
    // subscription. The maximum is read anew at each change.
    logic->CurrentValue().Changes().Subscribe(*_activeQuestDisposable,
                                              [this, logic](float value) { ChangeProgress(value, logic->MaxValue()); });
}

void QuestHud::ChangeProgress(float progress, float maxValue)
{
    // For 3 of 10 the bar stands at 0.3 and the text reads "3/10". A maximum of 1 hides the bar,
    // and one of 0 or less counts as full, which avoids dividing by zero.
    _progressBar->Object().SetActive(maxValue != 1);
    _progressBar->SetProgress(maxValue > 0 ? progress / maxValue : 1);
    _progressText->SetText(fmt::format("{}/{}", RoundToInt(progress), RoundToInt(maxValue)));
}

void QuestHud::GrantReward()
{
    if (!_activeQuest || _questSaves->WasQuestRewardShown(_activeQuest->Id))
        return;

    // Marked before the flight starts, so another call for the same quest id does nothing.
    _questSaves->SetRewardShown(_activeQuest->Id);
    _flights->CreateItemFlight({.ItemId = InventoryItems::XP,
                                .StartPointPosition = _questImage->Object().Position(),
                                .TemplateLink = ResourceMap::Shared_UI::FlightItemXP,
                                .FixedItemsCount = 5,
                                .SoundType = FlightSoundType::Receive});
}

Task<> QuestHud::HideAsync(bool centresIcon)
{
    RectTransform& icon = *_questImageRootRect;
    const Vector2 min = icon.AnchorMin(), max = icon.AnchorMax(), position = icon.AnchoredPosition();
    if (centresIcon) {
        icon.SetAnchors({0.5f, min.y}, {0.5f, max.y});
        icon.SetAnchoredPosition({0, position.y});
    }
    co_await _hudAnimation->HideWithAnimationAsync();
    icon.SetAnchors(min, max);
    icon.SetAnchoredPosition(position);
    _currentAnimationState = Hidden;
}

void QuestHud::HandleQuestClick()
{
    if (!_activeQuest || _isMinimizing || Clock::GameTime() < _takesClicksFrom)
        return;

    // A copy, because a handler may lead to the active quest being reset.
    const Game::ActiveQuest quest = *_activeQuest;
    if (_currentAnimationState == Shown) {
        // After a tap at 10 seconds, the next one counts from 12 with the default time.
        _takesClicksFrom = Clock::GameTime() + _followQuestButtonThrottleTime;
        _onFocusQuestTargetClicked.Emit(quest);
    } else {
        _onQuestEventHappened.Emit({quest, QuestEventType::MaximizeChosenQuest});
        IgnoreClicksUntilShownAsync().Forget();
    }
}

Task<> QuestHud::IgnoreClicksUntilShownAsync()
{
    // No game time reaches infinity, so taps are ignored until the card is shown, however long the
    // request waits in the queue.
    _takesClicksFrom = std::numeric_limits<double>::infinity();
    co_await Until([this] { return _currentAnimationState == Shown; });
    _takesClicksFrom = 0;
}

} // namespace Game
