#pragma once

#include "Game/Data/Sections/InventoryContent.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

/// The sprite of an inventory item, or else of what is carried under that name.
inline std::string GoodsIcon(const InventoryContent& content, const std::string& id)
{
    const InventoryItem* item = content.GetItemInfo(id);
    return (item ? item->IconLink : content.GetCarryItem(id).SpriteLink).Path();
}

/// "40", "1.5K".
inline std::string GoodsCount(int count)
{
    return IntExtends::ToFormatNumber(static_cast<float>(count));
}

} // namespace Game
