#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Services/Screens/UiItemBase.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Engine {
class Image;
class RectTransform;
class Sprite;
} // namespace Engine

namespace Game {

/// An icon at the edge of the screen.
class HudMarker final : public Component {
public:
    void SetIcon(const AssetLink<Sprite>& icon);
    Vector2 Size() const;

    /// Each does nothing if it is so already, or on its way there.
    void Show(bool immediate);
    void Hide(bool immediate);

private:
    Ref<Image> _image;
    Ref<RectTransform> _sizeRoot;
    BOOST_DESCRIBE_CLASS(HudMarker, (Component), (), (), (_image, _sizeRoot))

    bool _isShown = true;
};

} // namespace Game
