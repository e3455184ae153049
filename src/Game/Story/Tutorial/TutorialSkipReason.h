#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Why a step is passed over. These are bits, so that a record can name several.
enum class TutorialSkipReason {
    None = 0,
    /// The line is skipped on request, or the effect of a completed step is restored.
    Migration = 1,
    /// A golden quest was done before its turn.
    GoldenQuest = 2,
    All = 3,
};
BOOST_DESCRIBE_ENUM(TutorialSkipReason, None, Migration, GoldenQuest, All)

constexpr bool ShareAReason(TutorialSkipReason a, TutorialSkipReason b)
{
    return (static_cast<int>(a) & static_cast<int>(b)) != 0;
}

} // namespace Game
