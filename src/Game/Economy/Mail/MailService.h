#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Fetches the mail.
class MailService final : public IInitializable {
public:
    void Initialize() override {}
};

} // namespace Game
