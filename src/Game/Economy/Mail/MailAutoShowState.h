#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Remembers for this run that the mail has shown itself.
class MailAutoShowState final {};

} // namespace Game
