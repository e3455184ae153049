#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <string>

namespace Game {

struct StackOfMoneyState {
    /// The bills that lie on the stack or fly to it.
    int VisualItemsCount = 0;
    int SavedMoneyAmount = 0;
};
BOOST_DESCRIBE_STRUCT(StackOfMoneyState, (), (VisualItemsCount, SavedMoneyAmount))

/// The money that lies about in the prison, by the id of its stack.
struct StackOfMoneySaveData {
    tsl::ordered_map<std::string, StackOfMoneyState> StacksState;
};
BOOST_DESCRIBE_STRUCT(StackOfMoneySaveData, (), (StacksState))

} // namespace Game
