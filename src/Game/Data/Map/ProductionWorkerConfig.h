/*
 * Describes where a production worker appears, picks things up and drops them off. What he does
 * there isn't held here: Worker is only a key to his content.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

struct ProductionWorkerConfig : BaseConfig {
    /// His key in `WorkersContent::ProductionWorkers`.
    std::string Worker;
    Vector3 SpawnPosition;
    Quaternion SpawnRotation;
    Vector3 PickupPosition;
    Quaternion PickupRotation;
    Vector3 DropoffPosition;
    Quaternion DropoffRotation;
};
BOOST_DESCRIBE_STRUCT(ProductionWorkerConfig, (BaseConfig),
                      (Worker, SpawnPosition, SpawnRotation, PickupPosition, PickupRotation, DropoffPosition,
                       DropoffRotation))

} // namespace Game
