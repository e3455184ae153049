/*
 * Checks how labels wrap, shrink, read marks, stand in their rectangle and follow a change of
 * fonts. Each test shows a single "Label" and then looks at its measurements, at the quads on the
 * screen or at the error it raises.
 */
#include "Engine/Canvas/Text.h"

#include "Engine/Canvas/CanvasFixture.h"
#include "Engine/Canvas/Fonts.h"

namespace Engine {
namespace {

using TextTest = CanvasFixture;

TEST_F(TextTest, WrapsAndShrinksToItsRectangle)
{
    // "Cell" may stick out of its flat rectangle unshrunk, since it is a single line. The long
    // word has nowhere to break, so it shrinks rather than being cut.
    struct {
        const char* text;
        Vector2 room;
        bool wraps;
        int lines;
        bool shrinks;
    } const cases[] = {
        {"", {0, 0}, true, 1, false},
        {"Cell", {200, 10}, false, 1, false},
        {"Withdraw my consent", {200, 200}, false, 1, true},
        {"Withdraw my consent", {200, 200}, true, 2, false},
        {"Withdraw my consent", {200, 50}, true, 2, true},
        {"Gefängnisdirektor", {200, 200}, true, 1, true},
        {"One\n\nTwo", {200, 200}, false, 3, false},
    };
    Show(R"("Label": {"Text": {}})");
    Text& label = Get<Text>("Label");
    // One label serves all cases, so each also checks that the lines of the one before are
    // dropped.
    for (const auto& [text, room, wraps, lines, shrinks] : cases) {
        SCOPED_TRACE(text);
        label.SetText(text);
        label.SetWraps(wraps);
        label.GetRectTransform().SetSize(room);

        EXPECT_EQ(label.LineCount(), lines);
        EXPECT_EQ(label.ShownFontSize() < label.FontSize(), shrinks);
    }
}

TEST_F(TextTest, MarksColourAndAreNotCounted)
{
    Show(R"("Label": {"Text": {"color": "white", "text": "ä<color=#FF000080>b</color> c<color=x>"}})");
    Text& label = Get<Text>("Label");
    // Four characters outside the marks, and the nine of "<color=x>", which is no valid mark and
    // stays as text.
    EXPECT_EQ(label.CharacterCount(), 13);

    label.SetMaxVisibleCharacters(4);

    const std::vector<CanvasQuad>& quads = canvases.ScreenBatch().quads;
    // The space is the third of the four visible characters but has no quad.
    ASSERT_EQ(quads.size(), 3u);
    EXPECT_EQ(quads[1].color, (Color{1, 0, 0, 128 / 255.f}));
    EXPECT_EQ(quads[2].color, Color());

    // A sequence cut short counts as one character, and so does a stray byte; with the space that
    // makes three.
    label.SetText("\xE2\x82 \xFF");
    EXPECT_EQ(label.CharacterCount(), 3);
}

TEST_F(TextTest, CapitalsStandInTheMiddle)
{
    Show(R"("Label": {"Text": {"text": "H", "size": 200}})");

    const CanvasQuad& quad = canvases.ScreenBatch().quads.at(0);

    // The corner plus half of both edges is the middle of the quad.
    EXPECT_LT(glm::distance(Vector2(quad.corner + (quad.right + quad.up) / 2.f), MiddleOf("Label")), 3);
}

TEST_F(TextTest, ASizeThatCouldNeverShrinkToFitIsRefused)
{
    Show(R"("Label": {"Text": {"text": "Two words", "wraps": true}})");

    EXPECT_THAT(ErrorOf([&] { Get<Text>("Label").SetFontSize(INFINITY); }), testing::HasSubstr("Label"));
}

TEST_F(TextTest, NewFallbacksReachTheLabelsThatAreShown)
{
    Fonts& fonts = Fonts::Current();
    Show(R"("Label": {"Text": {"text": "שלום"}})");
    const float asBoxes = Get<Text>("Label").PreferredSize().x;

    fonts.SetFallbacks(*fonts.Load(FontFace::Main), {fonts.Load("noto/NotoSansHebrew-Bold.ttf")});

    // Nobody touched the label since, so the new width shows that it heard of the change by
    // itself.
    EXPECT_NE(Get<Text>("Label").PreferredSize().x, asBoxes);
    EXPECT_THAT(ErrorOf([&] { fonts.Load("Missing.ttf"); }), testing::HasSubstr("Missing.ttf"));

    // The font goes before any of its letters was drawn.
    fonts.SetFallbacks(*fonts.Load(FontFace::Main), {});
    EXPECT_FALSE(canvases.ScreenBatch().quads.empty());
    EXPECT_EQ(Get<Text>("Label").PreferredSize().x, asBoxes);
}

} // namespace
} // namespace Engine
