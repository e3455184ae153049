#pragma once

#include "Game/Data/Values/Cost.h"

#include <boost/describe.hpp>

#include <memory>
#include <string>
#include <vector>

namespace Game {

/// Any amount between the two, both included.
struct AirDropRewardContent {
    std::string RewardId;
    int MinCount = 0;
    int MaxCount = 0;
};
BOOST_DESCRIBE_STRUCT(AirDropRewardContent, (), (RewardId, MinCount, MaxCount))

struct AirDropOrderContent {
    /// Never null. The tracker of the payment shares it.
    std::shared_ptr<const Game::Cost> Cost = std::make_shared<Game::Cost>();
    /// Seconds from the order to the drop.
    int AirDropDuration = 0;
    std::vector<AirDropRewardContent> Rewards;
};
BOOST_DESCRIBE_STRUCT(AirDropOrderContent, (), (Cost, AirDropDuration, Rewards))

/// The section "AirDrop".
struct AirDropContent {
    /// For the first, second … order of a game; the last goes for all later ones.
    std::vector<AirDropOrderContent> Orders;
};
BOOST_DESCRIBE_STRUCT(AirDropContent, (), (Orders))

} // namespace Game
