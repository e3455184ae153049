#pragma once

#include "Support/Player/Chains.h"
#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// Feeds the station that an arrow points at, and gets what the quest card asks for from the stations that he has seen:
/// he empties the pile, feeds the machine if that is not enough, and first makes its input if he has none.
class RunStations final : public Deed {
public:
    RunStations(PlayerBody& body, const Lead& lead, const Chains& chains) : Deed(body, lead), _chains(chains) {}

    void Look(const std::vector<Spot>&) override;
    bool TryMove() override;
    double SecondsToWait() const override;

private:
    using Station = Chains::Station;

    struct Cart {
        Vector3 spot;
        bool isLoaded = false;
        /// By the countdown at the mine.
        UtcTime isBackAt;
    };

    bool TryFeedPointedStation();
    bool TryGet(const std::string& item, int amount);
    bool TryFeed(const Station& station, int units);
    bool TryCarryOre(const Station& station);
    double SecondsUntilCart() const;

    const Chains& _chains;
    std::optional<Cart> _cart;
};

} // namespace Game::Deeds
