#include "Game/Debug/OffersDebugService.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Debug/OffersDebugView.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/ResourceMap/Shared_UI/OffersDebugScreen.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

#include <algorithm>

namespace Game {

OffersDebugService::OffersDebugService(UIService& ui, const OffersContent& content, OfferService& offers,
                                       ExpeditionResourceOfferService& resourceOffers, ConverterPresenter& converter,
                                       CostHistoryService& costHistory)
    : _ui(ui),
      _content(content),
      _offers(offers),
      _resourceOffers(resourceOffers),
      _converter(converter),
      _costHistory(costHistory)
{
}

void OffersDebugService::StartLevel()
{
    if (Lumeno::gameConfig().OffersDebugOn)
        ShowPanel(false);
}

void OffersDebugService::ShowPanel(bool withUnavailableOffers)
{
    std::vector<DebugOfferEntry> entries;
    for (const std::shared_ptr<OfferConfig>& offer : _content.Offers) {
        const bool isOfTheChain = dynamic_cast<const ExpeditionResourceOfferConfig*>(offer.get()) != nullptr;
        if (!isOfTheChain && (withUnavailableOffers || _offers.IsOfferAvailableFromRemote(offer->OfferID())))
            entries.push_back({offer->LocalizedName,
                               [this, offer] { _offers.ForceShowOffer(*offer, true, OfferSource::PopupAlert); }});
    }
    if (std::ranges::any_of(_content.ExpeditionResourceOffer.ExpeditionResourceOfferChain,
                            [this](const std::string& id) { return _offers.IsOfferAvailableFromRemote(id); }))
        entries.push_back({EXPEDITION_RESOURCE_OFFERS_ID, [this] { _resourceOffers.ForceLaunchNextOffer(); }});
    if (_offers.IsOfferAvailableFromRemote(RESOURCES_GET_POPUP_ID))
        entries.push_back({RESOURCES_GET_POPUP_ID, [this] { ShowShortfall(); }});

    if (_currentView)
        _currentView->Object().Destroy();
    _currentView = Instantiate<OffersDebugView>(*this, ResourceMap::Shared_UI::OffersDebugScreen, _ui.UIRoot());
    _currentView->BuildView(entries);
}

void OffersDebugService::ShowShortfall()
{
    const Cost cost{{"Dollar", 100}, {"ResLog", 5}};
    _costHistory.UpdateMaxCosts(cost);
    _converter.ShowResourcesGet(cost);
}

} // namespace Game
