#pragma once

#include "Engine/Canvas/Graphic.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

namespace Engine {
class Image;
class Text;
} // namespace Engine

namespace Game {

struct InventoryContent;
struct InventoryItem;

/// One kind of goods in the two popups of an expedition.
class ExpeditionResourceCell final : public Component {
public:
    /// It ends with `root`. A count of 0 is not shown, nor is one that has reached the item's limit.
    static ExpeditionResourceCell& Create(SceneObject& root, const InventoryItem& item, int count,
                                          bool isDoubledReward);

    /// Counts up to twice as much.
    void MultiplyReward();

private:
    Ref<Image> _icon;
    Ref<Text> _amountText;
    Color _defaultColor;
    Color _doubledColor;
    BOOST_DESCRIBE_CLASS(ExpeditionResourceCell, (Component), (), (),
                         (_icon, _amountText, _defaultColor, _doubledColor))

    float _count = 0;
};

/// Each once, in the order of `ItemsExpeditionSorting`; those that it does not name follow as they come. Ids that are
/// no items are left out.
std::vector<const InventoryItem*> InExpeditionOrder(const std::vector<std::string>& itemIds,
                                                    const InventoryContent& content);

} // namespace Game
