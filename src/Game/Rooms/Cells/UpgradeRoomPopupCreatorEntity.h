#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Economy/ClaimType.h"
#include "Game/Stages/OpenChooseVisualScreenData.h"

#include <functional>

namespace Game {

/// NOT BUILT YET. Opens the popup in which the look of a cell's stage is chosen.
class UpgradeRoomPopupCreatorEntity final : public BaseDisposable {
public:
    UpgradeRoomPopupCreatorEntity(std::function<void(const std::string&)> /*showPreviewVisualOption*/,
                                  std::function<void(const std::string&, ClaimType)> /*createVisualOption*/)
    {
    }

    void Open(OpenChooseVisualScreenData /*data*/) {}
};

} // namespace Game
