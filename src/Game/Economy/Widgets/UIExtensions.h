#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <string>

namespace Engine {
class SceneObject;
class Text;
} // namespace Engine

namespace Game {

namespace TweenExtensions {

/// Runs a label from one number to another, in their short form: "+1.5K".
Tween DOFormattedCounter(Text& target, float fromValue, float toValue, float duration, std::string prefix = {});

} // namespace TweenExtensions

namespace SceneObjectExtension {

/// Like `SceneObject::Path`, without the objects that are switched off.
std::string GetPathString(const SceneObject& object);

} // namespace SceneObjectExtension

namespace UIVectorsHelper {

/// Where a position is seen, in the local space of `parent`, which is on a screen canvas. It is one of the interface,
/// or else a spot in the world that the main camera looks at; one behind the camera lies on the side where it really
/// is.
Vector3 ConvertPosToParentUITransform(Vector3 position, const SceneObject& parent, bool isUI);

} // namespace UIVectorsHelper
} // namespace Game
