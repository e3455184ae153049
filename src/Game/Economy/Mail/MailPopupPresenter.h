#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Opens the mail.
class MailPopupPresenter final {};

} // namespace Game
