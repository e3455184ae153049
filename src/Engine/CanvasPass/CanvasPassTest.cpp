/*
 * Renders small scenes and checks single pixels of the picture. Each test writes a template,
 * instantiates it and compares colours at chosen points, so the canvas, its batches and the pass
 * are tested together. Rows count from the bottom.
 */
#include "Engine/CanvasPass/CanvasPass.h"
#include "Engine/Canvas/CanvasComponents.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Input/Input.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/PictureTest.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Template.h"

namespace Engine {
namespace {

/// A pixel is six units.
class CanvasPassTest : public PictureTest {
public:
    CanvasPassTest()
    {
        // The components must be known before a template names them.
        RegisterCanvasComponents();
        Start<Input>();
        Start<CanvasPass>(Renderer::Current(), Start<CanvasSystem>());
    }

    SceneObject& Show(std::string_view json)
    {
        WriteContent("templates/Shown.json", json);
        return *Instantiate(owner, "Shown");
    }
};

TEST_F(CanvasPassTest, ShowsTurnsMasksAndOutlinedLetters)
{
    Show(R"({"Canvas": {}, "Image": {"color": "00FF00"}, "children": {
        "Clock": {"RectTransform": {"rect": [0, 0, 600, 600]},
                  "Image": {"color": "FF0000", "fill": "Clockwise", "fillAmount": 0.25}},
        "Mask": {"RectTransform": {"rect": [600, 0, 480, 600]}, "RectMask": {"padding": [0, 300, 0, 0]},
                 "Image": {"alpha": 0.5}},
        "Letter": {"Text": {"text": "I", "style": "title", "size": 600}}}})");

    const Bitmap picture = renderer.TakePicture();

    // The clock is 100 pixels wide, so its middle is at column 50. A quarter turn from the top
    // fills the upper right, where row 295 lies, and leaves row 245 green.
    EXPECT_THAT(PixelAt(picture, {75, 295}), IsNear({255, 0, 0}));
    EXPECT_THAT(PixelAt(picture, {75, 245}), IsNear({0, 255, 0}));
    // White at half alpha over green gives 128, 255, 128. The 300 units of padding cut off 50
    // rows, the lower half.
    EXPECT_THAT(PixelAt(picture, {140, 295}), IsNear({128, 255, 128}));
    EXPECT_THAT(PixelAt(picture, {140, 245}), IsNear({0, 255, 0}));
    EXPECT_THAT(PixelAt(picture, {90, 160}), IsNear({255, 255, 255}));
    EXPECT_THAT(PixelAt(picture, {102, 160}), IsNear({0x14, 0x23, 0x4F}));
}

TEST_F(CanvasPassTest, AWorldCanvasIsSeenWhereItSaysItIs)
{
    SceneObject& eye = SceneObject::Create("Eye");
    eye.SetPose({{0, 10, -10}, Euler({45, 0, 0})});
    eye.AddComponent<Camera>();
    SceneObject& price = Show(R"({"position": [1, 0, 2], "rotation": [90, 0, 0], "scale": 0.01,
        "Canvas": {"space": "World"}, "Image": {"color": "FF0000"}})");
    const RectTransform& rect = price.GetComponent<RectTransform>();
    const Vector2 middle = rect.ScreenRect().Center();

    // The eye looks along x = 0, so a canvas at x = 1 must appear right of the middle column.
    EXPECT_GT(middle.x, 100);
    EXPECT_THAT(PixelAt(renderer.TakePicture(), middle), IsNear({255, 0, 0}));
    EXPECT_TRUE(rect.ContainsScreenPoint(middle));
    EXPECT_FALSE(rect.ContainsScreenPoint(middle + Vector2(0, 30)));
}

} // namespace
} // namespace Engine
