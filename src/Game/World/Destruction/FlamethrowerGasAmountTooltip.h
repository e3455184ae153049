#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Services/Screens/BaseTooltip.h"

namespace Engine {
class Image;
}

namespace Game {

class ExpeditionGasService;
class FlamethrowerBoosterService;
class LocalizedText;

/// The warden's tank as a bar.
class FlamethrowerGasAmountTooltip final : public BaseTooltip {
public:
    void BuildView(FollowLogicData followData);

private:
    void UpdateGas();
    void UpdateBooster();

    Ref<Image> _progressBar;
    /// The fill amounts that mean empty and full.
    Vector2 _progressBarBorders{0, 1};
    Ref<SceneObject> _infinityIcon;
    Ref<Image> _fireIcon;
    Ref<LocalizedText> _text;
    Color _goodColor;
    Color _badColor;
    BOOST_DESCRIBE_CLASS(FlamethrowerGasAmountTooltip, (BaseTooltip), (), (),
                         (_progressBar, _progressBarBorders, _infinityIcon, _fireIcon, _text, _goodColor, _badColor))

    /// The prison lacks it.
    LateInject<ExpeditionGasService> _gas;
    Inject<FlamethrowerBoosterService> _booster;
    Color _defaultColor;
};

} // namespace Game
