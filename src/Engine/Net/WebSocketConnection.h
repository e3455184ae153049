#pragma once

// Only for `WebSocket`. The .cpp file is the slowest of the project to compile, so nothing of ours is included.

#include <chrono>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

/// The half of a `WebSocket` that lives on a thread of its own. Freeing it drops the connection and ends the thread.
class WebSocketConnection {
public:
    struct Settings {
        std::string host;
        int port = 0;
        /// Of the host, as numbers, in the order in which to try them.
        std::vector<std::string> addresses;
        std::string hostHeader;
        std::string target;
        std::vector<std::pair<std::string, std::string>> headers;
        std::chrono::milliseconds keepAlive{};
        size_t largestMessage = 0;
        /// Empty for the system's.
        std::string trustedRoots;
    };

    struct Ending {
        /// Whether the server has sent its closing message, and what that said: 0 if it gave no code.
        bool closedByServer = false;
        int code = 0;
        std::string description;
        /// Otherwise: what went wrong, and whether that was the server hanging up.
        std::string problem;
        bool hungUp = false;
    };

    /// All are called on the connection's thread. Nothing follows `ended`.
    struct Listener {
        std::function<void()> opened;
        /// Returns whether to read on. If not, the connection waits for `ResumeReading`.
        std::function<bool(std::string message)> received;
        /// Once for each `Send`, in their order.
        std::function<void()> sent;
        std::function<void(Ending)> ended;
    };

    WebSocketConnection(Settings settings, Listener listener);
    ~WebSocketConnection();

    void Send(std::string message, bool isText);
    void ResumeReading();

    /// After what is still to be sent.
    void Close();

private:
    class Session;

    std::unique_ptr<Session> _session;
};

} // namespace Engine
