#pragma once

#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Picks up money and works at the rings that he has seen.
class DoChores final : public Deed {
public:
    using Deed::Deed;

    void Look(const std::vector<Spot>& spots) override;
    bool TryMove() override;

private:
    /// Where a pile or a ring is, or was.
    struct Chore {
        Spot spot;
        double lastSeen;
        bool isWaiting = true;
    };

    const Chore* NextChoreOrNull() const;

    std::vector<Chore> _chores;
};

} // namespace Game::Deeds
