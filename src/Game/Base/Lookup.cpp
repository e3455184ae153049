/*
 * Builds the error for both forms of `GetEntry`, out of line so that the templates needn't include
 * the formatting.
 */
#include "Game/Base/Lookup.h"

#include "Engine/Core/Suggestions.h"

#include <fmt/core.h>

#include <stdexcept>

namespace Game {

void ThrowMissingEntry(std::string_view place, const std::string& key, std::vector<std::string> known)
{
    throw std::out_of_range(fmt::format("{} has no entry '{}'. {}", place, key, Suggest(key, std::move(known))));
}

} // namespace Game
