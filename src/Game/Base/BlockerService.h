#pragma once

#include "Game/Base/Prelude.h"

#include <array>
#include <set>
#include <string>

namespace Game {

/// Reasons to hold things back. Several are joined with `|`.
enum class Blocker {
    /// The dispatcher shows something, and tutorials wait.
    Dispatcher = 1,
    /// The camera or an animation has the player's eye: no walking, no screens.
    Cinematic = 2,
    /// A tutorial runs: no screens.
    Tutorial = 4,
    /// No ad may break in.
    Interstitial = 8,
};

constexpr Blocker operator|(Blocker a, Blocker b)
{
    return static_cast<Blocker>(static_cast<int>(a) | static_cast<int>(b));
}

/// Knows who holds which blocker. One is set for as long as anybody holds it; those who care ask, nobody is told.
/// Leaving a mode frees them all.
class BlockerService {
public:
    using Ids = std::set<std::string, std::less<>>;

    static constexpr std::array All{Blocker::Dispatcher, Blocker::Cinematic, Blocker::Tutorial, Blocker::Interstitial};

    /// Holds are not counted: one `Unblock` undoes any number of these.
    void Block(Blocker blockers, std::string_view ownerId);
    void Unblock(Blocker blockers, std::string_view ownerId);
    void ClearAllBlocks();

    /// These three take one blocker, and throw for several.
    bool IsBlocked(Blocker blocker) const { return !GetBlockerIds(blocker).empty(); }
    bool IsBlockedBy(Blocker blocker, std::string_view id) const { return GetBlockerIds(blocker).contains(id); }
    const Ids& GetBlockerIds(Blocker blocker) const { return _owners[IndexOf(blocker)]; }

private:
    static size_t IndexOf(Blocker blocker);

    std::array<Ids, All.size()> _owners;
};

} // namespace Game
