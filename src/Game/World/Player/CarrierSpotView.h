#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Engine {
class Collider;
}

namespace Game {

class ItemCarryingView;

/// A spot on the floor that serves carriers. It needs a trigger on its object.
class CarrierSpotView : public Component {
public:
    /// The player is served all over that trigger, instead of at the spot. Who sees a bubble there is served there.
    void ServePlayerIn(const Collider& area);

protected:
    void BeginToServe(bool isNeedToShowCircle);

private:
    /// In each physics step, once for each carrier on it. The first stay comes with the enter.
    virtual void HandleStay(ItemCarryingView& carrier) = 0;

    Ref<SceneObject> _circle;
    BOOST_DESCRIBE_CLASS(CarrierSpotView, (Component), (), (), (_circle))

    bool _servesPlayerHere = true;
};

} // namespace Game
