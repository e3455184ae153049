#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Prelude.h"

namespace Game {

struct AmbientConfig;

/// NOT BUILT YET. A sound that plays while the warden is in its area.
class AmbientEntity final : public BaseDisposable {
public:
    explicit AmbientEntity(const AmbientConfig&) {}
};

} // namespace Game
