/*
 * Fills the popup that sells a single production worker, in one of three views: a free first try,
 * a trial for gems or a video, or the purchase alone. `BuildContent` sets what the views share and
 * lets `BuildTries` find the worker and choose the view. A trial may have to wait for its
 * cooldown. Each way to try ends in `StartTrial`, which closes the popup and passes the worker to
 * the service.
 */
#include "Game/Prison/Workers/Offers/ProductionWorkerOfferPopup.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/ABTestsContent.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Workers/Offers/WorkerOffers.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/ProductionWorkersService.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

namespace Game {

void ProductionWorkerOfferPopup::BuildContent(const OfferConfig& offerConfig)
{
    const auto& offer = dynamic_cast<const ProductionWorkerOfferConfig&>(offerConfig);
    _offerId = offer.OfferID();
    _title->SetValue(offer.LocalizedName);
    for (const Ref<Image>& icon : _icons)
        icon->SetSprite(offer.IconLink.Path());
    for (const Ref<LocalizedText>& description : _descriptions)
        description->SetValue(offer.DescriptionText);
    SellWith(*_purchaseButton, _offerId);

    // With `OffersDebugOn`, `BuildTries` is skipped: `_worker` is not set, and no button that
    // leads to `StartTrial` is wired.
    _view = Lumeno::gameConfig().OffersDebugOn ? View::PurchaseOnly : BuildTries();
    // The first try stands alone, while a trial is shown together with the purchase.
    for (const Ref<SceneObject>& root : _firstTryRoots)
        root->SetActive(_view == View::FirstTry);
    _trialRoot->SetActive(_view == View::Trial);
    for (const Ref<SceneObject>& root : _purchaseRoots)
        root->SetActive(_view != View::FirstTry);
}

ProductionWorkerOfferPopup::View ProductionWorkerOfferPopup::BuildTries()
{
    // The link runs from worker to offer, so the type is searched for by offer id. An offer that
    // no worker refers to throws.
    const std::string* type = WorkerTypeOfOfferOrNull(*_workersContent, _offerId);
    if (!type)
        throw std::out_of_range("No worker has the OfferId '" + _offerId + "'");
    _worker = _entities->GetEntity<ProductionWorkerEntity>(TargetType::ProductionWorker, *type);

    const TrialContent& trial = _worker->Content().Trial;
    // The free try is checked first, so the test below does not affect it; that one decides on
    // trials alone.
    if (_worker->IsDemoAvailable()) {
        _firstTryDuration->SetValue(LocalizeHelper::SecondsToString(trial.FirstTryDurationSeconds));
        _firstTryButton->OnClick().Subscribe(*this, [this] { StartTrial(); });
        return View::FirstTry;
    }
    if (!_abTests->WorkersTrialEnabled)
        return View::PurchaseOnly;
    BuildTrial(trial, _worker->TrialCooldownTimer());
    return View::Trial;
}

void ProductionWorkerOfferPopup::BuildTrial(const TrialContent& trial, const std::shared_ptr<GameTimer>& cooldown)
{
    for (const Ref<LocalizedText>& duration : _trialDurations)
        duration->SetValue(LocalizeHelper::SecondsToString(trial.TrialDurationSeconds));
    // Both buttons are wired even while the cooldown runs. Until it completes, `SetCooldownLook`
    // keeps touches from them.
    _gemsButton->BuildView(
        {InventoryItems::Gem, static_cast<float>(_ads->SkipRewardAdsPriceInGems)}, [this] { StartTrial(); },
        trial.AnalyticsName);
    _rewardedButton->BuildView([this] { StartTrial(); }, {trial.AdsPlacement, trial.AdsPlacement});

    // No timer, or one that has run out, means that the trial is open at once.
    if (!cooldown || cooldown->IsCompleted())
        return OfferTrial(trial);
    SetCooldownLook(true);
    _cooldownTimer->BuildView(*cooldown);
    // `trial` is captured by reference, so the worker's content must outlive this subscription.
    cooldown->OnCompleted().Subscribe(*this, [this, &trial] { OfferTrial(trial); });
}

void ProductionWorkerOfferPopup::OfferTrial(const TrialContent& trial)
{
    SetCooldownLook(false);
    // Tracked when the trial opens, not when the popup does, so a wait that is never sat out
    // counts no offer.
    Lumeno::trackRewardedOffer(trial.AdsPlacement, _analyticsContext->Json(), Lumeno::LMEventLimit::Enabled);
}

void ProductionWorkerOfferPopup::SetCooldownLook(bool isCooling)
{
    _rewardedLayout->SetActive(!isCooling);
    _cooldownLayout->SetActive(isCooling);
    // Dimming alone would leave the buttons usable, so touches are blocked as well.
    _trialButtons->SetAlpha(isCooling ? 0.4f : 1);
    _trialButtons->SetBlocksTouches(!isCooling);
}

void ProductionWorkerOfferPopup::StartTrial()
{
    Close(false);
    // Needs the `_worker` that `BuildTries` has set.
    _workers->RequestDemoShow(*_worker);
}

void ProductionWorkerOfferPopup::OnShow()
{
    OfferPopupBase::OnShow();
    // `_view` must be chosen by now, so the content has to be built before the popup is shown.
    if (_view == View::Trial)
        _animator->BuildSequence(*this, "ShowTrial").SetDelay(_trialShowDelay);
}

} // namespace Game
