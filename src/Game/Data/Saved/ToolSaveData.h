#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// How a booster was paid for. `RV` is a rewarded video, `Iap` the purchase that lasts for ever.
enum class BoosterUseType { Free = 1, RV = 2, Hard = 3, Iap = 4 };
BOOST_DESCRIBE_ENUM(BoosterUseType, Free, RV, Hard, Iap)

struct ToolBoosterSaveData {
    /// Zero before the first use.
    BoosterUseType LastUseType = {};
    /// In seconds. Zero while the booster is off.
    float TimeLeft = 0;
    /// Set when a run of the booster has ended.
    bool WasFreeBoosterUsed = false;
};
BOOST_DESCRIBE_STRUCT(ToolBoosterSaveData, (), (LastUseType, TimeLeft, WasFreeBoosterUsed))

/// The player's hammer, and the boosters of both tools.
struct ToolSaveData {
    /// An index into `HammerContent::Levels`.
    int HammerLevel = 0;
    ToolBoosterSaveData HammerBoost;
    ToolBoosterSaveData FlamethrowerBoost;
};
BOOST_DESCRIBE_STRUCT(ToolSaveData, (), (HammerLevel, HammerBoost, FlamethrowerBoost))

} // namespace Game
