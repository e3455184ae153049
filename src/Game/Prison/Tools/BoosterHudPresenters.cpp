/*
 * Keeps a booster's button in the HUD in step with the booster's service. StartLevel creates the
 * button now or at the launch of the service, and from then on each start or end of the booster
 * runs UpdateState, which hides, shows or destroys it. The derived presenters supply the template
 * and the HUD root, and the hammer's also refreshes its button before it is shown.
 */
#include "Game/Prison/Tools/BoosterHudPresenters.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Tools/ToolButtonHuds.h"
#include "Game/ResourceMap/Shared_UI/FlamethrowerButtonHudBoosterGet.h"
#include "Game/ResourceMap/Shared_UI/HammerButtonHudBoosterGet.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Gear/HammerBoosterService.h"

namespace Game {

BaseBoosterHudPresenter::BaseBoosterHudPresenter(BaseBoosterService& service, AssetLink<Template> look,
                                                 HudRootType rootType)
    : _service(service), _look(std::move(look)), _rootType(rootType)
{
}

void BaseBoosterHudPresenter::StartLevel()
{
    if (_service.IsServiceLaunched())
        CreateView();
    else
        _service.OnServiceLaunched().SubscribeOnce(*this, [this] { CreateView(); });
}

void BaseBoosterHudPresenter::CreateView()
{
    // With the booster bought for ever, `_view` stays empty and nothing is subscribed.
    if (_service.IsForeverBoosterPurchased())
        return;

    _view = Instantiate<BaseButtonHudBoosterGet>(*this, _look, _hud->GetRootByType(_rootType));
    _view->BuildView([this] { _service.ShowBoosterPopup("gui"); });
    // Both subscriptions belong to the view and not to the presenter, so they end with the button
    // and UpdateState isn't called on a destroyed one.
    _service.OnBoosterStarted().Subscribe(*_view, [this] { UpdateState(); });
    _service.OnBoosterEnded().Subscribe(*_view, [this] { UpdateState(); });
    UpdateState();
}

void BaseBoosterHudPresenter::UpdateState()
{
    // A purchase made after CreateView is noticed here, at the next start or end of the booster.
    // The return matters, since the lines below would use the destroyed view.
    if (_service.IsForeverBoosterPurchased()) {
        _view->Object().Destroy();
        return;
    }
    // The hook runs while the button is still hidden, so it appears with its content already up to
    // date.
    if (!_service.IsBoosterActive())
        HandleBoosterOffered();
    _view->Object().SetActive(!_service.IsBoosterActive());
}

HammerBoosterHudPresenter::HammerBoosterHudPresenter(HammerBoosterService& service)
    : BaseBoosterHudPresenter(service, ResourceMap::Shared_UI::HammerButtonHudBoosterGet,
                              HudRootType::HammerBoosterButton),
      _booster(service)
{
}

HammerButtonHudBoosterGet* HammerBoosterHudPresenter::HudHammerButton() const
{
    // A cast of null gives null, so this also holds before the button exists.
    return dynamic_cast<HammerButtonHudBoosterGet*>(_view.Get());
}

void HammerBoosterHudPresenter::HandleBoosterOffered()
{
    _view->Object().GetComponent<HammerButtonHudBoosterGet>().SetButtonFreeState(_booster.CanUseFreeBooster());
}

FlamethrowerBoosterHudPresenter::FlamethrowerBoosterHudPresenter(FlamethrowerBoosterService& service)
    : BaseBoosterHudPresenter(service, ResourceMap::Shared_UI::FlamethrowerButtonHudBoosterGet,
                              HudRootType::FlamethrowerBoosterButton)
{
}

} // namespace Game
