#include "Game/Services/Cloud/CloudComponents.h"

namespace Game {

void RegisterCloudComponents()
{
    // NOT BUILT YET: the popups of sign-in and cloud save.
}

} // namespace Game
