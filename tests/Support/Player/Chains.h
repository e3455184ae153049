#pragma once

#include "Support/Player/CardReading.h"

#include <map>

namespace Game {

/// What the test player has seen of the stations, and what he works out from that: which goods, at the very beginning
/// of a chain, are missing for the quest on the card.
class Chains {
public:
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

        /// How much more it must be fed with, to give so many.
        int UnitsShortOf(int amount) const { return (amount - piled) * takes - stored; }
    };

    void Look(double now);

    /// By what they make.
    const std::map<std::string, Station>& Stations() const { return _stations; }
    /// What the card asks for beyond his balance.
    const ScreenReading::Lacking& Lacking() const { return _lacking; }
    /// What goes into that and is no money, and which none of his stations makes. Empty if there is enough.
    const std::vector<std::string>& RawGoodsLacking() const { return _rawGoodsLacking; }
    bool LacksOre() const { return _lacksOre; }

    /// He has found that they can only be had on an expedition.
    bool needsTrip = false;

private:
    void WorkBack(const std::string& item, int amount);

    std::map<std::string, Station> _stations;
    ScreenReading::Lacking _lacking;
    std::vector<std::string> _rawGoodsLacking;
    bool _lacksOre = false;
};

} // namespace Game
