/*
 * Registers the component types of the guide with the engine in one call. Image, RectTransform and
 * QuadView are only forward declared in the headers of the components that refer to them, so their
 * own headers are included here.
 */
#include "Game/World/Guide/GuideComponents.h"

#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Render/QuadView.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/World/Guide/ArrowClearance.h"
#include "Game/World/Guide/HudMarker.h"
#include "Game/World/Guide/NavigationPathView.h"
#include "Game/World/Guide/TutorialArrowView.h"
#include "Game/World/Guide/UiTutorialOverlayView.h"

namespace Game {

void RegisterGuideComponents()
{
    RegisterComponent<ArrowClearance, HudMarker, LoopAnimation, NavigationMarker, NavigationPathView, TutorialArrowView,
                      UiTutorialOverlayView>();
}

} // namespace Game
