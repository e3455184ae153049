#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Offers all that a price lacks at once.
class ResourcesGetPopupV2Service final : public ILevelStarter {};

} // namespace Game
