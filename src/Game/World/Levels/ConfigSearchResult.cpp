/*
 * Makes the result for a target on another level and picks one of a result's four positions. The
 * wrong-level result repeats the exit in all four, so callers get the way out whichever position
 * they select.
 */
#include "Game/World/Levels/ConfigSearchResult.h"

#include <fmt/core.h>

namespace Game {

ConfigSearchResult ConfigSearchResult::CreateWrongLevelResult(std::optional<std::string> id, Vector3 exitPosition)
{
    return {.WrongLevel = true,
            .Id = std::move(id),
            .Position = exitPosition,
            .CurrencyReceiverPosition = exitPosition,
            .ActionPointPosition = exitPosition,
            .InteractionTooltipZonePosition = exitPosition};
}

Vector3 ConfigSearchResult::GetPosition(NavigationPositionSelect select) const
{
    switch (select) {
    case NavigationPositionSelect::Object: return Position;
    case NavigationPositionSelect::CurrencyReceiver: return CurrencyReceiverPosition;
    case NavigationPositionSelect::ActionPoint: return ActionPointPosition;
    case NavigationPositionSelect::InteractionTooltipZone: return InteractionTooltipZonePosition;
    }
    // Reached only by a number cast to the enum that matches none of its values.
    throw std::out_of_range(fmt::format("{} is no NavigationPositionSelect", static_cast<int>(select)));
}

} // namespace Game
