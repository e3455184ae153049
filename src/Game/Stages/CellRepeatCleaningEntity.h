#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Decides from when on beds get dirty again.
class CellRepeatCleaningEntity final : public BaseDisposable {};

} // namespace Game
