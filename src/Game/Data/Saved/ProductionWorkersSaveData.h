#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <memory>
#include <string>

namespace Game {

struct ProductionWorkerInstanceSaveData {
    bool IsDemoUsed = false;
    /// From then on the worker is placed whenever the level loads.
    bool IsShownByTutorial = false;
    int BackpackItemsAmount = 0;
};
BOOST_DESCRIBE_STRUCT(ProductionWorkerInstanceSaveData, (), (IsDemoUsed, IsShownByTutorial, BackpackItemsAmount))

struct ProductionWorkerTypeSaveData {
    bool IsPurchased = false;
};
BOOST_DESCRIBE_STRUCT(ProductionWorkerTypeSaveData, (), (IsPurchased))

/// The workers of the production stations.
struct ProductionWorkersSaveData {
    /// A worker's record stands under its id and under its type, which then share it.
    tsl::ordered_map<std::string, std::shared_ptr<ProductionWorkerInstanceSaveData>> Workers;
    tsl::ordered_map<std::string, ProductionWorkerTypeSaveData> WorkerTypes;
};
BOOST_DESCRIBE_STRUCT(ProductionWorkersSaveData, (), (Workers, WorkerTypes))

} // namespace Game
