/*
 * Plays whole gestures with simulated fingers and compares what the handlers heard. They append
 * words to one string, so a single comparison checks both who was called and in which order. The
 * popup scene has a button in front of a transparent Ground, which hears the touches that get past
 * the popup. The list scene is a scroll area whose content is itself a button, so that scrolling
 * and clicking compete for the same finger.
 */
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasFixture.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/InputField.h"
#include "Engine/Canvas/PointerEvents.h"
#include "Engine/Canvas/RectMask.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Engine/Canvas/TouchFilter.h"

namespace Engine {
namespace {

using enum TouchPhase;

class PointerRouterTest : public CanvasFixture {
public:
    void ShowPopup(std::string_view filter = "{}")
    {
        Show(fmt::format(
            R"("Ground": {{"Image": {{"alpha": 0}}, "PointerEvents": {{}}}},
               "Popup": {{"RectTransform": {{"sizeDelta": [400, 400]}}, "CanvasGroup": {{}}, "RectMask": {{}},
                   "TouchFilter": {}, "children": {{
                       "Ok": {{"RectTransform": {{}}, "Button": {{}}, "children": {{"Face": {{"Image": {{}}}}}}}}}}}})",
            filter));
        // Tests with a table show a new popup for each row, and must not hear the row before.
        heard.clear();
        Hear(Get<Button>("Ok").OnClick(), "click ");
        Hear(Get<PointerEvents>("Ground").OnDown(), "down ");
        Hear(Get<PointerEvents>("Ground").OnDrag(), "drag ");
        Hear(Get<PointerEvents>("Ground").OnExit(), "exit ");
        Hear(Get<PointerEvents>("Ground").OnUp(), "up ");
    }

    ScrollArea& ShowList()
    {
        Show(R"("List": {"RectTransform": {"sizeDelta": [600, 600]}, "ScrollArea": {}, "RectMask": {}, "children": {
                    "Content": {"RectTransform": {"rect": [0, 0, 600, 3000]}, "Image": {}, "Button": {}}}})");
        Hear(Get<Button>("Content").OnClick(), "click ");
        return Get<ScrollArea>("List");
    }

    // Leaves the finger down, so that a test can look at the list in mid-drag and lift the finger
    // itself.
    void Swipe(float pixelsUp)
    {
        Finger(Down, middle);
        for (int step = 1; step <= 10; ++step)
            Finger(Move, middle + Vector2(0, pixelsUp * step / 10));
    }

    template <class... T>
    void Hear(const Subject<T...>& stream, const char* word)
    {
        stream.Subscribe(owner, [this, word](const T&...) { heard += word; });
    }

    const Vector2 middle{540, 960};
    const Vector2 corner{10, 10};
    std::string heard;
};

TEST_F(PointerRouterTest, ATapGoesToWhatIsOnTop)
{
    struct {
        const char* name;
        std::function<void()> prepare;
        const char* heard;
    } const cases[] = {
        {"plain", [] {}, "click "},
        {"grey button", [&] { Get<Button>("Ok").SetInteractable(false); }, ""},
        {"group not interactable", [&] { Get<CanvasGroup>("Popup").SetInteractable(false); }, ""},
        {"group lets through", [&] { Get<CanvasGroup>("Popup").SetBlocksTouches(false); }, "down up "},
        {"masked",
         [&] {
             // The popup reaches from -200 to 200 around its middle. With 210 cut off the top it
             // ends at -10, just below the finger.
             Get<RectMask>("Popup").SetPadding({0, 0, 0, 210});
         },
         "down up "},
        {"scaled to nothing", [&] { Find("Popup").SetLocalScale(Vector3(0)); }, "down up "},
        {"only z scaled to nothing",
         [&] {
             // A sheet is collapsed only if its right and up edges span nothing. The z axis has no
             // part in that, so the button is still hit.
             Find("Popup").SetLocalScale({1, 1, 0});
         },
         "click "},
    };
    for (const auto& row : cases) {
        SCOPED_TRACE(row.name);
        ShowPopup();
        row.prepare();
        Tap(middle);
        EXPECT_EQ(heard, row.heard);
        // A grey button hears nothing but still catches the touch, so it counts as touchable. Only
        // where the Ground hears the touch is Ok out of reach.
        EXPECT_EQ(canvases.CanBeTouched(Find("Ok")), heard != "down up ");
    }
}

