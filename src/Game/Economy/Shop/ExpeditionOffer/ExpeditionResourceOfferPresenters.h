#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Engine/Records/Decimal.h"
#include "Game/Base/Prelude.h"

#include <functional>

namespace Game {

class BlockerService;
class ExpeditionResourceOfferPopup;
class GameTimer;
class InGameButtonsHudUIService;
class OfferService;
class UIService;
struct ExpeditionResourceOfferConfig;

/// The button that brings a running offer of expedition goods back.
class ExpeditionResourceOfferHudPresenter final : public BaseDisposable {
public:
    explicit ExpeditionResourceOfferHudPresenter(const InGameButtonsHudUIService& hud) : _hud(hud) {}

    bool IsShown() const { return static_cast<bool>(_button); }
    /// Does nothing while it is shown.
    void ShowHud(const GameTimer& lifetime, Decimal discount, std::function<void()> onReopen);
    void HideHud() { _button.Reset(); }

private:
    const InGameButtonsHudUIService& _hud;
    Owned<BaseDisposable> _button{*this};
};

/// Opens and closes the popup of such an offer. For a null offer it shows nothing.
class ExpeditionResourceOfferPresenter final : public BaseDisposable {
public:
    ExpeditionResourceOfferPresenter(OfferService& offers, UIService& ui, ExpeditionResourceOfferHudPresenter& hud,
                                     BlockerService& blockers)
        : _offers(offers), _ui(ui), _hud(hud), _blockers(blockers)
    {
    }

    bool IsOfferShown() const { return PopupOrNull() != nullptr; }
    /// In place of the one that is open.
    void ShowOffer(const ExpeditionResourceOfferConfig* offer);
    /// A second after the last screen has closed.
    void ShowOfferAfterScreensClosed(const ExpeditionResourceOfferConfig* offer, std::function<void()> onShown);
    /// Also one that still waits for its turn.
    void HideOffer();

private:
    ExpeditionResourceOfferPopup* PopupOrNull() const;
    Task<> ShowLater(const ExpeditionResourceOfferConfig* offer, std::function<void()> onShown, CancellationToken);

    OfferService& _offers;
    UIService& _ui;
    ExpeditionResourceOfferHudPresenter& _hud;
    BlockerService& _blockers;
    /// While an offer waits to be shown.
    Owned<BaseDisposable> _waiting{*this};
};

} // namespace Game
