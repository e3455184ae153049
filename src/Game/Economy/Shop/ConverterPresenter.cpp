#include "Game/Economy/Shop/ConverterPresenter.h"

#include "Game/Data/Sections/ResourcesGetContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Shop/Converters/ResourcesGetPopup.h"
#include "Game/Economy/Shop/Converters/TimeSkipPopup.h"
#include "Game/ResourceMap/Shared_UI/ResourcesGetPopup.h"
#include "Game/ResourceMap/Shared_UI/ResourcesGetPopupV2.h"
#include "Game/ResourceMap/Shared_UI/ResourcesGetPopupV3.h"
#include "Game/ResourceMap/Shared_UI/TimeSkipPopup.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void ConverterPresenter::ShowResourcesGet(const Cost& cost)
{
    if (_resourcesGetGate && _resourcesGetGate(cost))
        return;
    if (_content.UseResourceGetPopupV3 && _activeOfferProvider && _activeOfferProvider())
        ShowPopup(cost, {UIScreenType::ResourcesGetPopupV3, ResourceMap::Shared_UI::ResourcesGetPopupV3});
    else if (!_content.UseResourceGetPopupV3 && _content.UseResourceGetPopupV2)
        ShowPopup(cost, {UIScreenType::ResourcesGetPopupV2, ResourceMap::Shared_UI::ResourcesGetPopupV2});
    else
        ShowBasePopup(cost);
}

void ConverterPresenter::ShowBasePopup(const Cost& cost)
{
    ShowPopup(cost, {UIScreenType::ResourcesGetPopup, ResourceMap::Shared_UI::ResourcesGetPopup});
}

void ConverterPresenter::ShowPopup(const Cost& cost, PopupRequest version)
{
    version.withOthers = MultiScreenStrategy::ShowNowHideOthers;
    _ui.Show<ResourcesGetPopup>(*this, std::move(version), [cost](ResourcesGetPopup& popup) { popup.BuildView(cost); });
    Lumeno::trackScreen("get_resources_popup");
}

void ConverterPresenter::ShowTimeSkip(const std::shared_ptr<GameTimer>& timer, const std::string& hardPlacement,
                                      const std::string& rvPlacement)
{
    _ui.Show<TimeSkipPopup>(
        *this,
        {UIScreenType::TimeSkipPopup, ResourceMap::Shared_UI::TimeSkipPopup, MultiScreenStrategy::ShowNowHideOthers},
        [=](TimeSkipPopup& popup) { popup.BuildView(timer, hardPlacement, rvPlacement); });
}

} // namespace Game
