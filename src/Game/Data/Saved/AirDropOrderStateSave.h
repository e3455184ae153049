#pragma once

#include "Game/Data/Values/Cost.h"

namespace Game {

enum class AirdropOrderStateType { NoOrder = 1, CollectingMoney, Waiting, Arrived };
BOOST_DESCRIBE_ENUM(AirdropOrderStateType, NoOrder, CollectingMoney, Waiting, Arrived)

/// The air drop that is being ordered. The time until it comes is kept by its timer.
struct AirDropOrderStateSave {
    Cost SpentResources;
    /// Drawn when it arrives.
    Cost Rewards;
    /// The drops that were claimed.
    int OrderNumber = 0;
    AirdropOrderStateType State = AirdropOrderStateType::NoOrder;
};
BOOST_DESCRIBE_STRUCT(AirDropOrderStateSave, (), (SpentResources, Rewards, OrderNumber, State))

} // namespace Game
