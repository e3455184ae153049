/*
 * Turns a slot's stat into text, from the worker's level or the configured value.
 */
#include "Game/Data/Sections/OfferSlotInfo.h"

#include "Engine/Core/NumberFormat.h"
#include "Game/Data/Sections/WorkersContent.h"

namespace Game {

std::string OfferSlotStat::ResolveValue(const WorkersLevel& workersLevel) const
{
    switch (Mode) {
    case UseValue::RealSpeed: return FormatNumber(workersLevel.Speed);
    case UseValue::RealCapacity: return std::to_string(workersLevel.Capacity);
    case UseValue::CustomValue: return Value;
    // NoValue ends here, leaving the line without a value.
    default: return "";
    }
}

} // namespace Game
