#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"
#include "Game/Data/Values/CarryType.h"

#include <optional>
#include <vector>

/// What the screen tells of the goods that are carried by hand.
namespace Game::ScreenReading {

struct GoodsSpot {
    enum class Kind { Make, Take, Put, Trash };

    Kind kind;
    Vector3 position;
    CarryType goods = CarryType::None;
    /// On the shelf that belongs to it.
    int items = 0;
    /// False at a machine that has a worker.
    bool isUsable = true;
};

/// A counter of the HUD.
struct Stock {
    CarryType goods;
    int items;
    int capacity;
};

/// Those in view, by the machine, shelf or box that stands there.
std::vector<GoodsSpot> GoodsSpots();
std::vector<Stock> Stocks();

/// From the bottom up.
std::vector<CarryType> GoodsInHands();
bool AreHandsFull();

} // namespace Game::ScreenReading
