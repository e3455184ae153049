#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Tells that an air drop has landed.
class AirDropHudNotificationPresenter final : public ILevelStarter {};

} // namespace Game
