#pragma once

namespace Game {

void RegisterDebugComponents();

} // namespace Game
