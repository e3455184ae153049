/*
 * Signs the device in to the game server, keeps the session in memory, and tells the server the
 * player's display name and language. Initialize comes first: it makes the client only for an
 * address that can be read, and the client's presence is what HasServer reports. Callers get their
 * session from one method, which drops a stale one and signs in again. A refused token reaches the
 * same path from the other side, by clearing the cached session.
 */
#include "Game/Services/Cloud/AuthService.h"

#include "Engine/Core/Base64.h"
#include "Engine/Core/Cancelled.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Engine/Storage/DeviceId.h"
#include "Engine/Storage/SignInId.h"
#include "Game/Data/Values/LanguageMap.h"
#include "KorvaneServices/KorvaneServices.h"
#include "KorvaneServices/Logging/Secrets.h"
#include "KorvaneServices/Nakama/ApiResponseException.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

constexpr double AccountRetrySeconds = 5 * 60;
constexpr int Unauthorized = 401;

} // namespace

bool AuthService::IsAboutToExpire(const Nakama::ISession& session)
{
    // The margin is two request timeouts. Were the timeout 10 seconds, a session with 15 seconds
    // left would count as about to expire, since 15 is less than 20.
    constexpr std::chrono::seconds Margin{2 * Nakama::Client::DefaultTimeout};
    return UtcTime(std::chrono::seconds(session.ExpireTime())) < Clock::UtcNow() + Margin;
}

void AuthService::Initialize(const CloudFeaturesContent& cloudFeatures)
{
    _cloudFeatures = cloudFeatures;
    if (cloudFeatures.ProdUri.empty())
        return;
    const std::optional<UrlOrigin> address = ParseOrigin(cloudFeatures.ProdUri);
    if (!address) {
        // Without the text, which may hold a password.
        Log::Error("CloudFeatures.ProdUri is no address such as 'https://example.org:7350'. Playing without a server.");
        return;
    }
    _client = Make<Nakama::Client>(*address, cloudFeatures.ServerKey);
    KorvaneServices::OnRequestException().Subscribe(*this, [this](const auto& error) { HandleRequestError(error); });
}

Task<Nakama::SessionPtr> AuthService::GetCachedOrCreateNewSessionAsync(bool userRequest)
{
    // Clearing the cache is what forces the new sign-in below. A user's request does so even if
    // the session is still good.
    if (userRequest || (_cachedSession && IsAboutToExpire(*_cachedSession)))
        _cachedSession = nullptr;
    if (_cachedSession || !HasServer())
        co_return _cachedSession;

    // A failed sign-in leaves null here, so the next call tries again.
    _cachedSession = co_await AuthenticateByDeviceAsync();
    Lumeno::trackEvent("nakama_token", _cachedSession ? _cachedSession->UserId() : "auth failed");
    co_return _cachedSession;
}

Task<Nakama::SessionPtr> AuthService::AuthenticateByDeviceAsync()
{
    const std::string& customId = _cloudFeatures.CustomDeviceID;
    _displayName = customId.empty() ? DeviceName() : DeviceName() + " " + customId;
    // Set ahead of the request, so that it holds during the sign-in, and taken back if that fails.
    _isAuthorizedWithDeviceId = true;
    try {
        // The stored id is loaded only if no custom one replaces it, and only once, as it is kept
        // after that.
        if (customId.empty() && _signInId.empty())
            LoadSignInId();
        const auto signingIn = _client->AuthenticateDeviceAsync(customId.empty() ? _signInId : customId, {}, Token());
        const Nakama::SessionPtr session = co_await signingIn;
        _isAuthorizedWithSocial = true;
        co_return session;
    } catch (const Cancelled&) {
        // A cancellation goes on to the caller, so that it is not taken for a failed sign-in.
        throw;
    } catch (const std::exception&) {
        _isAuthorizedWithDeviceId = false;
        co_return nullptr;
    }
}

void AuthService::LoadSignInId()
{
    try {
        _signInId = SignInId();
    } catch (const std::exception& error) {
        Log::Warning("Playing without the server, for there is no id to sign in by. {}", error.what());
        // Thrown on to AuthenticateByDeviceAsync, which turns it into a null session.
        throw;
    }
}

// The token may have died before its time: the server was restarted, or the device's clock is behind.
void AuthService::HandleRequestError(const std::exception_ptr& error)
{
    try {
        std::rethrow_exception(error);
    } catch (const Nakama::ApiResponseException& refusal) {
        // Only a 401 speaks against the token. After any other error the session stays in use.
        if (refusal.StatusCode == Unauthorized)
            _cachedSession = nullptr;
    } catch (const std::exception&) {
        // Says nothing about the session.
    }
}

Task<> AuthService::UpdateAccountInfo(CancellationToken token)
{
    // Replacing the owner ends the token of the earlier loop, so that no two loops run side by
    // side. The new one ends with the caller's token as well.
    _accountUpdate = Make<BaseDisposable>();
    _accountUpdate->EndWith(token);
    return KeepUpdatingAccountAsync(_accountUpdate->Token());
}

Task<> AuthService::KeepUpdatingAccountAsync(CancellationToken token)
{
    while (HasServer()) {
        const bool updated = co_await TryUpdateAccountAsync(token);
        if (updated)
            co_return;
        co_await Seconds(AccountRetrySeconds);
    }
}

Task<bool> AuthService::TryUpdateAccountAsync(CancellationToken token)
{
    const std::string langTag(LanguageMap::ConvertToShortTag(static_cast<int>(Lumeno::getCurrentLanguage())));
    // The session comes before the request is built, because signing in is what fills
    // `_displayName`.
    const Nakama::SessionPtr session = co_await GetCachedOrCreateNewSessionAsync(false);
    if (!session)
        co_return false;
    try {
        const Task<> updating =
            _client->UpdateAccountAsync(session, {.DisplayName = _displayName, .LangTag = langTag}, token);
        co_await updating;
        co_return true;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
        co_return false;
    }
}

std::string AuthService::MaskSecrets(std::string_view text, const Nakama::ISession& session) const
{
    const std::string& key = _cloudFeatures.ServerKey;
    KorvaneServices::Secrets secrets;
    // The key is also masked in the form it has in HTTP basic authorization with an empty
    // password: the key "abc" would appear there as "YWJjOg==".
    for (const std::string& secret : {session.AuthToken(), session.RefreshToken(), key, Base64::Encode(key + ":"),
                                      _cloudFeatures.CustomDeviceID, DeviceId(), _signInId})
        secrets.Remember(secret);
    return secrets.MaskText(text);
}

} // namespace Game
