#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

namespace Game {

class StackOfMoneyEntity;

/// Throws the whole dollars of a payment onto a pile, in bills of ten and one for the rest.
void PayInBills(StackOfMoneyEntity& pile, float payment, Vector3 startPosition);

} // namespace Game