TEST_F(PointerRouterTest, APressStaysWithWhatItBeganOn)
{
    ShowPopup();
    Finger(Down, middle);
    Finger(Move, corner);
    Finger(Up, corner);
    EXPECT_EQ(heard, "");

    Finger(Down, corner);
    Finger(Move, middle);
    Finger(Up, middle);
    // The exit comes before the drag because Move reports a crossing first. Ok hears no click,
    // though the finger is lifted over it.
    EXPECT_EQ(heard, "down exit drag up ");
}

TEST_F(PointerRouterTest, AFingerThatSlidesIsNoTap)
{
    // The slip is shorter than FarthestTap and stays on the button, which reaches 50 from its
    // middle. The slide is longer; the row that comes back shows that returning to the button does
    // not make it a tap again.
    const Vector2 slip(40, 0), slide(70, 0);
    struct {
        const char* name;
        const char* filter;
        std::vector<Vector2> way;
        const char* heard;
    } const cases[] = {
        {"slips", "{}", {middle + slip}, "click "},
        {"slides", "{}", {middle + slide}, ""},
        {"slides and comes back", "{}", {middle + slide, middle}, ""},
        {"slips on what passes slides", R"({"passesSlides": true})", {middle + slip}, "click "},
        {"slides on what passes slides",
         R"({"passesSlides": true})",
         {middle + slide, middle},
         "down exit drag drag up "},
    };
    for (const auto& [name, filter, way, expected] : cases) {
        SCOPED_TRACE(name);
        ShowPopup(filter);
        Finger(Down, middle);
        for (const Vector2& point : way)
            Finger(Move, point);
        Finger(Up, way.back());
        // In the last row the first move passes the press on, which gives down, exit and drag at
        // once. The move back adds the second drag.
        EXPECT_EQ(heard, expected);
    }
}

TEST_F(PointerRouterTest, ASlideThatBeginsBesideTheButtonIsPassedOnToo)
{
    ShowPopup(R"({"passesSlides": true})");
    // Lets the popup itself catch touches; without it this one would go straight to the Ground.
    // 150 to the side is beyond the button's 50 but within the popup's 200.
    Find("Popup").AddComponent<Image>();
    const Vector2 beside = middle + Vector2(150, 0);
    Finger(Down, beside);
    EXPECT_EQ(heard, "");
    Finger(Move, beside + Vector2(70, 0));
    Finger(Up, beside);
    EXPECT_EQ(heard, "down exit drag up ");
}

TEST_F(PointerRouterTest, ATouchThatBeginsWhileTheyAreSwallowedIsLost)
{
    ShowPopup();
    Get<TouchFilter>("Popup").SwallowTouches(0.5f);
    EXPECT_FALSE(canvases.CanBeTouched(Find("Ok")));
    Finger(Down, middle);
    // Outlasts the 0.5 seconds of swallowing while the finger is down. Down has dropped what it
    // caught, so lifting the finger later finds nothing pressed.
    RunSeconds(0.6);
    Finger(Up, middle);
    EXPECT_EQ(heard, "");

    Tap(middle);
    EXPECT_EQ(heard, "click ");
}

TEST_F(PointerRouterTest, AButtonSinksInAndSpringsBack)
{
    ShowPopup();
    // The last quad drawn is the button's face, 100 wide at rest.
    const auto width = [&] { return canvases.ScreenBatch().quads.back().right.x; };
    Finger(Down, middle);
    RunSeconds(0.1);
    EXPECT_NEAR(width(), 95, 0.01);
    Finger(Up, middle);
    // Looks in the middle of the spring, which goes beyond the full width before it settles at
    // exactly 100.
    RunFrames(3);
    EXPECT_GT(width(), 102);
    RunSeconds(0.1);
    EXPECT_EQ(width(), 100);
}

