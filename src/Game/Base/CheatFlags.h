#pragma once

namespace Game {

/// Switches of the developers' console that the game itself reads. They hold for the run, and are never saved.
struct CheatFlags {
    /// The flamethrower has gas, whatever its tank holds.
    static inline bool InfiniteFlamethrower = false;
    /// Each round of spawning dynamic instant offers is logged.
    static inline bool DynamicInstantOfferLogs = false;
};

} // namespace Game
