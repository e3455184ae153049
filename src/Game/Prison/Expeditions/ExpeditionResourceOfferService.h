#pragma once

#include "Game/Base/DispatchSources.h"
#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Offers resources at the start of an expedition.
class ExpeditionResourceOfferService final : public ILevelStarter, public IStartupOffer {
public:
    bool ReadyToDispatch() const override { return false; }
    void ShowStartupOffer() override {}
};

} // namespace Game
