#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Picks up what lies about and works at the rings that he has seen. Now and then he makes the round of all places
/// where dollars gather.
class DoChores final : public Deed {
public:
    using Deed::Deed;

    void Look(const std::vector<Spot>& spots) override;
    bool TryMove() override;
    /// It is of no use to go and see whether there is something to do.
    Use UseOfMove() const override { return _next && _next->isWaiting ? Use::Chore : Use::None; }

private:
    /// Where a pile or a ring is, or was.
    struct Chore {
        Spot spot;
        double lastSeen;
        /// When he last saw nothing to do there.
        double lastDone;
        bool isWaiting = true;
    };

    void Note(const Spot& spot);
    std::optional<Chore> NextChore() const;

    std::vector<Chore> _chores;
    std::optional<Chore> _next;
};

} // namespace Game::Deeds
