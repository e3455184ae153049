/*
 * Shows small scenes and checks where their rectangles lie, when the batch is renewed, what lies
 * on top and what errors say. The window begins at 1080 x 1920. Boxes count y down from the top,
 * while positions of objects count it up from the bottom.
 */
#include "Engine/Canvas/Canvas.h"

#include "Engine/Canvas/CanvasFixture.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectMask.h"
#include "Engine/Canvas/SortingLayer.h"
#include "Engine/Window/Screen.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using CanvasTest = CanvasFixture;

TEST_F(CanvasTest, CornersFollowTheWindowAndPopupsStayInTheMiddle)
{
    Show(R"("Dim": {"Image": {}},
            "Gear": {"RectTransform": {"from": [1, 1], "rect": [-140, 40, 100, 100]}},
            "Popup": {"RectTransform": {"sizeDelta": [900, 1200]}, "children": {
                "Inner": {"RectTransform": {"stretch": [20, 120, 40, 60]}}}})");
    EXPECT_THAT(BoxOf("Gear"), ElementsAre(940, 40, 100, 100));
    // The popup of 900 x 1200 is centered at 90, 360. The margins of 20, 120, 40 and 60 are left,
    // top, right and bottom, which leaves 840 x 1020.
    EXPECT_THAT(BoxOf("Inner"), ElementsAre(110, 480, 840, 1020));

    Screen::SetSize(1280, 720);
    RunFrames();

    EXPECT_THAT(BoxOf("Dim"), ElementsAre(0, 0, 1280, 720));
    EXPECT_THAT(BoxOf("Gear"), ElementsAre(1210, 20, 50, 50)) << "as large as in a window of 540 x 960";
    // At half scale the popup is 450 x 600, and (1280 - 450) / 2 = 415 and (720 - 600) / 2 = 60
    // keep it centered.
    EXPECT_THAT(BoxOf("Popup"), ElementsAre(415, 60, 450, 600));
}

TEST_F(CanvasTest, MovingTheObjectMovesItsRectangle)
{
    Show(R"("Bubble": {"active": false, "RectTransform": {"rect": [0, 0, 100, 60]}},
            "Tray": {"RectTransform": {"rect": [200, 300, 400, 400]}})");
    RectTransform& bubble = Get<RectTransform>("Bubble");

    // Moved while still inactive, so the rectangle has to take up the position all the same. 1820
    // is 100 below the top, hence the -100 below.
    bubble.Object().SetPosition({500, 1820, 0});
    bubble.Object().SetActive(true);
    EXPECT_EQ(bubble.AnchoredPosition(), Vector2(500, -100));
    EXPECT_EQ(bubble.ScreenPointToLocal({510, 1800}), Vector2(10, -20));

    bubble.Object().SetParent(&Find("Tray"), Keep::WorldPose);
    // The position is that of the middle: 500 - 50 and 100 - 30 give the corner, which the new
    // parent must not shift.
    EXPECT_THAT(BoxOf("Bubble"), ElementsAre(450, 70, 100, 60));

    bubble.SetAnchoredPosition({50, -30});
    // Moves the upper right corner alone, so the width grows from 100 to 150 while the left edge
    // stays at the tray's.
    bubble.SetOffsetMax({150, 0});
    EXPECT_THAT(BoxOf("Bubble"), ElementsAre(200, 300, 150, 60));
}

