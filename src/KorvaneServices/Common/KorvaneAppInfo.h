#pragma once

#include "KorvaneServices/KorvaneServicesConfig.h"

namespace KorvaneServices {

/// Who the application is, for the parts of the client that do not know the facade. Empty until `Initialize`.
class KorvaneAppInfo {
public:
    static constexpr const char* SDKVersion = "1.1.52";

    static KorvaneAppInfo& Instance();

    void SetAppInfo(KorvaneServicesConfig identity) { _identity = std::move(identity); }

    const std::string& AppKey() const { return _identity.AppKey; }
    const std::string& AppVersion() const { return _identity.AppVersion; }
    const std::string& DeviceId() const { return _identity.DeviceId; }
    /// Empty for none.
    const std::string& Idfa() const { return _identity.Idfa; }
    const std::shared_ptr<ILogger>& Logger() const { return _identity.Logger; }

    /// Throws if it is empty.
    const std::string& GetRequiredAppKey() const;

    /// These two are 0 without a callback.
    int GetLevel() const { return _identity.GetLevel ? _identity.GetLevel() : 0; }
    int GetPlayingTime() const { return _identity.GetPlayingTime ? _identity.GetPlayingTime() : 0; }

private:
    KorvaneServicesConfig _identity;
};

/// Throws if the key is empty.
const std::string& RequireAppKey(const std::string& appKey);

} // namespace KorvaneServices
