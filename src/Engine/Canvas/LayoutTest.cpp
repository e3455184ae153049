/*
 * Checks rows, columns and grids by the boxes their children end up with, given as left, top,
 * width and height. Most cases change something after the first look and read the boxes again,
 * without asking for a layout themselves. The inactive grid is the exception and calls `Rebuild`.
 */
#include "Engine/Canvas/Layout.h"

#include "Engine/Canvas/CanvasFixture.h"
#include "Engine/Canvas/Text.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using LayoutTest = CanvasFixture;

TEST_F(LayoutTest, AColumnFitsItsRowsFromTheStartAndAfterEveryChange)
{
    Show(R"("List": {"RectTransform": {"rect": [0, 0, 500, 0], "pivot": [0.5, 1]}, "SizeFitter": {"height": true},
                     "VerticalLayout": {"padding": [10, 20, 30, 40], "spacing": 8, "stretchesChildren": true},
                     "children": {
                "Back": {"LayoutElement": {"ignored": true}},
                "A": {"RectTransform": {}},
                "B": {"LayoutElement": {"preferredSize": [-1, 50]}}}})");
    // The height is 20 + 100 + 8 + 50 + 40 = 218. The ignored child covers the whole list and adds
    // neither height nor a gap.
    EXPECT_THAT(BoxOf("Back"), ElementsAre(0, 0, 500, 218));
    EXPECT_THAT(BoxOf("B"), ElementsAre(10, 128, 460, 50));

    Get<RectTransform>("A").SetSize({1, 200});
    EXPECT_THAT(BoxOf("B"), ElementsAre(10, 228, 460, 50));

    Find("A").Destroy();
    // With one row left there is no gap: 20 + 50 + 40 = 110.
    EXPECT_THAT(BoxOf("List"), ElementsAre(0, 0, 500, 110));
}

TEST_F(LayoutTest, ARowCentresIconAndLabelAndALongLabelGivesWay)
{
    Show(R"("Row": {"RectTransform": {"rect": [0, 0, 400, 100]},
                    "HorizontalLayout": {"spacing": 10, "fitsChildren": true}, "children": {
                "Icon": {"RectTransform": {"sizeDelta": [60, 60]}},
                "Label": {"Text": {"text": "Play"}}}})");
    // The room left of the icon equals the room right of the label, so the two are centred as one
    // block.
    EXPECT_NEAR(BoxOf("Icon")[0], 400 - BoxOf("Label")[0] - BoxOf("Label")[2], 1);
    EXPECT_GT(BoxOf("Icon")[0], 100);

    Get<Text>("Label").SetText("Play this level once more, please");

    EXPECT_THAT(BoxOf("Icon"), ElementsAre(0, 20, 60, 60));
    // The icon keeps its 60 and the gap its 10, so the label is cut down to the remaining 330.
    EXPECT_THAT(BoxOf("Label"), ElementsAre(70, 0, 330, 100));
}

TEST_F(LayoutTest, SpareRoomGoesToTheFlexibleByTheirWeight)
{
    Show(R"("Row": {"RectTransform": {"rect": [0, 0, 500, 100]}, "HorizontalLayout": {}, "children": {
                "A": {"LayoutElement": {"flexibility": 1}}, "B": {"RectTransform": {}},
                "C": {"LayoutElement": {"flexibility": 3}}}})");
    // B keeps 100 and leaves 400 for a total weight of 4, so A gets 100 and C gets 300, starting
    // at 200.
    EXPECT_THAT(BoxOf("C"), ElementsAre(200, 0, 300, 100));

    Get<RectTransform>("Row").Place({0, 0}, {300, 100});
    // Now 200 are spare, 50 per weight. This holds only if the 300 that C had before does not
    // count as its wish.
    EXPECT_THAT(BoxOf("C"), ElementsAre(150, 0, 150, 100));
}

TEST_F(LayoutTest, AGridTakesAsManyColumnsAsFitAlsoWhileInactive)
{
    Show(R"("Grid": {"active": false, "RectTransform": {"rect": [0, 0, 320, 0], "pivot": [0, 1]},
                     "GridLayout": {"cellSize": [100, 50], "spacing": 10}, "SizeFitter": {"height": true}, "children": {
                "A": {"Image": {}}, "B": {"Image": {}}, "C": {"Image": {}}, "D": {"Image": {}}}})");

    Layout::Rebuild(Find("Grid"));

    // Three cells and two gaps take exactly 320, so the third still fits in the first row and the
    // fourth wraps.
    EXPECT_THAT(BoxOf("C"), ElementsAre(220, 0, 100, 50));
    EXPECT_THAT(BoxOf("D"), ElementsAre(0, 60, 100, 50));
    EXPECT_EQ(Layout::PreferredSize(Find("Grid")), Vector2(320, 110));
}

} // namespace
} // namespace Engine
