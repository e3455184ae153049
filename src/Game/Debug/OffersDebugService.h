#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Base/ILevelStarter.h"

#include <string>

namespace Game {

class ConverterPresenter;
class CostHistoryService;
class ExpeditionResourceOfferService;
class OfferService;
class OffersDebugView;
class UIService;
struct OffersContent;

/// A panel in the prison with a button for each offer, which opens its popup. The remote "OffersDebugOn" shows it, also
/// in a player's program.
class OffersDebugService final : public BaseDisposable, public ILevelStarter {
public:
    static constexpr const char* RESOURCES_GET_POPUP_ID = "ResourcesGetPopupV2";
    static constexpr const char* EXPEDITION_RESOURCE_OFFERS_ID = "ExpeditionResourceOffers";

    OffersDebugService(UIService& ui, const OffersContent& content, OfferService& offers,
                       ExpeditionResourceOfferService& resourceOffers, ConverterPresenter& converter,
                       CostHistoryService& costHistory);

    /// With the offers that the remote configuration switches on.
    void StartLevel() override;
    void ShowAllOffers() { ShowPanel(true); }

private:
    void ShowPanel(bool withUnavailableOffers);
    void ShowShortfall();

    UIService& _ui;
    const OffersContent& _content;
    OfferService& _offers;
    ExpeditionResourceOfferService& _resourceOffers;
    ConverterPresenter& _converter;
    CostHistoryService& _costHistory;
    Ref<OffersDebugView> _currentView;
};

} // namespace Game
