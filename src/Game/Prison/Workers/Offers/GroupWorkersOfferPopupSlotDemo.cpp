/*
 * Shows the head of the offer in one of its modes and passes on the player's choice to try the
 * crew. `BuildView` fills the texts and wires just the controls of the given mode, while `Show`
 * switches the roots. Each way to start ends in `_onTrialStarted`, with a source that tells them
 * apart.
 */
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopupSlotDemo.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void GroupWorkersOfferPopupSlotDemo::BuildView(std::string_view title, std::string_view description, DemoSlotMode mode,
                                               const GameTimer* cooldownTimer, const TrialContent& trial,
                                               TrialStarted onTrialStarted)
{
    // Stored before anything is wired, as the handlers call the member and not the argument.
    _onTrialStarted = std::move(onTrialStarted);
    _titleText->SetValue(title);
    for (const Ref<LocalizedText>& text : _descriptionTexts)
        text->SetValue(description);

    Show(mode);
    switch (mode) {
    case DemoSlotMode::FirstTry:
        // Seconds become minutes: 300 are shown as 5.
        _firstTryText->SetParameters({trial.FirstTryDurationSeconds / 60});
        _tryButton->OnClick().Subscribe(*this, [this] { _onTrialStarted(WorkerSource::FirstTry); });
        break;
    case DemoSlotMode::Cooldown:
        _cooldownTimerView->BuildView(*cooldownTimer);
        // The trial's buttons are wired only now, not during the wait. `trial` is captured by
        // reference, so it must outlive this subscription.
        cooldownTimer->OnCompleted().Subscribe(*this, [this, &trial] {
            Show(DemoSlotMode::Trial);
            OfferTrial(trial);
        });
        break;
    case DemoSlotMode::Trial: OfferTrial(trial); break;
    case DemoSlotMode::None: break;
    }
}

void GroupWorkersOfferPopupSlotDemo::Show(DemoSlotMode mode)
{
    _mode = mode;
    // Without a way to try, the full description takes the place of the small one.
    _descriptionSmall->SetActive(mode != DemoSlotMode::None);
    _descriptionFull->SetActive(mode == DemoSlotMode::None);
    _firstTryView->SetActive(mode == DemoSlotMode::FirstTry);
    _cooldownView->SetActive(mode == DemoSlotMode::Cooldown);
    _trialView->SetActive(mode == DemoSlotMode::Trial);
}

void GroupWorkersOfferPopupSlotDemo::OfferTrial(const TrialContent& trial)
{
    _trialText->SetParameters({trial.TrialDurationSeconds / 60});
    _gemsButton->BuildView(
        {InventoryItems::Gem, static_cast<float>(_ads->SkipRewardAdsPriceInGems)},
        [this] { _onTrialStarted(WorkerSource::Gems); }, trial.AnalyticsName);
    _rewardedButton->BuildView([this] { _onTrialStarted(WorkerSource::Video); },
                               {trial.AdsPlacement, trial.AdsPlacement});
    // Tracked here and not in `BuildView`, so a popup closed during the cooldown counts no
    // rewarded offer.
    Lumeno::trackRewardedOffer(trial.AdsPlacement, _analyticsContext->Json(), Lumeno::LMEventLimit::Enabled);
}

} // namespace Game
