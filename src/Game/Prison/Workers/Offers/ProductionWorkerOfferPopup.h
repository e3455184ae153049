/*
 * Holds the shape of a popup for hiring a single production worker, where the enum View decides
 * what the player sees: the free try, a trial or the purchase alone. The chosen view is remembered
 * in _view, and OffersFreeTry answers from it, so callers should ask after the content has been
 * built. The scene references fall into groups that follow the views, while the injected services
 * and contents supply the worker, his terms and the switches for trials.
 */
#pragma once

#include "Game/Economy/Shop/Offers/OfferPopupBase.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

class AnalyticsContextService;
class EntitySearchService;
class ProductionWorkerEntity;
class ProductionWorkersService;
struct ABTestsContent;
struct AdsContent;
struct TrialContent;
struct WorkersContent;

/// Offers a production worker: first a free try and nothing else, later a trial for gems or a video, and hiring him for
/// good. Whoever hands out that purchase closes it.
class ProductionWorkerOfferPopup final : public OfferPopupBase {
public:
    // Refers to the popup's own string, so copy it if the id must outlive the popup.
    const std::string& OfferId() const { return _offerId; }

    /// For the tutorial's finger. It is there only while the free try is offered.
    SceneObject& PivotFreeButton() const { return _firstTryButton->Object(); }
    // False before any view has been chosen, because _view starts as PurchaseOnly. Ask this before
    // taking PivotFreeButton.
    bool OffersFreeTry() const { return _view == View::FirstTry; }

    void OnShow() override;

private:
    enum class View { FirstTry, Trial, PurchaseOnly };

    void BuildContent(const OfferConfig& offerConfig) override;
    View BuildTries();
    // ProductionWorkerEntity::TrialCooldownTimer hands out the same pointer type, null when no
    // wait is running.
    void BuildTrial(const TrialContent& trial, const std::shared_ptr<GameTimer>& cooldown);
    void OfferTrial(const TrialContent& trial);
    void SetCooldownLook(bool isCooling);
    void StartTrial();

    Ref<LocalizedText> _title;
    std::vector<Ref<Image>> _icons;
    std::vector<Ref<LocalizedText>> _descriptions;

    std::vector<Ref<SceneObject>> _firstTryRoots;
    Ref<Button> _firstTryButton;
    Ref<LocalizedText> _firstTryDuration;

    Ref<SceneObject> _trialRoot;
    Ref<SceneObject> _rewardedLayout;
    Ref<SceneObject> _cooldownLayout;
    Ref<CanvasGroup> _trialButtons;
    Ref<CurrencyButtonView> _gemsButton;
    Ref<RewardedButtonView> _rewardedButton;
    std::vector<Ref<LocalizedText>> _trialDurations;
    Ref<UITimerView> _cooldownTimer;
    Ref<PendraAnimator> _animator;
    float _trialShowDelay = 0;

    std::vector<Ref<SceneObject>> _purchaseRoots;
    Ref<Button> _purchaseButton;

    Inject<const WorkersContent> _workersContent;
    Inject<const ABTestsContent> _abTests;
    Inject<const AdsContent> _ads;
    Inject<EntitySearchService> _entities;
    Inject<ProductionWorkersService> _workers;
    Inject<AnalyticsContextService> _analyticsContext;

    std::string _offerId;
    Ref<ProductionWorkerEntity> _worker;
    View _view = View::PurchaseOnly;

    // Lists the scene references and the delay, but not the injected services nor _offerId,
    // _worker and _view. Boost.Describe sees no member that is missing here, and a renamed field
    // must be renamed in the list too.
    BOOST_DESCRIBE_CLASS(ProductionWorkerOfferPopup, (OfferPopupBase), (), (),
                         (_title, _icons, _descriptions, _firstTryRoots, _firstTryButton, _firstTryDuration, _trialRoot,
                          _rewardedLayout, _cooldownLayout, _trialButtons, _gemsButton, _rewardedButton,
                          _trialDurations, _cooldownTimer, _animator, _trialShowDelay, _purchaseRoots, _purchaseButton))
};

} // namespace Game
