#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Prelude.h"

namespace Game {

struct ZoneConfig;

/// NOT BUILT YET. A part of the map with its rooms.
class ZoneEntity final : public BaseDisposable {
public:
    explicit ZoneEntity(const ZoneConfig&) {}
    void Register() {}
    void Build() {}
};

} // namespace Game
