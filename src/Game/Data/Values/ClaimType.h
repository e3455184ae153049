#pragma once

namespace Game {

/// How the player came by a reward.
enum class ClaimType {
    None,
    Soft,
    /// He watched an ad for it.
    Rv,
};

} // namespace Game
