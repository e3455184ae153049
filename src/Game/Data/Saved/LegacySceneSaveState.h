#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct DestructibleObjectDestroyData {
    std::string ObjectID;

    bool operator==(const DestructibleObjectDestroyData&) const = default;
};
BOOST_DESCRIBE_STRUCT(DestructibleObjectDestroyData, (), (ObjectID))

/// The prison's scene in saves of 1.12, where destroyed objects are listed by id. Only their migration reads it.
struct LegacySceneSaveState {
    std::vector<DestructibleObjectDestroyData> DestructibleObjectsSaveData;
};
BOOST_DESCRIBE_STRUCT(LegacySceneSaveState, (), (DestructibleObjectsSaveData))

} // namespace Game
