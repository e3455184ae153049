#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Engine {
class Collider;
}

namespace Game {

class ItemCarryingView;

/// The spot of an `ItemsProviderEntity`. It needs a trigger on its object.
class ItemsProviderView final : public Component {
public:
    void BuildView(bool isNeedToShowCircle);
    void ServePlayerIn(const Collider& area);

    /// In each physics step, once for each carrier on it.
    const Subject<ItemCarryingView&>& OnCharacterTriggerStay() const { return _onCharacterTriggerStay; }

private:
    Ref<SceneObject> _circle;
    BOOST_DESCRIBE_CLASS(ItemsProviderView, (Component), (), (), (_circle))

    bool _servesPlayerHere = true;
    Subject<ItemCarryingView&> _onCharacterTriggerStay{*this};
};

} // namespace Game
