#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Puts offers for what the quest lacks near the warden.
class DynamicInstantOfferService final : public ILevelStarter {};

} // namespace Game
