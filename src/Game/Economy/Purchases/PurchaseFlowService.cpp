/*
 * Leads a purchase from the request to the handing out. TryPurchase shows the processing popup,
 * remembers the request and asks the store; the answer comes back through the subjects of
 * PurchaseService. A completion is processed at once while a level runs, and otherwise waits in
 * _completedQueue for ProcessCompletedQueue.
 */
#include "Game/Economy/Purchases/PurchaseFlowService.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Timers.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Economy/Purchases/PurchaseProcessingPopup.h"
#include "Game/Economy/Purchases/PurchaseService.h"
#include "Game/ResourceMap/Shared_UI/PurchaseProcessingPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

PurchaseFlowService::PurchaseFlowService(PurchaseService& purchases, const GeneralContent& general, UIService& ui,
                                         AnalyticsContextService& analyticsContext)
    : _purchases(purchases), _general(general), _ui(ui), _analyticsContext(analyticsContext)
{
}

// The header only declares PurchaseCompletedInfo, and destroying the queue needs the whole type.
PurchaseFlowService::~PurchaseFlowService() = default;

void PurchaseFlowService::Initialize()
{
    _purchases.OnPurchaseCompleted().Subscribe(*this, [this](const PurchaseCompletedInfo& info) {
        if (_levelStarted)
            ProcessCompletion(info);
        else
            _completedQueue.push_back(info);
    });
    _purchases.OnPurchaseFailed().Subscribe(*this, [this](const std::string& id) { HandleFailure(id); });
}

bool PurchaseFlowService::TryPurchase(const PurchaseRequestData& request)
{
    if (!_purchases.IsInitialized())
        return false;
    ShowProcessingPopup(request.ProductId);
    _onPurchaseAttempt.Emit(request.ProductId);
    // Stored before the store is asked, so the answer finds it however soon it comes.
    _pendingRequests[request.ProductId] = request;
    _purchases.BuyProduct(request.ProductId, {.Store = Lumeno::LMPurchaseStore::AppStore});
    return true;
}

void PurchaseFlowService::RestorePurchases()
{
    _purchases.RestorePurchases();
}

bool PurchaseFlowService::HasCompletedInQueue() const
{
    return !_completedQueue.empty();
}

void PurchaseFlowService::ProcessCompletedQueue()
{
    // The queue is emptied before the walk, so a purchase that completes meanwhile cannot change
    // the list being walked.
    for (const PurchaseCompletedInfo& info : std::exchange(_completedQueue, {}))
        ProcessCompletion(info);
}

void PurchaseFlowService::ProcessCompletion(const PurchaseCompletedInfo& info)
{
    // A restored purchase may have no request here. It sends no iap_completed event but is still
    // emitted and granted.
    const auto request = _pendingRequests.extract(info.ProductId);
    HideProcessingPopup(info.ProductId);
    if (request && request.mapped().AnalyticsContext)
        Lumeno::trackEvent("iap_completed", 0, ToJson(*request.mapped().AnalyticsContext), _analyticsContext.Json());
    // Listeners hand the product out inside this call, so it must precede NotifyGranted, which
    // records the transaction as granted.
    _onPurchased.Emit({info.ProductId, info.IsRestoring});
    _purchases.NotifyGranted(info);
}

void PurchaseFlowService::HandleFailure(const std::string& productId)
{
    _pendingRequests.erase(productId);
    HideProcessingPopup(productId);
    _onPurchaseFailed.Emit({productId});
}

void PurchaseFlowService::ShowProcessingPopup(const std::string& productId)
{
    _pendingPurchasesIds.push_back(productId);
    if (_pendingPurchasesIds.size() > 1)
        return;

    _processing = Make<BaseDisposable>();
    _ui.Show<PurchaseProcessingPopup>(
        *_processing,
        {UIScreenType::PurchaseProcessingPopup, ResourceMap::Shared_UI::PurchaseProcessingPopup,
         MultiScreenStrategy::ShowOverlay, DuplicateScreenStrategy::Show},
        [this](PurchaseProcessingPopup& popup) {
            _purchaseProcessingPopup = popup;
            // The time-out only uncovers the screen. The request stays pending, and a later answer
            // is processed as usual.
            After(popup, _general.PurchaseLoadingScreenActiveTime, [&popup] { popup.Close(false); });
            popup.OnShow();
        });
}

void PurchaseFlowService::HideProcessingPopup(const std::string& productId)
{
    // Erases one entry at most, as an id can be listed twice. An answer that no TryPurchase asked
    // for finds none.
    if (const auto id = std::ranges::find(_pendingPurchasesIds, productId); id != _pendingPurchasesIds.end())
        _pendingPurchasesIds.erase(id);
    // Drops a popup that was requested but not yet built; the lines below close one that was.
    _processing.Reset();
    if (const Ref<UiPopup> popup = std::exchange(_purchaseProcessingPopup, nullptr))
        popup->Close(false);
}

} // namespace Game
