#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Economy/Hud/FlightData.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"

namespace Engine {
class Text;
}

namespace Game {

class ProgressBarView;

/// The star with the prison's level, and the bar toward the next. The stars of quests and upgrades fly to it.
class LevelProgressBarHud final : public Component {
public:
    void BuildView();

    void SetLevel(int level);
    /// With nothing required, the bar is full.
    void SetProgressImmediate(int xp, int xpRequired);
    Tween AnimateProgress(int xp, int xpRequired);

private:
    void OnDestroyed() override;
    void Bounce();

    std::vector<Ref<Text>> _levelTexts;
    Ref<ProgressBarView> _bar;
    Ref<Text> _progressText;
    Ref<SceneObject> _flightRoot;
    FlyAwayFlightSettings _flightSettings;
    Ref<SceneObject> _bounceRoot;
    float _bounceScale = 1.15f;
    float _bounceTime = 0.35f;

    Ref<UIItemsFlightService> _flights = *Inject<UIItemsFlightService>();
    FlightItemReceiverData _receiver;
    Tween _filling;
    Tween _bounce;

    BOOST_DESCRIBE_CLASS(LevelProgressBarHud, (Component), (), (),
                         (_levelTexts, _bar, _progressText, _flightRoot, _flightSettings, _bounceRoot, _bounceScale,
                          _bounceTime))
};

} // namespace Game
