#pragma once

#include "Engine/Canvas/Text.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class Image;
}

namespace Game {

/// The base of what is drawn over the game anew in every frame: boxes, and labels above them. Sizes are in 1080ths of
/// the screen's height, and count from its upper left. It lets all touches through.
class DebugOverlay : public Component {
public:
    /// On a scene object of its own, which ends with `owner` at the latest.
    template <class Overlay, class... Args>
    static Overlay& Create(BaseDisposable& owner, std::string name, Args&&... args)
    {
        return CreateCanvas(owner, std::move(name)).AddComponent<Overlay>(std::forward<Args>(args)...);
    }

protected:
    static constexpr float ScreenHeight = 1080;
    static float ScreenWidth();

    struct Area {
        float x, y, width, height;
    };

    struct Style {
        float size;
        HorizontalAlignment align = HorizontalAlignment::Left;
        VerticalAlignment verticalAlign = VerticalAlignment::Middle;
        Color color;
        bool wraps = false;
    };

    virtual void Draw() = 0;

    // For `Draw`.
    void Box(Area area, Color color);
    void Label(Area area, std::string_view text, const Style& style);
    /// Without wrapping.
    Vector2 Measure(std::string_view text, const Style& style);

private:
    /// Keeps the objects from one frame to the next, so that a picture that stays the same costs little.
    template <class Graphic>
    struct Pool {
        Graphic& Take(SceneObject& parent);
        void HideUnused();

        std::vector<Ref<Graphic>> graphics;
        size_t used = 0;
    };

    static SceneObject& CreateCanvas(BaseDisposable& owner, std::string name);
    void LateUpdate() final;
    Text& TakeLabel(std::string_view text, const Style& style);

    Pool<Image> _boxes;
    Pool<Text> _labels;
};

} // namespace Game
