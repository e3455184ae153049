#pragma once

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/LogWatcher.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Engine/Core/TemporaryFolder.h"

#include <gmock/gmock.h>

namespace Engine {

/// The base of tests that need frames: a loop on a simulated clock, a fixed seed, and an eye on the log.
class EngineTest : public testing::Test {
public:
    static constexpr double FrameSeconds = 1 / 60.0;

    EngineTest();
    ~EngineTest() override;

    /// Makes a system for this test: `Start<Scene>()`. They end after `owner`, the last made first.
    template <class T, class... Args>
    T& Start(Args&&... args)
    {
        auto system = Make<T>(std::forward<Args>(args)...);
        T& started = *system;
        _systems.emplace_back(std::move(system));
        return started;
    }

    void RunFrames(int count = 1);
    void RunSeconds(double seconds);

    /// Throws if the condition does not come true within so many simulated seconds.
    void RunUntil(const std::function<bool()>& condition, double atMost = 60);

    /// Runs frames until the task is done. Gives its result, or throws what it threw.
    template <class T>
    T Finish(const Task<T>& task, double atMost = 60)
    {
        RunUntil([&] { return task.IsDone(); }, atMost);
        return task.Result();
    }

    /// Adds a file to the content, for this test.
    void WriteContent(std::string_view name, std::string_view bytes);

    /// An empty folder, for this test.
    const std::filesystem::path& Folder();

    LogWatcher log;

private:
    std::optional<TemporaryFolder> _folder;
    std::optional<TemporaryFolder> _content;

public:
    FrameLoop loop;

    /// For what should last as long as the test. It ends before the members of a derived fixture go.
    BaseDisposable owner;

protected:
    void TearDown() override;

private:
    std::vector<Owned<BaseDisposable>> _systems;
};

/// The text of what the code throws, or "(nothing was thrown)": `EXPECT_THAT(ErrorOf([&] { … }), HasSubstr("A7"))`.
std::string ErrorOf(const std::function<void()>& code);

} // namespace Engine
