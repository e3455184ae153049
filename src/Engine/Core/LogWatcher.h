#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Engine/Core/Log.h"

#include <vector>

namespace Engine {

/// Fails the running test, when it goes, for every error in the log that the test has not taken.
class LogWatcher {
public:
    LogWatcher();
    ~LogWatcher();

    /// Takes the errors and warnings so far that contain the text, and tells how many there were:
    /// `EXPECT_EQ(log.Take("has no cell 'A7'"), 1)`.
    int Take(std::string_view text);

    /// All that was logged and not taken.
    const std::vector<LogMessage>& Messages() const { return _messages; }

private:
    BaseDisposable _listening;
    std::vector<LogMessage> _messages;
};

} // namespace Engine
