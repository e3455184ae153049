/*
 * Registers the components that guide the player, such as arrows, paths and the overlay, in one
 * call. Scenes and templates that use them need this to have run first.
 */
#include "Game/Tutorial/GuideComponents.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Render/QuadView.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Player/NavigationPathView.h"
#include "Game/Tutorial/TutorialArrowView.h"
#include "Game/Tutorial/UiTutorialOverlayView.h"

namespace Game {

void RegisterGuideComponents()
{
    RegisterComponent<LoopAnimation, NavigationMarker, NavigationPathView, TutorialArrowView, UiTutorialOverlayView>();
}

} // namespace Game
