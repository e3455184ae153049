#pragma once

namespace Game {

/// Those of pay spots, zones, and of the money that lies about or flies.
void RegisterStageComponents();

} // namespace Game
