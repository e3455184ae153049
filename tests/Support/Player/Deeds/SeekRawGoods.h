#pragma once

#include "Support/Player/Chains.h"
#include "Support/Player/Deed.h"

namespace Game::Deeds {

/// When a chain lacks its raw goods, he taps their magnifier on the card and goes where that leads: to rubble that he
/// breaks, or to the truck. For those that the card does not show he drives out, for that is where he got them before.
class SeekRawGoods final : public Deed {
public:
    SeekRawGoods(PlayerBody& body, Lead& lead, Chains& chains) : Deed(body, lead), _ownLead(lead), _chains(chains) {}

    void Look(const std::vector<Spot>&) override;
    bool TryMove() override;

private:
    void FollowAnswer();

    Lead& _ownLead;
    Chains& _chains;
    /// Empty while nothing lacks.
    std::string _item;
    double _askAt = 0;
    /// Where the magnifier has sent him, unless that is the truck.
    std::optional<Vector3> _source;
};

} // namespace Game::Deeds
