#pragma once

#include "Engine/Canvas/Image.h"
#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

struct InventoryContent;

/// The plate on the floor beside a machine: what it takes, and how much of that it holds.
class ItemsAccumulatorView final : public Component {
public:
    /// The id is that of an inventory item, or the name of a `CarryType`.
    void BuildView(int inputCapacity, const std::string& targetItemId);
    void UpdateAmount(int stored);

private:
    Ref<Image> _icon;
    Ref<LocalizedText> _amount;
    BOOST_DESCRIBE_CLASS(ItemsAccumulatorView, (Component), (), (), (_icon, _amount))

    Inject<InventoryContent> _inventoryContent;
    int _inputCapacity = 0;
};

/// Marks the zone around a pump in which the player sees its dial.
class TimeAccumulatorView final : public Component {
    BOOST_DESCRIBE_CLASS(TimeAccumulatorView, (Component), (), (), ())
};

} // namespace Game
