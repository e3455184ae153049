#pragma once

#include <cstdint>
#include <stdexcept>

namespace Nakama {

/// How a refusal by the server reaches the game. Its message is the body of the answer.
struct ApiResponseException : std::runtime_error {
    ApiResponseException(int64_t statusCode, const std::string& content, int grpcCode)
        : std::runtime_error(content), StatusCode(statusCode), GrpcStatusCode(grpcCode)
    {
    }
    explicit ApiResponseException(const std::string& content) : ApiResponseException(-1, content, -1) {}

    int64_t StatusCode;
    int GrpcStatusCode;
};

} // namespace Nakama
