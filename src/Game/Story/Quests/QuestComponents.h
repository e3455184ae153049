#pragma once

namespace Game {

void RegisterQuestComponents();

} // namespace Game
