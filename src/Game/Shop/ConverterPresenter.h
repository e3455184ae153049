#pragma once

#include "Game/Prelude.h"

namespace Game {

class Cost;

/// NOT BUILT YET. Offers what a price lacks for gems.
class ConverterPresenter final {
public:
    void ShowResourcesGet(const Cost& /*cost*/) {}
};

} // namespace Game
