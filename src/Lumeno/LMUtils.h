#pragma once

#include <string>
#include <string_view>
#include <type_traits>

namespace Lumeno::LMUtils {

/// The name of the analytics event that carries an error of the SDK.
constexpr std::string_view ErrorEvent = "lm_error";

/// Whether the initialisation is done. If not, that is logged as an error.
bool CheckInit();

/// Logs an error of the SDK, and sends it to analytics.
void HandleError(std::string_view message);

/// Inside a `catch`: the text of what was thrown.
std::string CaughtMessage();

/// Inside a `catch`: that text, and where it was caught.
std::string CaughtMessageWithTrace();

/// Keeps a failure from the game: it is reported, and the result is then empty, zero or false.
template <class Code, class Result = std::invoke_result_t<Code>>
Result Shielded(Code&& code)
{
    try {
        return code();
    } catch (...) {
        HandleError(CaughtMessageWithTrace());
        return Result();
    }
}

} // namespace Lumeno::LMUtils
