#pragma once

#include "Engine/Core/System.h"

namespace Engine {

/// Whether the device is connected to any network. It contacts nobody, and so does not promise that a host answers.
/// Cheap enough for every frame, for it asks the system only now and then. Main thread only.
bool IsNetworkReachable();

/// While it exists, it answers in the device's place: so a test does not depend on the machine that runs it.
class SimulatedNetwork final : public System<SimulatedNetwork> {
public:
    bool reachable = true;
};

} // namespace Engine
