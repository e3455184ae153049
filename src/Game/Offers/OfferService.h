#pragma once

#include "Game/Modes/DispatchSources.h"
#include "Game/Modes/ILevelStarter.h"
#include "Game/Modes/ILevelStateFixer.h"

namespace Game {

/// NOT BUILT YET. Decides which offers are open.
class OfferService final : public ILevelStateFixer, public ILevelStarter, public IOfferQueue {
public:
    void FixState() override {}
    bool HasOffersForLevel(GameMode) const override { return false; }
    void ShowNextOffer(GameMode) override {}
};

} // namespace Game
