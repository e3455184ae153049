/*
 * Builds the HUD under the UI root and hands out places on it. BuildLevel makes `_screen` first
 * and hangs the view and the resource list on it, so that DisposeScreen takes them away together.
 * The queries therefore test their Ref first, and do nothing or answer false while there is no
 * HUD.
 */
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/ExpandableCountersScrollView.h"
#include "Game/Economy/Hud/InGameButtonsHudUIView.h"
#include "Game/Economy/Hud/UICountersFactory.h"
#include "Game/ResourceMap/Shared_UI/ExpandableCountersScroll.h"
#include "Game/ResourceMap/Shared_UI/InGameButtonsHud.h"
#include "Game/Services/Screens/UIService.h"

namespace Game {

InGameButtonsHudUIService::InGameButtonsHudUIService(UIService& uiService, const UICountersFactory& countersFactory,
                                                     const InventoryContent& inventoryContent)
    : _uiService(uiService), _countersFactory(countersFactory), _inventoryContent(inventoryContent)
{
}

void InGameButtonsHudUIService::BuildLevel()
{
    _screen = Make<BaseDisposable>();
    _view =
        Instantiate<InGameButtonsHudUIView>(*_screen, ResourceMap::Shared_UI::InGameButtonsHud, _uiService.UIRoot());
    // Bound to the view, so neither handler outlives the `_view` it uses.
    _uiService.OnStartedShowingScreens().Subscribe(*_view, [this] { _view->OnHide(); });
    _uiService.OnStoppedShowingScreens().Subscribe(*_view, [this] { _view->OnShow(); });
    BuildCounters();
}

void InGameButtonsHudUIService::BuildCounters()
{
    // The currency counters and the expandable list share this root, with the currencies made
    // first.
    SceneObject& root = GetRootByType(HudRootType::CurrencyCounter);
    _countersFactory.CreateCounters(root, _inventoryContent.GetRewardsIdsByType(InventoryType::Currency), true);
    _resourceCounters =
        Instantiate<ExpandableCountersScrollView>(*_screen, ResourceMap::Shared_UI::ExpandableCountersScroll, root);
    _resourceCounters->BuildView();
}

SceneObject& InGameButtonsHudUIService::GetRootByType(HudRootType type) const
{
    // The children are found by the enumerator's name, such as "CurrencyCounter", so renaming
    // either the child or the enumerator breaks the lookup.
    return _view->Object().Find(EnumName(type));
}

void InGameButtonsHudUIService::RequestCounterShow(std::string_view resourceId)
{
    if (_resourceCounters)
        _resourceCounters->MoveResourceToTop(resourceId);
}

bool InGameButtonsHudUIService::IsHudAnimationInProgress() const
{
    return _view && _view->IsAnimationInProgress();
}

} // namespace Game
