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
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

#include <algorithm>

namespace Game {

OffersDebugService::OffersDebugService(UIService& ui, const OffersContent& content, OfferService& offers,
                                       ExpeditionResourceOfferService& resourceOffers, ConverterPresenter& converter,
                                       CostHistoryService& costHistory, const RemoteDataService& remoteData)
    : _ui(ui),
      _content(content),
      _offers(offers),
      _resourceOffers(resourceOffers),
      _converter(converter),
      _costHistory(costHistory),
      _remoteData(remoteData)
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
        if (!isOfTheChain && (withUnavailableOffers || IsAvailableFromRemote(offer->OfferID())))
            entries.push_back({offer->LocalizedName,
                               [this, offer] { _offers.ForceShowOffer(*offer, true, OfferSource::PopupAlert); }});
    }
    if (std::ranges::any_of(_content.ExpeditionResourceOffer.ExpeditionResourceOfferChain,
                            [this](const std::string& id) { return IsAvailableFromRemote(id); }))
        entries.push_back({EXPEDITION_RESOURCE_OFFERS_ID, [this] { _resourceOffers.ForceLaunchNextOffer(); }});
    if (IsAvailableFromRemote(RESOURCES_GET_POPUP_ID))
        entries.push_back({RESOURCES_GET_POPUP_ID, [this] { ShowShortfall(); }});

    if (_currentView)
        _currentView->Object().Destroy();
    _currentView = Instantiate<OffersDebugView>(*this, ResourceMap::Shared_UI::OffersDebugScreen, _ui.UIRoot());
    _currentView->BuildView(entries);
}

bool OffersDebugService::IsAvailableFromRemote(const std::string& offerId) const
{
    const auto found = _remoteData.OffersAvailability().find(offerId);
    return found != _remoteData.OffersAvailability().end() && found->second;
}

void OffersDebugService::ShowShortfall()
{
    const Cost cost{{"Dollar", 100}, {"ResLog", 5}};
    _costHistory.UpdateMaxCosts(cost);
    _converter.ShowResourcesGet(cost);
}

} // namespace Game
