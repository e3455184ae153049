#pragma once

#include <exception>
#include <stdexcept>
#include <string>
#include <vector>

namespace KorvaneServices {

struct KVSException : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// The server has answered with a status that the request does not accept.
struct ApiResponseException : KVSException {
    ApiResponseException(int code, std::string reason, std::string contents);

    int StatusCode;
    std::string Reason;
    std::string Contents;
};

/// All attempts at a request have failed.
struct RetryExceededException : KVSException {
    RetryExceededException(const std::string& message, std::vector<std::exception_ptr> errors);

    /// With the messages of all the failures.
    std::string ToString() const;

    std::vector<std::exception_ptr> Errors;
};

/// Something that must be given is absent or empty.
struct ArgumentNullException : std::invalid_argument {
    explicit ArgumentNullException(std::string_view name, std::string_view message = "Value cannot be null.");

    std::string ParamName;
};

/// A value is asked for as another type than it has.
struct InvalidCastException : std::logic_error {
    using std::logic_error::logic_error;
};

struct WebSocketException : KVSException {
    enum class Kind { ConnectionClosedPrematurely, InvalidState };

    WebSocketException(Kind kind, const std::string& message) : KVSException(message), ErrorKind(kind) {}

    Kind ErrorKind;
};

/// Throws a `std::invalid_argument` with the message, unless the argument is fit.
void CheckArgument(bool isFit, const char* message);

std::string MessageOf(const std::exception_ptr& error);

} // namespace KorvaneServices
