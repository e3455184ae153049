#pragma once

#include "Engine/Canvas/Button.h"
#include "Game/Services/Screens/BaseTooltip.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

/// The bubble over a production worker who can be hired. Its owner shows it.
class ProductionWorkerTooltip final : public BaseTooltip {
public:
    void BuildView(FollowLogicData followData, std::string_view text, std::function<void()> onBuy)
    {
        AddFollowLogic(std::move(followData));
        _description->SetValue(text);
        _buyButton->OnClick().Subscribe(Disposables(), std::move(onBuy));
        SetNotificationActive(false);
        HideImmediately();
    }

    void SetNotificationActive(bool isActive) { _notification->SetActive(isActive); }

    /// Where the tutorial points.
    SceneObject& PivotBuyButton() const { return _buyButton->Object(); }

private:
    Ref<Button> _buyButton;
    Ref<LocalizedText> _description;
    Ref<SceneObject> _notification;
    BOOST_DESCRIBE_CLASS(ProductionWorkerTooltip, (BaseTooltip), (), (), (_buyButton, _description, _notification))
};

} // namespace Game
