/*
 * Collects log messages from construction on, lets a test take out the ones it expects, and
 * reports the errors left over at destruction.
 */
#include "Engine/Core/LogWatcher.h"

#include "Engine/Core/Subject.h"

#include <gtest/gtest.h>

namespace Engine {

LogWatcher::LogWatcher()
{
    Log::SetConsoleLevel(LogLevel::Warning);
    Log::OnMessage().Subscribe(_listening, [this](const LogMessage& message) { _messages.push_back(message); });
}

LogWatcher::~LogWatcher()
{
    // Ends the subscription first, so that nothing is added to the list during the walk.
    _listening.Dispose();
    for (const LogMessage& message : _messages)
        if (message.level == LogLevel::Error)
            ADD_FAILURE() << "An error that the test did not expect: " << message.text;
}

int LogWatcher::Take(std::string_view text)
{
    return static_cast<int>(std::erase_if(_messages, [text](const LogMessage& message) {
        return message.level != LogLevel::Info && message.text.find(text) != std::string::npos;
    }));
}

} // namespace Engine
