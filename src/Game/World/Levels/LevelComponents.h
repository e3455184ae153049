#pragma once

namespace Game {

void RegisterLevelComponents();

} // namespace Game
