#pragma once

#include "Game/Base/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. The button that opens the mail.
class MailButtonHudService final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
