/*
 * Listens to the log from its construction on and keeps the text of the newest error, which
 * `Raise` puts on a second line below its own words.
 */
#include "Engine/Runtime/FatalError.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Subject.h"

namespace Engine {

FatalError::FatalError()
{
    Log::OnMessage().Subscribe(*this, [this](const LogMessage& message) {
        if (message.level == LogLevel::Error)
            _newestError = message.text;
    });
}

void FatalError::Raise(std::string_view what)
{
    FatalError& self = Current();
    if (!self._message)
        self._message = self._newestError.empty() ? std::string(what) : fmt::format("{}\n{}", what, self._newestError);
}

} // namespace Engine
