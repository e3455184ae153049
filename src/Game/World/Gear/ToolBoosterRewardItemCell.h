#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Economy/Widgets/RewardItemCell.h"

#include <cmath>
#include <fmt/format.h>

namespace Game {

/// What the hammer's booster multiplies by, with at most one decimal: "3", "2.5".
inline std::string DamageScalerText(const ToolsContent& content)
{
    return fmt::format("{}", std::round(content.HammerContent.Booster.ToolBoosterDamageScaler * 10.0) / 10);
}

/// A booster as a prize. Its template has the picture.
class ToolBoosterRewardItemCell final : public Component, public IRewardItemCell {
public:
    void BuildView(const AssetLink<Sprite>&, std::string_view = {}) override
    {
        if (_multiplierText)
            _multiplierText->SetValue(DamageScalerText(*_content));
    }

    SceneObject& Transform() const override { return Object(); }

private:
    /// May be left out.
    Ref<LocalizedText> _multiplierText;
    BOOST_DESCRIBE_CLASS(ToolBoosterRewardItemCell, (Component), (), (), (_multiplierText))

    Inject<ToolsContent> _content;
};

} // namespace Game