TEST_F(CanvasTest, DrawsAnewAfterEveryChangeAndOnlyThen)
{
    Show(R"("Mask": {"RectMask": {}, "CanvasGroup": {}, "children": {
                "A": {"RectTransform": {}, "Image": {}}, "B": {"Text": {"text": "Hi"}}}})");
    // The changes build on one another, so their order matters: the last one destroys what holds
    // the others.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"move",
         [&] {
             Find("A").SetLocalPosition({5, 0, 0});
         }},
        {"move again",
         [&] {
             // A second move of the same object shows that a change is still noticed after the
             // mesh was brought up to date for the first.
             Find("A").SetLocalPosition({9, 0, 0});
         }},
        {"scale above", [&] { Find("Mask").SetLocalScale(Vector3(0.5f)); }},
        {"resize",
         [&] {
             Get<RectTransform>("A").SetSize({20, 20});
         }},
        {"fade", [&] { Get<CanvasGroup>("Mask").SetAlpha(0.5f); }},
        {"padding", [&] { Get<RectMask>("Mask").SetPadding(Vector4(4)); }},
        {"sprite", [&] { Get<Image>("A").SetSprite("sprites/ui/star.png"); }},
        {"order", [&] { Find("B").SetSiblingIndex(0); }},
        {"hide", [&] { Find("B").SetActive(false); }},
        {"destroy", [&] { Find("Mask").Parent()->Destroy(); }},
    };
    for (const auto& [name, change] : changes) {
        SCOPED_TRACE(name);
        const int64_t before = canvases.ScreenBatch().version;
        // A frame without a change must leave the version alone; otherwise a canvas that redraws
        // all the time would pass the check that follows.
        RunFrames();
        EXPECT_EQ(canvases.ScreenBatch().version, before);
        change();
        EXPECT_GT(canvases.ScreenBatch().version, before);
    }
    EXPECT_TRUE(canvases.ScreenBatch().quads.empty());
}

TEST_F(CanvasTest, WhatIsSortedHigherIsDrawnLaterAndTouchedFirst)
{
    SortingLayer::Define("Flights", 10);
    Show(R"("Coin": {"Image": {"color": "FF0000"}, "Canvas": {"overrideSorting": true, "sortingLayer": "Flights"}},
            "Hud": {"Image": {"color": "00FF00"}})");
    Canvas& coin = Get<Canvas>("Coin");
    // Shown last, the popup would cover the coin if the coin's sorting layer did not lift it.
    Show(R"("Popup": {"Image": {"color": "0000FF"}})");
    const auto onTop = [&] {
        return std::pair(canvases.HitOrNull({9, 9})->GetColor(), canvases.ScreenBatch().quads.back().color);
    };
    const Color red{1, 0, 0}, blue{0, 0, 1};

    EXPECT_EQ(onTop(), std::pair(red, red));
    coin.SetOverridesSorting(false);
    EXPECT_EQ(onTop(), std::pair(blue, blue));
}

TEST_F(CanvasTest, CornersShrinkEvenlyAndAFillCutsWithoutSqueezing)
{
    // The sprite has 64 pixels a side, 30 of them in each corner.
    Show(R"("Bar": {"RectTransform": {"rect": [0, 0, 200, 30]},
                    "Image": {"sprite": "sprites/ui/fill.png", "fillAmount": 0.05}})");

    const std::vector<CanvasQuad>& quads = canvases.ScreenBatch().quads;

    // The corners need 60 pixels of height but get 30, so they shrink by half to 15 each. The fill
    // ends at 200 * 0.05 = 10, inside the two left corners, so nothing else is drawn.
    ASSERT_EQ(quads.size(), 2u);
    EXPECT_NEAR(quads[0].up.y, 15, 0.01);
    EXPECT_NEAR(quads[0].right.x, 10, 0.01);
    // A corner 15 wide holds 30 texels. Cut at 10 it shows 20 of them, where squeezing would show
    // all 30.
    EXPECT_NEAR(quads[0].texels.z - quads[0].texels.x, 20, 0.01);
}

TEST_F(CanvasTest, WrongNamesAreToldWithWhatWouldFit)
{
    using testing::HasSubstr;
    Show(R"("A": {"Image": {}})");
    // This file exists, so its error has to come from reading it, unlike that of the misspelled
    // name.
    WriteContent("sprites/broken.png", "no picture");

    EXPECT_THAT(ErrorOf([&] { Get<Image>("A").SetSprite("sprites/ui/crad.png"); }), HasSubstr("sprites/ui/card.png"));
    EXPECT_THAT(ErrorOf([&] { Get<Image>("A").SetSprite("sprites/broken.png"); }), HasSubstr("not a PNG"));
    EXPECT_THAT(ErrorOf([] { SortingLayer::ValueOf("Defualt"); }), HasSubstr("Default"));
}

} // namespace
} // namespace Engine
