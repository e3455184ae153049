#pragma once

#include "Game/Base/Prelude.h"

#include <algorithm>

namespace Game::ArrayExtensions {

/// Of the first item that matches, or -1.
template <std::ranges::forward_range Items, class Predicate>
int FindIndex(const Items& items, Predicate matches)
{
    const auto found = std::ranges::find_if(items, matches);
    return found == std::ranges::end(items) ? -1 : static_cast<int>(std::distance(std::ranges::begin(items), found));
}

} // namespace Game::ArrayExtensions
