#include "Game/Economy/Mail/MailComponents.h"

namespace Game {

void RegisterMailComponents()
{
    // NOT BUILT YET: the mail's button and popups.
}

} // namespace Game
