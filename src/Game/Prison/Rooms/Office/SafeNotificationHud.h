#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class CanvasGroup;
class Image;
class Text;
} // namespace Engine

namespace Game {

class BlinkingBars;
class GameModeService;
class InGameButtonsHudUIService;
class LocalizedText;

/// A banner that pops in, counts the new rent into the safe or warns that it is full, and fades.
class SafeNotificationHudUIView final : public Component {
public:
    void StartShowNotification(float progress, float currentValue, float incomeValue);

private:
    void InitPreAnimation(bool isSafeFull);
    void Disappear();

    Ref<CanvasGroup> _rootGroup;
    Ref<SceneObject> _warningIcon;
    Ref<Image> _maskImage;
    Ref<Text> _currentValueText;
    Ref<Text> _incomeText;
    Ref<LocalizedText> _header;
    Ref<BlinkingBars> _bars;
    BOOST_DESCRIBE_CLASS(SafeNotificationHudUIView, (Component), (), (),
                         (_rootGroup, _warningIcon, _maskImage, _currentValueText, _incomeText, _header, _bars))

    Sequence _showSequence;
};

/// Shows the banner when the safe first gets half, three quarters and wholly full. Emptying it starts that anew.
class SafeNotificationHudUIEntity final : public BaseDisposable {
public:
    /// What is reached while the level loads is not announced.
    void OnProgressUpdated(float progress, float currentValue, float incomeValue);

private:
    bool TryToUpdateMilestone(float progress);

    Inject<const InGameButtonsHudUIService> _hud;
    Inject<const GameModeService> _gameMode;
    /// Made at its first use, for the safe is built before the HUD.
    Ref<SafeNotificationHudUIView> _view;
    int _milestonesReached = 0;
};

} // namespace Game
