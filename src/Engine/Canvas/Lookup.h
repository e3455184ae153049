/*
 * Finds an entry by name, or throws an error that lists what was asked for along with suggestions.
 * The returned reference is into the map and lasts no longer than its entry.
 */
#pragma once

#include "Engine/Core/Suggestions.h"

#include <fmt/core.h>

#include <map>
#include <stdexcept>

namespace Engine {

// `std::less<>` lets `find` take a `string_view` without building a string.
template <class T>
using ByName = std::map<std::string, T, std::less<>>;

/// Throws for an unknown name, and tells what would fit.
template <class T>
const T& Lookup(const ByName<T>& all, std::string_view name, std::string_view kind)
{
    if (const auto found = all.find(name); found != all.end())
        return found->second;
    std::vector<std::string> names;
    for (const auto& entry : all)
        names.push_back(entry.first);
    throw std::runtime_error(fmt::format("There is no {} '{}'. {}", kind, name, Suggest(name, names)));
}

} // namespace Engine
