#pragma once

#include "Engine/Records/TypeOf.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// How a timer was skipped, for the event that tells of its end.
struct SkipUsageInfo {
    /// Skips that were paid with an ad.
    int UsedRvCount = 0;
    /// Gems spent on skips.
    int Hard = 0;
};
BOOST_DESCRIBE_STRUCT(SkipUsageInfo, (), (UsedRvCount, Hard))

} // namespace Game

template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::SkipUsageInfo::UsedRvCount> = {.name = "rv"};
template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::SkipUsageInfo::Hard> = {.name = "hard"};
