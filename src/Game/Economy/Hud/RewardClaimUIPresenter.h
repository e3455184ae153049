#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Shows rewards for the player to claim.
class RewardClaimUIPresenter final {};

} // namespace Game
