#pragma once

#include "Engine/Records/Dates.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// When a timer runs. Saves hold the numbers.
enum class TimerMode {
    /// Always, also while the game is paused or closed, by the device's clock.
    Offline = 0,
    /// While the game runs.
    Gameplay = 1,
    /// While the player is in the prison.
    GameplayLevel = 2,
    /// While the player is on an expedition.
    GameplayExpeditions = 3,
    /// Always, by the server's clock.
    ServerTime = 4,
};
BOOST_DESCRIBE_ENUM(TimerMode, Offline, Gameplay, GameplayLevel, GameplayExpeditions, ServerTime)

/// Times are whole seconds.
struct TimerSaveData {
    std::string ID;
    int Duration = 0;
    int RemainingTime = 0;
    OffsetTime StartTime;
    int Skipped = 0;
    int SkipsByRewardAd = 0;
    int HardSpentForSkip = 0;
    TimerMode Mode = TimerMode::Offline;
    /// Saves before 1.16.0 have it in place of `Mode`. Only their migration reads it.
    bool LevelOnly = false;
};
BOOST_DESCRIBE_STRUCT(TimerSaveData, (),
                      (ID, Duration, RemainingTime, StartTime, Skipped, SkipsByRewardAd, HardSpentForSkip, Mode,
                       LevelOnly))

} // namespace Game

template <>
inline constexpr Engine::Stored Engine::StoredAs<&Game::TimerSaveData::LevelOnly> = {.neverWritten = true};
