/*
 * Lists the known names outright if there are at most twelve; otherwise ranks them by edit
 * distance to the unknown one and gives the four nearest.
 */
#include "Engine/Core/Suggestions.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <numeric>
#include <utility>

namespace Engine {
namespace {

constexpr size_t MostToList = 12;
constexpr size_t MostToSuggest = 4;

/// How many letters must be added, dropped or changed. Case does not count.
size_t EditDistance(std::string_view from, std::string_view to)
{
    // Takes an unsigned char because `tolower` is undefined for negative values.
    const auto lower = [](unsigned char letter) { return std::tolower(letter); };
    std::vector<size_t> row(to.size() + 1);
    // Before any letter of `from`, reaching the first i letters of `to` takes i insertions.
    std::iota(row.begin(), row.end(), 0);
    for (const char letter : from) {
        size_t diagonal = row[0]++;
        for (size_t i = 0; i < to.size(); ++i) {
            const size_t changed = diagonal + (lower(letter) != lower(to[i]));
            // One row is enough: `diagonal` takes over the old `row[i + 1]`, which the next column
            // needs. "Cat" to "cut" gives 1.
            diagonal = std::exchange(row[i + 1], std::min({changed, row[i] + 1, row[i + 1] + 1}));
        }
    }
    return row.back();
}

} // namespace

std::string Suggest(std::string_view unknown, std::vector<std::string> known)
{
    if (known.empty())
        return "There is none.";
    if (known.size() <= MostToList)
        return fmt::format("There is: {}.", fmt::join(known, ", "));

    const std::string_view start = unknown.substr(0, 200); // it may be any rubbish, of any length
    std::vector<std::pair<size_t, std::string>> ranked;
    for (std::string& name : known)
        ranked.emplace_back(EditDistance(start, name), std::move(name));
    // Equal distances fall back to the order of the names.
    std::ranges::sort(ranked);

    // Only shrinks, as more than twelve names got here.
    known.resize(MostToSuggest);
    for (size_t i = 0; i < MostToSuggest; ++i)
        known[i] = std::move(ranked[i].second);
    return fmt::format("Closest: {}.", fmt::join(known, ", "));
}

} // namespace Engine
