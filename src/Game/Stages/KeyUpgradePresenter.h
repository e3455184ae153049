#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Engine/Core/Math.h"
#include "Game/Prelude.h"

namespace Game {

class StagesControllerEntity;

/// NOT BUILT YET. The tooltip in which goods are delivered to a building, and its time is shown.
class KeyUpgradePresenter final : public BaseDisposable {
public:
    void ShowTooltipDefault(StagesControllerEntity& /*stages*/, Vector3 /*position*/) {}
    void CloseTooltip() {}
};

} // namespace Game
