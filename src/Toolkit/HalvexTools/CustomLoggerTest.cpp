/*
 * Lets the engine's log serve as the only handler and takes each expected message out of it again,
 * so a leftover betrays one that should have been dropped.
 */
#include "Toolkit/HalvexTools/CustomLogger.h"

#include "Engine/Core/EngineTest.h"

namespace HalvexTools {

using CustomLoggerTest = Engine::EngineTest;

TEST_F(CustomLoggerTest, EachHandlerHearsOnceWhatReachesTheLevel)
{
    const CustomLogger logger;
    const auto handler = std::make_shared<EngineDebugLogHandler>();
    CustomLogger::LogError("before there is a handler");
    CustomLogger::AddLogHandler(handler);
    CustomLogger::AddLogHandler(handler);
    CustomLogger::SetLogLevel(LogLevel::Warning);

    CustomLogger::Log("too low");
    CustomLogger::LogFormat(LogLevel::Warning, "Audio", "{1} of {0}", 8, 3);
    CustomLogger::LogError("broken");
    CustomLogger::LogException(std::make_exception_ptr(std::runtime_error("thrown")));
    CustomLogger::RemoveLogHandler(handler);
    CustomLogger::LogError("after the handler has left");

    // A count of 1 shows that adding the handler twice did not double the message.
    EXPECT_EQ(log.Take("[Warning] [Audio] 3 of 8"), 1);
    EXPECT_EQ(log.Take("[Error] [empty] broken"), 1);
    EXPECT_EQ(log.Take("thrown"), 1);
    // Neither the message from before the handler, nor the one below `Warning`, nor the one after
    // the removal arrived.
    EXPECT_THAT(log.Messages(), testing::IsEmpty());
}

} // namespace HalvexTools
