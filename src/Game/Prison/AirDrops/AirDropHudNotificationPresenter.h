#pragma once

#include "Game/Base/ILevelStarter.h"
#include "Game/Services/Screens/UiItemBase.h"

namespace Game {

class AirDropOrderService;
class InGameButtonsHudUIService;

/// A banner that closes by itself.
class AirDropHudNotificationView final : public UiItemBase {
public:
    /// Shows it. The callback comes when it is hidden again.
    void Initialize(std::function<void()> destroyCallback);

private:
    void OnShowAnimationCompleted() override;
    void OnHideAnimationCompleted() override;

    /// The seconds for which it stays.
    float _destroyTime = 3;
    BOOST_DESCRIBE_CLASS(AirDropHudNotificationView, (UiItemBase), (), (), (_destroyTime))

    std::function<void()> _destroyCallback;
};

/// Tells that an air drop has landed, unless it came while the player was away.
class AirDropHudNotificationPresenter final : public BaseDisposable, public ILevelStarter {
public:
    AirDropHudNotificationPresenter(const AirDropOrderService& orders, InGameButtonsHudUIService& hud)
        : _orders(orders), _hud(hud)
    {
    }

    void StartLevel() override;

private:
    void ShowNotification();

    const AirDropOrderService& _orders;
    InGameButtonsHudUIService& _hud;
};

} // namespace Game
