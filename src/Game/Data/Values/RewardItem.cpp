/*
 * Looks up the texts of a reward through its item.
 */
#include "Game/Data/Values/RewardItem.h"

#include "Lumeno/Lumeno.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

std::string RewardItem::Name() const
{
    return Lumeno::getLocalizedString(_item->NameLocalization);
}

std::string RewardItem::FormattedValue() const
{
    // The limit itself is still written in full: with 1000, only 1001 and up are shortened.
    return Value() > _item->MaxValueWithoutFormat ? IntExtends::ToFormatNumber(static_cast<float>(Value()))
                                                  : std::to_string(Value());
}

} // namespace Game
