#pragma once

#include "Support/Player/Deed.h"

#include <map>

namespace Game::Deeds {

/// Feeds the station that an arrow points at, and gets what the quest card asks for from the stations that he has seen:
/// he empties the pile, feeds the machine if that is not enough, and first makes its input if he has none.
class RunStations final : public Deed {
public:
    using Deed::Deed;

    void Look(const std::vector<Spot>&) override;
    bool TryMove() override;

private:
    /// As its plate and its tooltips showed it.
    struct Station {
        Vector3 input;
        Vector3 pile;
        /// Empty for a pump.
        std::string takenItem;
        int takes = 1;
        int stored = 0;
        int piled = 0;
        bool isFull = false;
        double seenAt = 0;
        /// With ore from the mine's cart.
        bool isFedByHand = false;
    };

    struct Cart {
        Vector3 spot;
        bool isLoaded = false;
        double seenAt = 0;
    };

    bool TryFeedPointedStation();
    bool TryGet(const std::string& item, int amount);
    bool TryFeed(const Station& station, int units);
    bool TryCarryOre(const Station& station);

    /// By what they make.
    std::map<std::string, Station> _stations;
    std::optional<Cart> _cart;
    /// What the card asks for beyond his balance.
    std::vector<std::pair<std::string, int>> _lacking;
};

} // namespace Game::Deeds
