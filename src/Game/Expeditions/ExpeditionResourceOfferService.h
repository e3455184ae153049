#pragma once

#include "Game/Modes/DispatchSources.h"
#include "Game/Modes/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Offers resources at the start of an expedition.
class ExpeditionResourceOfferService final : public ILevelStarter, public IStartupOffer {
public:
    bool ReadyToDispatch() const override { return false; }
    void ShowStartupOffer() override {}
};

} // namespace Game
