/*
 * Drives frames on a simulated clock and sets up and clears away what a test uses. Both temporary
 * folders are made on first use. The waiting methods go through `RunFrames`, so their limits are
 * in simulated time.
 */
#include "Engine/Core/EngineTest.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Random.h"

namespace Engine {

using namespace std::chrono;

EngineTest::EngineTest() : loop(sys_days(2030y / March / 4) + 12h)
{
    Random::Seed(1);
}

EngineTest::~EngineTest()
{
    owner.Dispose();
    // A vector doesn't promise to destroy its last element first, so the systems are taken off one
    // by one.
    while (!_systems.empty())
        _systems.pop_back();
    Content::SetOverlay({});
}

void EngineTest::TearDown()
{
    owner.Dispose();
}

void EngineTest::RunFrames(int count)
{
    for (int frame = 0; frame < count; ++frame)
        loop.SimulateFrame(FrameSeconds);
}

void EngineTest::RunSeconds(double seconds)
{
    // Half a frame less absorbs rounding errors: 0.05 s ends at 0.0417, which the third frame
    // passes and the second doesn't.
    const double end = Clock::RealTime() + seconds - FrameSeconds / 2;
    while (Clock::RealTime() < end)
        RunFrames();
}

void EngineTest::RunUntil(const std::function<bool()>& condition, double atMost)
{
    const double end = Clock::RealTime() + atMost;
    while (!condition()) {
        if (Clock::RealTime() > end)
            throw std::runtime_error(fmt::format("What the test waits for has not happened in {} s", atMost));
        RunFrames();
    }
}

void EngineTest::WriteContent(std::string_view name, std::string_view bytes)
{
    if (!_content)
        Content::SetOverlay(_content.emplace().Path());
    WriteFile(_content->Path() / name, bytes);
}

const std::filesystem::path& EngineTest::Folder()
{
    return (_folder ? *_folder : _folder.emplace()).Path();
}

std::string ErrorOf(const std::function<void()>& code)
{
    try {
        code();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "(nothing was thrown)";
}

} // namespace Engine
