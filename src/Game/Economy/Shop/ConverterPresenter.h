#pragma once

#include "Game/Base/Prelude.h"

#include <memory>
#include <string>

namespace Game {

class Cost;
class GameTimer;

/// NOT BUILT YET. Offers what a price lacks for gems.
class ConverterPresenter final {
public:
    void ShowResourcesGet(const Cost& /*cost*/) {}
    void ShowTimeSkip(const std::shared_ptr<GameTimer>& /*timer*/, const std::string& /*placementHard*/,
                      const std::string& /*placementRv*/)
    {
    }
};

} // namespace Game
