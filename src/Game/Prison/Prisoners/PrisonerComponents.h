#pragma once

namespace Game {

void RegisterPrisonerComponents();

} // namespace Game
