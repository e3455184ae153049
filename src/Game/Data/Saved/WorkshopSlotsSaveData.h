#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct SlotWithRecipe {
    int SlotIndex = 0;
    std::string ResultResource;
};
BOOST_DESCRIBE_STRUCT(SlotWithRecipe, (), (SlotIndex, ResultResource))

/// The slots of the workshop. The time of a craft is kept by its timer.
struct WorkshopSlotsSaveData {
    /// In the order of their purchase.
    std::vector<int> UnlockedSlots;
    /// The crafts that run or are ready, in the order of their start.
    std::vector<SlotWithRecipe> SlotsWithRecipe;
};
BOOST_DESCRIBE_STRUCT(WorkshopSlotsSaveData, (), (UnlockedSlots, SlotsWithRecipe))

} // namespace Game
