/*
 * Checks by the quads of the screen batch that particles follow, are clipped and are sorted with
 * their object, and are gone after their lifetime.
 */
#include "Engine/Canvas/CanvasParticles.h"

#include "Engine/Canvas/CanvasFixture.h"

namespace Engine {
namespace {

using CanvasParticlesTest = CanvasFixture;

TEST_F(CanvasParticlesTest, TheySortScrollAndClipWithTheirObject)
{
    Show(R"("List": {"RectTransform": {"rect": [0, 0, 400, 400]}, "RectMask": {}, "children": {
                "Sparks": {"RectTransform": {"rect": [100, 100, 0, 0]}, "CanvasParticles": {"effect": {
                    "Bursts": [{"Count": 3}], "Speed": 0, "Size": 20, "Angle": 0, "Lifetime": 1}}}}},
            "Cover": {"Image": {}})");
    const auto quads = [this] { return canvases.ScreenBatch().quads; };
    auto& sparks = Get<CanvasParticles>("Sparks");
    EXPECT_EQ(quads().size(), 1u);

    sparks.Play();
    RunFrames();
    ASSERT_EQ(quads().size(), 4u);
    // The object is 100 below the top of 1920, at 1820; half the size of 20 leads from there to
    // the corner.
    EXPECT_EQ(quads().front().corner, Vector3(90, 1810, 0));
    EXPECT_EQ(quads().back().right.x, 1080) << "the cover lies over them";

    sparks.Object().SetPosition({100, 1720, 0});
    EXPECT_EQ(quads().front().corner, Vector3(90, 1710, 0));
    // The list reaches from 1520 up to 1920, so at 1000 the mask hides the particles and the cover
    // alone is left.
    sparks.Object().SetPosition({100, 1000, 0});
    EXPECT_EQ(quads().size(), 1u);

    sparks.Object().SetPosition({100, 1720, 0});
    RunSeconds(1.5);
    EXPECT_FALSE(sparks.IsPlaying());
    EXPECT_EQ(quads().size(), 1u);
}

} // namespace
} // namespace Engine
