/*
 * Hands this folder's component classes to RegisterComponent as plain lists of types. It has to
 * run before a template that uses them is instantiated, as CanvasFixture does before it starts the
 * scene.
 */
#include "Engine/Canvas/CanvasComponents.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Canvas.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/CanvasParticles.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/InputField.h"
#include "Engine/Canvas/LayoutElement.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Canvas/PointerEvents.h"
#include "Engine/Canvas/RectMask.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Engine/Canvas/SizeFitter.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Canvas/TouchFilter.h"
#include "Engine/Canvas/VideoPlayer.h"
#include "Engine/Scene/ComponentTypes.h"

namespace Engine {

void RegisterCanvasComponents()
{
    // A new component needs its include above and a place in one of these lists. Bases such as
    // CanvasElement and PointerTarget are not listed.
    RegisterComponent<RectTransform, Canvas, CanvasGroup, RectMask, Image, Text, VideoPlayer, CanvasParticles>();
    RegisterComponent<Button, PointerEvents, ScrollArea, InputField, TouchFilter>();
    RegisterComponent<HorizontalLayout, VerticalLayout, GridLayout, LayoutElement, SizeFitter>();
}

} // namespace Engine
