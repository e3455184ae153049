#pragma once

#include "Support/Player/Lead.h"
#include "Support/Player/PlayerBody.h"

namespace Game {

class Chains;

/// One kind of thing that the test player knows how to do. To teach him another, write a file in Deeds/, and give it
/// its turn in Deeds.cpp. A deed knows only what `ScreenReading` tells, and outlasts restarts.
class Deed {
public:
    using Spot = ScreenReading::Spot;

    Deed(PlayerBody& body, const Lead& lead) : _body(body), _lead(lead) {}
    virtual ~Deed() = default;

    /// A few times a second, whichever deed he is at.
    virtual void Look(const std::vector<Spot>&) {}

    /// Makes one move of the body. False if there is nothing of this kind to do: the next deed has its turn.
    virtual bool TryMove() = 0;

    enum class Use { Quest, Chore, None };
    /// What its last move was good for.
    virtual Use UseOfMove() const { return Use::Quest; }
    /// Until it can go on with the quest, by a countdown that he has seen. Else 0.
    virtual double SecondsToWait() const { return 0; }

protected:
    PlayerBody& _body;
    const Lead& _lead;
};

/// All that he knows, the most urgent first.
std::vector<std::unique_ptr<Deed>> MakeDeeds(PlayerBody& body, Lead& lead, Chains& chains);

} // namespace Game
