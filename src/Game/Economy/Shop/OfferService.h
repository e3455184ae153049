#pragma once

#include "Game/Base/DispatchSources.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Base/ILevelStateFixer.h"

namespace Game {

/// NOT BUILT YET. Decides which offers are open.
class OfferService final : public ILevelStateFixer, public ILevelStarter, public IOfferQueue {
public:
    void FixState() override {}
    bool HasOffersForLevel(GameMode) const override { return false; }
    void ShowNextOffer(GameMode) override {}
};

} // namespace Game
