#pragma once

#include "Engine/Canvas/SpriteAtlas.h"
#include "Engine/Render/Bitmap.h"

namespace Engine {

/// A place in the atlas whose pixels change, as those of a video do.
struct LivePicture {
    /// All have one size, so that a place serves again when its holder lets go.
    static constexpr int Side = 496;

    SpriteAtlas::Place place;
    Bitmap pixels{Side, Side};
    /// Set by who draws into it, and cleared when it is sent to the graphics chip.
    bool hasChanged = false;
};

} // namespace Engine
