#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Offers what a price lacks for gems.
class ConverterPresenter final {};

} // namespace Game
