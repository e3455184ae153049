#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Asks for a rating once the prison has grown.
class RateUsEntity final : public BaseDisposable {};

} // namespace Game
