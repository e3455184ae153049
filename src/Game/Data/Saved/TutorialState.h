#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <map>
#include <string>

namespace Game {

/// A segment that is found `Started` was cut short, and is played again from its first step.
enum class SegmentState { NotStarted, Started, Completed };
BOOST_DESCRIBE_ENUM(SegmentState, NotStarted, Started, Completed)

struct LineState {
    /// By segment id. One that is missing has not started.
    std::map<std::string, SegmentState, std::less<>> SegmentStates;
};
BOOST_DESCRIBE_STRUCT(LineState, (), (SegmentStates))

struct TutorialState {
    /// By line id.
    std::map<std::string, LineState, std::less<>> LineStates;
};
BOOST_DESCRIBE_STRUCT(TutorialState, (), (LineStates))

} // namespace Game
