/*
 * Builds the texts of the client's exceptions, and gets texts back out of stored ones. `MessageOf`
 * does the latter for `RetryExceededException::ToString`, which joins the failures of all
 * attempts.
 */
#include "KorvaneServices/Exceptions.h"

#include <fmt/core.h>

namespace KorvaneServices {

// The base is initialised first, so the message is formatted before `reason` and `contents` are
// moved away.
ApiResponseException::ApiResponseException(int code, std::string reason, std::string contents)
    : KVSException(fmt::format("Code {}: {}\nContent: {}", code, reason, contents)),
      StatusCode(code),
      Reason(std::move(reason)),
      Contents(std::move(contents))
{
}

RetryExceededException::RetryExceededException(const std::string& message, std::vector<std::exception_ptr> errors)
    : KVSException(message), Errors(std::move(errors))
{
}

std::string RetryExceededException::ToString() const
{
    std::string text = "Exceeded max retry attempts. Errors: ";
    // `exchange` gives the empty separator once and ", " from then on, so two errors read "a, b".
    for (const char* separator = ""; const std::exception_ptr& error : Errors)
        text += std::exchange(separator, ", ") + MessageOf(error);
    return text;
}

// The name "x" gives "Value cannot be null. (Parameter 'x')" with the default message.
ArgumentNullException::ArgumentNullException(std::string_view name, std::string_view message)
    : std::invalid_argument(fmt::format("{} (Parameter '{}')", message, name)), ParamName(name)
{
}

void CheckArgument(bool isFit, const char* message)
{
    if (!isFit)
        throw std::invalid_argument(message);
}

std::string MessageOf(const std::exception_ptr& error)
{
    // An `exception_ptr` can be looked into only by rethrowing it, so it must not be null.
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        return exception.what();
    } catch (...) {
        // Reached when something was thrown that does not derive from `std::exception`.
        return "an unknown error";
    }
}

} // namespace KorvaneServices