TEST_F(PointerRouterTest, AClickMayDestroyItsButtonItsPopupOrTheCanvas)
{
    // Seen from Ok: the button, the popup, and the object that holds the popup.
    for (const char* path : {".", "..", "../.."}) {
        SCOPED_TRACE(path);
        ShowPopup();
        const Ref<SceneObject> doomed = Find("Ok").Find(path);
        Get<Button>("Ok").OnClick().Subscribe(owner, [doomed] { doomed->Destroy(); });
        canvases.ScreenBatch();

        Tap(middle);
        RunFrames(2);

        EXPECT_FALSE(doomed);
        // Where only the button or popup is gone, the Ground may still be hit, so a hit as such is
        // no failure.
        EXPECT_FALSE(canvases.HitOrNull(middle) && canvases.HitOrNull(middle)->Object().Name() == "Face");
        EXPECT_TRUE(canvases.ScreenBatch().quads.empty());
    }
}

TEST_F(PointerRouterTest, AListFollowsTheFingerGlidesOnAndClicksNothing)
{
    ScrollArea& list = ShowList();
    Swipe(200);
    // The full 200 count, including the way before the drag was recognised.
    EXPECT_NEAR(list.Offset().y, 200, 0.1);

    Finger(Up, middle + Vector2(0, 200));
    RunFrames(10);
    EXPECT_GT(list.Offset().y, 300);

    // The list still glides fast, so this tap only halts it and presses nothing. The next one
    // finds it at rest and clicks.
    Tap(middle);
    EXPECT_FALSE(list.IsMoving());
    EXPECT_EQ(heard, "");

    Tap(middle);
    EXPECT_EQ(heard, "click ");
}

TEST_F(PointerRouterTest, AListSpringsBackFromBeyondItsEndAndTheWheelStopsThere)
{
    ScrollArea& list = ShowList();
    Swipe(-200);
    // Pulled 200 beyond the end of a view of 600, the list gives way by 200 * 0.55 * 600 / (600 +
    // 110), about 93.
    EXPECT_THAT(list.Offset().y, testing::AllOf(testing::Lt(-50), testing::Gt(-150)));

    Finger(Up, middle - Vector2(0, 200));
    RunSeconds(1);
    EXPECT_NEAR(list.Offset().y, 0, 0.1);
    EXPECT_FALSE(list.IsMoving());

    input.Push(WheelTurn{-100, middle});
    RunFrames();
    // 100 notches of 120 would lead to 12000, but the range ends at 3000 - 600.
    EXPECT_NEAR(list.Offset().y, 2400, 0.1);
}

TEST_F(PointerRouterTest, AFieldTakesTheKeyboardFromAClickUntilEnter)
{
    Show(R"("Name": {"RectTransform": {}, "Image": {}, "InputField": {"characterLimit": 4}, "children": {
                "Label": {"Text": {}}, "Placeholder": {"Text": {"text": "Name"}}}})");
    Get<InputField>("Name").OnSubmit().Subscribe(owner, [&](const std::string& text) { heard = text; });

    // Typed before the field has the keyboard, so it must not show up in the text.
    input.Push(TypedText{"x"});
    Tap(middle);
    // The line break is dropped, leaving "Jöe". Left and Backspace remove the ö, then the limit of
    // 4 lets in only "üd" of "üdit". The Backspace after Enter no longer reaches the field.
    for (const InputEvent& event : std::initializer_list<InputEvent>{TypedText{"Jö\ne"}, Key::Left, Key::Backspace,
                                                                     TypedText{"üdit"}, Key::Enter, Key::Backspace})
        input.Push(event);
    RunFrames();

    EXPECT_EQ(heard, "Jüde");
    EXPECT_EQ(Get<Text>("Label").GetText(), "Jüde");
    EXPECT_FALSE(Find("Placeholder").IsActive());
}

} // namespace
} // namespace Engine
