#pragma once

#include "Game/Base/DispatchSources.h"

namespace Game {

/// NOT BUILT YET. Lets the player choose between ads and paying.
class NoAdsChooseService final : public INoAdsChoice {
public:
    bool ReadyToDispatch() const override { return false; }
    Task<> ShowScreenAsync(CancellationToken) override { co_return; }
};

} // namespace Game
