#pragma once

#include "Game/Base/ILevelBuilder.h"

namespace Game {

/// NOT BUILT YET. The button that changes the tool.
class ToolButtonHudPresenter final : public ILevelBuilder {
public:
    void BuildLevel() override {}
};

} // namespace Game
