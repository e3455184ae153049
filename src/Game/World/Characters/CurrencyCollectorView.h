#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Game {

class DropItemView;

/// The player's reach for what lies on the ground: the trigger on its object.
class CurrencyCollectorView final : public DisposableComponent {
public:
    void BuildView();

    const Subject<DropItemView&>& OnTouchDropItem() const { return _onTouchDropItem; }

private:
    Subject<DropItemView&> _onTouchDropItem{*this};
    BOOST_DESCRIBE_CLASS(CurrencyCollectorView, (DisposableComponent), (), (), ())
};

} // namespace Game
