#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferPresenters.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferViews.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/ResourceMap/Shared_UI/ExpeditionResourceOfferHudButton.h"
#include "Game/Services/Screens/UIService.h"

namespace Game {

void ExpeditionResourceOfferHudPresenter::ShowHud(const GameTimer& lifetime, Decimal discount,
                                                  std::function<void()> onReopen)
{
    if (IsShown())
        return;
    _button = Make<BaseDisposable>();
    Instantiate<ExpeditionResourceOfferHudButton>(*_button, ResourceMap::Shared_UI::ExpeditionResourceOfferHudButton,
                                                  _hud.GetRootByType(HudRootType::ExpeditionResourceOffer))
        ->BuildView(lifetime, discount, std::move(onReopen));
}

ExpeditionResourceOfferPopup* ExpeditionResourceOfferPresenter::PopupOrNull() const
{
    auto* popup = _ui.GetScreen<ExpeditionResourceOfferPopup>();
    return popup && !popup->Closed() ? popup : nullptr;
}

void ExpeditionResourceOfferPresenter::ShowOffer(const ExpeditionResourceOfferConfig* offer)
{
    if (!offer)
        return;

    // Until the one before is gone, the next would be dropped as its duplicate.
    if (auto* before = _ui.GetScreen<ExpeditionResourceOfferPopup>()) {
        _waiting = Make<BaseDisposable>();
        before->OnClose().Subscribe(*_waiting,
                                    [this, offer] { _offers.ForceShowOffer(*offer, false, OfferSource::PopupAlert); });
        before->Close(false);
        return;
    }

    const bool isOpenByUser = _hud.IsShown();
    _hud.HideHud();
    _offers.ForceShowOffer(*offer, isOpenByUser, OfferSource::PopupAlert);
}

void ExpeditionResourceOfferPresenter::ShowOfferAfterScreensClosed(const ExpeditionResourceOfferConfig* offer,
                                                                   std::function<void()> onShown)
{
    if (!offer)
        return;
    _waiting = Make<BaseDisposable>();
    ShowLater(offer, std::move(onShown), _waiting->Token()).Forget();
}

Task<> ExpeditionResourceOfferPresenter::ShowLater(const ExpeditionResourceOfferConfig* offer,
                                                   std::function<void()> onShown, CancellationToken)
{
    constexpr const char* BlockerId = "ExpeditionResourceOfferPresenter";
    constexpr double Delay = 1;

    co_await Until([this] { return !_ui.IsShowingScreens() && !_ui.HasScreensInQueue(); });
    {
        _blockers.Block(Blocker::Cinematic, BlockerId);
        const ScopeExit unblock([this] { _blockers.Unblock(Blocker::Cinematic, BlockerId); });
        co_await Seconds(Delay);
    }
    ShowOffer(offer);
    onShown();
}

void ExpeditionResourceOfferPresenter::HideOffer()
{
    _waiting.Reset();
    if (ExpeditionResourceOfferPopup* popup = PopupOrNull())
        popup->Close(false);
}

} // namespace Game
