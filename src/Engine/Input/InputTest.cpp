#include "Engine/Core/EngineTest.h"
#include "Engine/Input/TouchScript.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct InputTest : EngineTest {
    InputTest()
    {
        input.OnTouch().Subscribe(owner, [this](const Touch& touch) {
            const char* phases[] = {"down", "move", "up"};
            heard.push_back(fmt::format("{} {} {}", phases[int(touch.phase)], touch.position.x, touch.position.y));
        });
    }

    Input& input = Start<Input>();
    std::vector<std::string> heard;
};

TEST_F(InputTest, EveryTouchBeginsAndEndsOnce)
{
    TouchScript script("0 .5 .5 move  # no finger yet\n\n1 .5 .25 down\n1 1 1 down\n2 0 0 move\n", "script");

    script.PlayUntil(1, {100, 200}, input);
    RunFrames();
    loop.SetPaused(true);

    EXPECT_THAT(heard, ElementsAre("down 50 50", "up 50 50", "down 100 200", "up 100 200"));
    EXPECT_FALSE(input.IsTouching());
}

TEST_F(InputTest, AWrongScriptNamesItsLine)
{
    const std::pair<const char*, const char*> cases[] = {
        {"1 .5 .5 tap", "walk.txt:1: '1 .5 .5 tap' should be: seconds x y down|move|up"},
        {"\n1 .5 down", "walk.txt:2:"},
        {"1 .5 .5 down now", "should be"},
        {"1 270 480 down", "from 0 to 1"},
        {"2 0 0 down\n1 0 0 up", "walk.txt:2: '1 0 0 up' goes back in time"},
    };
    for (const auto& [text, error] : cases)
        EXPECT_THAT(ErrorOf([text = text] { TouchScript(text, "walk.txt"); }), HasSubstr(error));
}

} // namespace
} // namespace Engine
