#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. The cameras of the registration that are free.
class PhotoCameraProperties final {};

} // namespace Game
