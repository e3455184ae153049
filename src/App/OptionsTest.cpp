#include "App/Options.h"

#include "Engine/Core/EngineTest.h"

#include <iterator>
#include <sstream>

namespace App {
namespace {

using namespace std::chrono;

Options Parse(const std::string& line)
{
    std::istringstream words(line);
    return Options::Parse(std::vector<std::string>(std::istream_iterator<std::string>(words), {}));
}

TEST(OptionsTest, ARunWithPicturesEndsWithTheLastOfThem)
{
    const Options options = Parse(
        "--screenshot b.png --at 7.5 --speed max --screenshot a.png --at 2 --start-time 2031-01-02T05:00:00+02:00");

    ASSERT_EQ(options.screenshots.size(), 2u);
    EXPECT_EQ(options.screenshots[0].file, "a.png");
    EXPECT_EQ(options.seconds, 7.5);
    EXPECT_EQ(options.startTime, sys_days(2031y / January / 2) + 3h);
}

TEST(OptionsTest, AWrongCommandLineIsToldWhatFits)
{
    const std::pair<const char*, const char*> cases[] = {
        {"--fast", "There is no option '--fast'"},
        {"--data --headless", "--data must be followed by a folder"},
        {"--seconds 5s", "--seconds takes a number of seconds, 0 or more, not '5s'"},
        {"--seconds nan", "not 'nan'"},
        {"--speed 2", "'real' or 'max', not '2'"},
        {"--screenshot a.png", "must be followed by --at SECONDS"},
        {"--seconds 1 --screenshot a.png --at 2", "before the picture at 2 s"},
        {"--start-time tomorrow", "a time like 2030-03-04T12:00:00Z"},
    };
    for (const auto& [line, error] : cases)
        EXPECT_THAT(Engine::ErrorOf([line = line] { Parse(line); }), testing::HasSubstr(error));
}

} // namespace
} // namespace App
