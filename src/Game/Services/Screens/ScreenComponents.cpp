/*
 * Registers the tween settings as record kinds and the views as components, so that templates can
 * name them. It has to run before the first template that uses one of them is instantiated.
 * `UIRoots` is in the list itself, so that includes the creation of the roots.
 */
#include "Game/Services/Screens/ScreenComponents.h"

#include "Engine/Records/Kinds.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Services/Screens/ButtonBehaviours.h"
#include "Game/Services/Screens/DynamicElementsSequence.h"
#include "Game/Services/Screens/FitsWindow.h"
#include "Game/Services/Screens/LoadingScreenView.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/ProgressWipePopup.h"
#include "Game/Services/Screens/StaysSeen.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Game/Services/Screens/TooltipPlace.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Screens/VersionUpdatePopup.h"

namespace Game {

void RegisterScreenComponents()
{
    // These are data that an animation reads, not components of an object, and so they are
    // registered as kinds. A new sort of tween settings has to be added here before a template can
    // hold it.
    RegisterKind<TweenSettings, LocalMoveTweenSettings, ScaleTweenSettings, FadeTweenSettings, LocalMoveByTweenSettings,
                 LocalRotateByTweenSettings, RectMask2DTweenSettings, SizeDeltaTweenSettings, ActionTweenSettings,
                 ColorTweenSettings, ShakePositionTweenSettings>();
    RegisterComponent<DynamicElement, DynamicElementsSequence, UIRoots, LocalizedText, ProgressBarView,
                      ButtonSoundBehaviour, ButtonScaleBehaviour, LoadingScreenView, LoadingSubView, SupportButtonView,
                      ProgressWipePopup, VersionUpdatePopup, StaysSeen, TooltipPlace, FitsWindow>();
    RegisterComponent<ChoiceConfirmationPopup, NoInternetPopup, WarningInstructionSetPopup, WarningSingleTextPopup>();
}

} // namespace Game
