#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Values/CarryType.h"
#include "Game/Data/Values/ItemCarrierType.h"

namespace Game {

/// A spot where carriers hand items over.
struct ItemReceiverConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    bool IsNeedToShowCircle = false;
    /// Seconds between two items.
    float Cooldown = 0;
    std::vector<ItemCarrierType> CarrierTypes;
    /// `None` takes whatever lies on top.
    Game::CarryType CarryType = Game::CarryType::None;
    bool KeepOnFull = false;
    bool InteractOnStop = false;
};
BOOST_DESCRIBE_STRUCT(ItemReceiverConfig, (BaseConfig),
                      (Position, Rotation, IsNeedToShowCircle, Cooldown, CarrierTypes, CarryType, KeepOnFull,
                       InteractOnStop))

} // namespace Game
