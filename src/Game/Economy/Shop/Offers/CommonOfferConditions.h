#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// The conditions on time, money, ads, features, the tutorial and other offers.
void RegisterCommonOfferConditions();

} // namespace Game
