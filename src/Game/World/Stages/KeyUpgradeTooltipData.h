#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <string>

namespace Game {

struct KeyUpgradeTooltipData {
    /// With a `KeyUpgradeTooltip` at its root, and perhaps an add-on beside that.
    AssetLink<Template> TemplateLink;
    std::string HeaderLocKey;
    AssetLink<Sprite> IconLink;
};

} // namespace Game
