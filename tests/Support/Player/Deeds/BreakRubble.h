#pragma once

#include "Support/Player/Deed.h"

namespace Game {
class DestructibleObjectView;
}

namespace Game::Deeds {

/// Once a quest has pointed at rubble, he walks from arrow to arrow, and stops before whatever he can break on the way.
class BreakRubble final : public Deed {
public:
    using Deed::Deed;

    /// In view, with nothing on it, and not of a kind that has told him to get a better hammer.
    static std::vector<DestructibleObjectView*> BreakableRubble();
    /// Whether he would break something if he stood still there.
    static bool IsAnyAtHand(Vector3 feet);

    void Look(const std::vector<Spot>&) override;
    bool TryMove() override;

private:
    /// The title of that quest, while it is on the card.
    std::string _quest;
};

} // namespace Game::Deeds
