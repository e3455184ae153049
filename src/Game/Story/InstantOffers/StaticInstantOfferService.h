#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Puts offers at fixed places of the map.
class StaticInstantOfferService final : public ILevelStarter {};

} // namespace Game
