#pragma once

#include <exception>
#include <memory>
#include <string>

namespace Nakama {

class IKVSMethodExecutor;

/// What the game server's client needs to know of the application.
class IKorvaneServices {
public:
    virtual ~IKorvaneServices() = default;

    virtual const std::string& AppKey() const = 0;
    virtual const std::string& AppVersion() const = 0;
    virtual const std::string& DeviceId() const = 0;
    /// Empty for none.
    virtual const std::string& Idfa() const = 0;
    virtual int GetPlayingTime() const = 0;
    virtual int GetLevel() const = 0;
};

class INakamaSocketDiagnostics {
public:
    virtual ~INakamaSocketDiagnostics() = default;

    virtual void RegisterSocketError(const std::string& uri, const std::exception_ptr& exception) = 0;
    virtual void RegisterSocketRequest(const std::string& uri) = 0;
    virtual void RegisterSocketResponse(const std::string& uri) = 0;
};

/// Where the game server's client finds the backend client. `KorvaneServices::Initialize` fills it.
struct KVSInject {
    static inline const IKorvaneServices* Services = nullptr;
    static inline IKVSMethodExecutor* MethodExecutor = nullptr;
    static inline std::shared_ptr<INakamaSocketDiagnostics> SocketsDiagnostics;
};

} // namespace Nakama
