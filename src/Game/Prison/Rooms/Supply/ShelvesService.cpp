/*
 * Keeps a list with one entry for each shelf, written by Set and read by the queries. Each Set
 * also emits the shelf, so that listeners can look again.
 */
#include "Game/Prison/Rooms/Supply/ShelvesService.h"

#include "Game/Data/Map/ShelfConfig.h"

#include <algorithm>

namespace Game {

bool IsNeedsRoomShelf(const ShelfConfig& shelf)
{
    // The list of carriers is optional. A shelf without one does not count as a shelf for
    // prisoners.
    const auto& takers = shelf.ItemProvider.CarrierTypes;
    return takers && std::ranges::count(*takers, ItemCarrierType::Prisoner) > 0;
}

void ShelvesService::Set(const ShelfConfig& shelf, ShelfState state)
{
    // Shelves are told apart by the address of their config, not by ID. A copy of a config would
    // be listed as another shelf.
    const auto known = std::ranges::find(_shelvesFullness, &shelf, &ShelfFullness::Shelf);
    if (known == _shelvesFullness.end())
        _shelvesFullness.push_back({&shelf, state});
    else
        known->State = state;
    // Comes after the entry is written, so listeners read the new state. It is emitted even if the
    // numbers are the same.
    _shelvesFullnessChanged.Emit(&shelf);
}

ShelfState ShelvesService::GetState(const ShelfConfig& shelf) const
{
    if (const ShelfState* state = FindStateOrNull(shelf))
        return *state;
    throw std::out_of_range("The shelf '" + shelf.ID + "' has not been built yet.");
}

int ShelvesService::GetItemsCountToCollect(const ShelfConfig& shelf) const
{
    const ShelfState state = GetState(shelf);
    return state.Total - state.Current;
}

bool ShelvesService::IsFull(const ShelfConfig& shelf) const
{
    const ShelfState* state = FindStateOrNull(shelf);
    // A shelf that was never set counts as not full, whereas GetState throws for it.
    return state && state->Current >= state->Total;
}

bool ShelvesService::IsShelfEmpty(NeedsRoomType need) const
{
    for (const auto& [shelf, state] : _shelvesFullness)
        if (IsNeedsRoomShelf(*shelf) && std::ranges::count(shelf->NeedsTypes, need) > 0)
            return state.Current <= 0;
    return false;
}

const ShelfState* ShelvesService::FindStateOrNull(const ShelfConfig& shelf) const
{
    // The pointer leads into the vector, so it holds only until Set adds another shelf.
    const auto known = std::ranges::find(_shelvesFullness, &shelf, &ShelfFullness::Shelf);
    return known == _shelvesFullness.end() ? nullptr : &known->State;
}

} // namespace Game
