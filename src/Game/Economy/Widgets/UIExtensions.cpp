#include "Game/Economy/Widgets/UIExtensions.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Window/Screen.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

Tween TweenExtensions::DOFormattedCounter(Text& target, float fromValue, float toValue, float duration,
                                          std::string prefix)
{
    return Tweens::Between(target, fromValue, toValue, duration, [&target, prefix = std::move(prefix)](float value) {
        target.SetText(prefix + IntExtends::ToFormatNumber(value));
    });
}

std::string SceneObjectExtension::GetPathString(const SceneObject& object)
{
    std::string path = object.Parent() ? GetPathString(*object.Parent()) : "";
    if (object.IsActive())
        path += (path.empty() ? "" : "/") + object.Name();
    return path;
}

Vector3 UIVectorsHelper::ConvertPosToParentUITransform(Vector3 position, const SceneObject& parent, bool isUI)
{
    Vector2 pixel(position);
    if (!isUI) {
        const Vector3 seen = Camera::Main().WorldToScreenPoint(position);
        pixel = seen.z < 0 ? Screen::Size() - Vector2(seen) : Vector2(seen);
    }
    return parent.InverseTransformPoint(Vector3(pixel, 0));
}

} // namespace Game
