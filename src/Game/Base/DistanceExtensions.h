#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <algorithm>
#include <limits>
#include <optional>
#include <ranges>
#include <vector>

/// The nearest of some items. They may be any range, a filtered view too; `positionOf` gives an item's place.
/// The results are copies, so let the items be pointers, `Ref`s or other small things.
namespace Game::DistanceExtensions {

inline float SquaredDistance(Vector3 a, Vector3 b)
{
    const Vector3 between = a - b;
    return glm::dot(between, between);
}

constexpr float AnyRange = std::numeric_limits<float>::infinity();

/// None if no item that fits is nearer than `range`. Of equally near ones, the first. `fits` may be costly: it is asked
/// only of items that are nearer than those before.
template <std::ranges::input_range Items, class PositionOf, class Fits>
std::optional<std::ranges::range_value_t<Items>> GetClosest(Items&& items, PositionOf positionOf, Vector3 point,
                                                            float range, Fits fits)
{
    std::optional<std::ranges::range_value_t<Items>> closest;
    float threshold = range * range;
    for (auto&& item : items) {
        const float squared = SquaredDistance(std::invoke(positionOf, item), point);
        if (squared < threshold && fits(item)) {
            threshold = squared;
            closest.emplace(item);
        }
    }
    return closest;
}

template <std::ranges::input_range Items, class PositionOf>
std::optional<std::ranges::range_value_t<Items>> GetClosest(Items&& items, PositionOf positionOf, Vector3 point,
                                                            float range = AnyRange)
{
    return GetClosest(std::forward<Items>(items), positionOf, point, range, [](const auto&) { return true; });
}

/// At most `count`, else all, the nearest first.
template <std::ranges::input_range Items, class PositionOf>
std::vector<std::ranges::range_value_t<Items>> GetClosestN(Items&& items, PositionOf positionOf, Vector3 point,
                                                           int count = std::numeric_limits<int>::max())
{
    using Item = std::ranges::range_value_t<Items>;
    std::vector<std::pair<float, Item>> measured;
    for (auto&& item : items)
        measured.emplace_back(SquaredDistance(std::invoke(positionOf, item), point), item);
    std::ranges::stable_sort(measured, {}, &std::pair<float, Item>::first);

    std::vector<Item> closest;
    for (auto& entry : measured | std::views::take(std::max(0, count)))
        closest.push_back(std::move(entry.second));
    return closest;
}

} // namespace Game::DistanceExtensions
