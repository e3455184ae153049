/*
 * Shows a banner when an air drop's state changes to Arrived. Once the show animation has ended, a
 * timer closes the banner, and the end of the hide animation calls back to destroy it.
 */
#include "Game/Prison/AirDrops/AirDropHudNotificationPresenter.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/ResourceMap/Shared_UI/AirDropHudNotification.h"

namespace Game {

void AirDropHudNotificationView::Initialize(std::function<void()> destroyCallback)
{
    // Stored before OnShow, for the hide step calls it unchecked, and an empty std::function would
    // throw.
    _destroyCallback = std::move(destroyCallback);
    OnShow();
}

void AirDropHudNotificationView::OnShowAnimationCompleted()
{
    UiItemBase::OnShowAnimationCompleted();
    After(*this, _destroyTime, [this] { Close(false); });
}

void AirDropHudNotificationView::OnHideAnimationCompleted()
{
    UiItemBase::OnHideAnimationCompleted();
    // Comes last, since the callback destroys the object of this view.
    _destroyCallback();
}

void AirDropHudNotificationPresenter::StartLevel()
{
    _orders.OnOrderStateUpdated().Subscribe(*this, [this] {
        if (_orders.CurrentOrderState() == AirdropOrderStateType::Arrived)
            ShowNotification();
    });
}

void AirDropHudNotificationPresenter::ShowNotification()
{
    const auto view = Instantiate<AirDropHudNotificationView>(*this, ResourceMap::Shared_UI::AirDropHudNotification,
                                                              _hud.GetRootByType(HudRootType::TopNotification));
    view->Initialize([view] { view->Object().Destroy(); });
}

} // namespace Game
