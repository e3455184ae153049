#pragma once

namespace Game {

void RegisterRoomComponents();

} // namespace Game
