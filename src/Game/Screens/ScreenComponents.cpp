/*
 * Registers with the engine the tween settings and the scene components that the screens are made
 * of.
 */
#include "Game/Screens/ScreenComponents.h"

#include "Engine/Records/Kinds.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Screens/ButtonBehaviours.h"
#include "Game/Screens/DynamicElementsSequence.h"
#include "Game/Screens/LoadingScreenView.h"
#include "Game/Screens/LocalizedText.h"
#include "Game/Screens/UIRoots.h"
#include "Game/Screens/VersionUpdatePopup.h"

namespace Game {

void RegisterScreenComponents()
{
    // TweenSettings leads the list as the common type and the concrete settings follow it, so a
    // new kind goes after it and never in front.
    RegisterKind<TweenSettings, LocalMoveTweenSettings, ScaleTweenSettings, FadeTweenSettings, LocalMoveByTweenSettings,
                 LocalRotateByTweenSettings, RectMask2DTweenSettings, SizeDeltaTweenSettings, ActionTweenSettings,
                 ColorTweenSettings, ShakePositionTweenSettings>();
    RegisterComponent<DynamicElement, DynamicElementsSequence, UIRoots, LocalizedText, ProgressBarView,
                      ButtonSoundBehaviour, ButtonScaleBehaviour, LoadingScreenView, LoadingSubView, SupportButtonView,
                      VersionUpdatePopup>();
}

} // namespace Game
