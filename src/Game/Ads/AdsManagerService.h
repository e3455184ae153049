#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Shows ads.
class AdsManagerService final {
public:
    void ShowInterstitial(std::string_view /*placement*/) {}
};

} // namespace Game
