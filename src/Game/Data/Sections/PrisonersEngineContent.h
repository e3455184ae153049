#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Records/Gradient.h"
#include "Game/Data/Values/PrisonerType.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <vector>

namespace Game {

/// The colours and faces that show how a prisoner feels.
struct PrisonersEngineContent {
    struct SatisfactionLevelInfo {
        Game::SatisfactionLevel SatisfactionLevel = Game::SatisfactionLevel::Good;
        AssetLink<Sprite> EmojiIcon;
        Color StatusBarColorInner;
        Color StatusBarColorBorder;
        /// The highest satisfaction that counts as this level.
        int Level = 0;

        BOOST_DESCRIBE_CLASS(SatisfactionLevelInfo, (),
                             (SatisfactionLevel, EmojiIcon, StatusBarColorInner, StatusBarColorBorder, Level), (), ())
    };

    /// Evaluated at a hundredth of the satisfaction.
    Gradient SatisfactionGradient;
    Gradient SatisfactionGradientLight;
    Gradient SatisfactionGradientDark;
    /// From the highest bound to the lowest.
    std::vector<SatisfactionLevelInfo> SatisfactionLevels;
    Color RestingProgressColor;
    /// While a need interrupts the rest.
    Color StopRestingProgressColor;

    SatisfactionLevel GetSatisfactionLevel(float satisfaction) const;
    /// Throws for a level that is not listed.
    const SatisfactionLevelInfo& GetLevelInfo(SatisfactionLevel level) const;
};
BOOST_DESCRIBE_STRUCT(PrisonersEngineContent, (),
                      (SatisfactionGradient, SatisfactionGradientLight, SatisfactionGradientDark, SatisfactionLevels,
                       RestingProgressColor, StopRestingProgressColor))

} // namespace Game
