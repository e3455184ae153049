#pragma once

#include "Engine/Canvas/Image.h"
#include "Game/Economy/Hud/FlightData.h"

namespace Game {

/// A flying icon that takes its item's picture. One without this keeps that of its template.
class FlightItemView final : public Component {
public:
    void Initialize(const AssetLink<Sprite>& iconLink)
    {
        if (_icon && iconLink.IsValid())
            _icon->SetSprite(iconLink.Path());
    }

private:
    Ref<Image> _icon;

    BOOST_DESCRIBE_CLASS(FlightItemView, (Component), (), (), (_icon))
};

/// One flight, from the burst to the last landing. Its icons end with it.
class FlyAwayFlightEntity final : public BaseDisposable {
public:
    FlyAwayFlightEntity(UIItemFlightData data, FlightItemReceiverData receiver)
        : _data(std::move(data)), _itemReceiver(std::move(receiver))
    {
    }

    /// Makes the icons under `parent`. The result completes with the last landing.
    Tween Start(SceneObject& parent, const AssetLink<Sprite>& iconLink);

private:
    SceneObject& CreateIcon(SceneObject& parent, const AssetLink<Sprite>& iconLink);
    void LiftOverStartAndTarget(SceneObject& icon) const;
    /// Returns when it lands.
    float Animate(SceneObject& icon);

    UIItemFlightData _data;
    FlightItemReceiverData _itemReceiver;
    Sequence _sequence;
};

} // namespace Game
