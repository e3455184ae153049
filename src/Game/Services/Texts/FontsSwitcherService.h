#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Installs the fallback fonts of the language in use. Until then the canvas keeps those it starts with.
class FontsSwitcherService final {
public:
    Task<> UpdateLanguageAsync(CancellationToken) { co_return; }
};

} // namespace Game
