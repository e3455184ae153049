/*
 * Starts the SDK, follows its progress and passes the game's calls on to the bridge and to the
 * services that the manager owns. Initialize loads the texts, registers the callbacks and starts
 * the native part, whose reported stages then move the state on to Done. Ad calls are answered on
 * the spot when a debug switch disables that kind of ad. The server's time is fetched by
 * coroutines that turn a failed request into a timestamp of zero, which the caller hears as a
 * failure.
 */
#include "Lumeno/LMManager.h"

#include "Engine/Core/Application.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Engine/Net/HttpClient.h"
#include "Engine/Records/Json.h"
#include "Lumeno/BridgeRecords.h"
#include "Lumeno/LMUtils.h"
#include "Lumeno/LumenoBridgeCallbacks.h"
#include "Lumeno/Promotion/CrossPromo.h"
#include "Lumeno/Promotion/CrossPromoService.h"

namespace Lumeno {

using namespace Engine;

namespace {

// Turns the game's settings into the record for the native part, with the language as its code.
// Members not named here keep the defaults of LumenoConfigDTO.
LumenoConfigDTO StartUpRecordOf(const LumenoConfig& config)
{
    return {
        .appKey = config.appKey,
        .attributionConfigUpdate = config.attributionConfigUpdate,
        .overrideSystemLanguage = std::string(LanguageCode(config.overrideSystemLanguage)),
        .overrideAnalyticSegment = config.overrideAnalyticSegment,
        .disableAutoBanner = config.disableAutoBanner,
        .disableAutoBannerTimeouts = config.disableAutoBannerTimeouts,
        .disableInterstitial = config.disableInterstitial,
        .customNotificationRequest = config.customNotificationRequest,
        .disablePurchaseValidation = config.disablePurchaseValidation,
        .playerId = config.playerId,
    };
}

std::string PlatformDefines()
{
    constexpr std::string_view File = "publisher/platform-defines.txt";
    return Content::Exists(File) ? Content::Read(File) : "";
}

/// Zero if the body holds none.
int64_t TimestampOf(const std::string& body)
{
    try {
        // An empty body means that the request failed and was logged already, or brought nothing,
        // so it gives zero without another error.
        return body.empty() ? 0 : FromJson<LumenoLiveRuntimeResponse>(body, "the server's time").timestamp;
    } catch (const JsonError& error) {
        LMUtils::HandleError(fmt::format("[GetServerTimestamp] {}", error.what()));
        return 0;
    }
}

} // namespace

LMManager::LMManager(ILumenoBridge& bridge) : _bridge(bridge)
{
    AddDisposable(Make<CrossPromoService>());
}

void LMManager::Initialize(std::unique_ptr<LumenoConfig> config)
{
    // The count goes on rising with refused calls, and UpdateInitState reports it once the SDK is
    // done. The first configuration stays in force.
    if (++_initCount > 1)
        return Log::Error("Lumeno Initialize method has already been called.");

    _config = std::move(config);
    _localization.SetupLocalMessages("");
    LMUtils::Shielded([&] {
        // Registered before the start, so that what the native part reports while starting finds
        // its receiver.
        _bridge.setCallback(std::make_shared<LumenoBridgeCallbacks>(*this, _threads));
        _bridge.initIfNeeded(ToJson(StartUpRecordOf(*_config)), PlatformDefines());
    });
}

void LMManager::TrackEvent(std::string_view eventName, std::string_view tag, int64_t param1, int64_t param2,
                           int64_t param3, std::string_view extra1, std::string_view extra2,
                           ILumenoBridge::Context context)
{
    // The bridge takes four numbers and this method three, so the fourth is sent as 0. The tag
    // also moves behind the two extras.
    LMUtils::Shielded([&] { _bridge.trackEvent(eventName, param1, param2, param3, 0, extra1, extra2, tag, context); });
}

bool LMManager::ShowInterstitial(std::string_view place, std::function<void()> onClose)
{
    if (!_debug.InterstitialDisabled)
        return _ads.ShowInterstitial(place, std::move(onClose));
    // onClose runs before this method returns, unlike after a real ad, so callers must be ready
    // for it inside the call.
    if (onClose)
        onClose();
    return true;
}

void LMManager::ShowRewarded(std::string_view place, std::function<void(bool)> callback)
{
    if (_debug.RewardedDisabled)
        callback(true);
    else
        _ads.ShowRewarded(place, std::move(callback));
}

void LMManager::ChangeLanguage(LumenoLanguage language, const std::function<void()>& onDone)
{
    _localization.ChangeLanguage(LanguageCode(language), onDone);
}

void LMManager::GetServerTimestamp(std::function<void(bool, int64_t)> callback)
{
    // Checked before the throttle, so a call without a callback does not use up the pass for the
    // next five seconds.
    if (!callback)
        return Log::Error("[GetServerTimestamp] Callback onTimestampReceived is null.");
    if (!_timestampRequests.TryPass()) {
        Log::Error("[LMManager] Method GetServerTimestamp is called more than once within 5000 ms.");
        return callback(false, 0);
    }
    if (LMUtils::CheckInit())
        FetchServerTimestamp(std::move(callback)).Forget();
}

// The callback is taken by value, so that the coroutine's frame owns it while the request is under
// way.
Task<> LMManager::FetchServerTimestamp(std::function<void(bool, int64_t)> callback)
{
    int64_t timestamp = 0;
    if (_config->liveRuntimeHost.empty()) {
        // Without a host the device's clock answers. The wait for a frame keeps the callback from
        // running inside the caller's own call.
        co_await NextFrame();
        timestamp = std::chrono::floor<std::chrono::seconds>(Clock::UtcNow()).time_since_epoch().count();
    } else {
        const Task<std::string> request = GetLiveRuntimeAsync();
        const std::string body = co_await request;
        timestamp = TimestampOf(body);
    }
    // Zero or less is a failure: 1700000000 gives (true, 1700000000), while 0 and -5 both give
    // (false, 0).
    callback(timestamp > 0, std::max<int64_t>(timestamp, 0));
}

Task<std::string> LMManager::GetLiveRuntimeAsync()
{
    // Made at the first request and kept for later ones; with no host set it is not made at all.
    if (!_http)
        _http = Make<HttpClient>();
    const Task<HttpResponse> request =
        _http->SendAsync({.url = _config->liveRuntimeHost + "/runtime", .timeout = std::chrono::seconds(5)});
    try {
        const HttpResponse response = co_await request;
        co_return response.status == 200 ? response.body : "";
    } catch (const Cancelled&) {
        // Passed on rather than turned into an empty body, so a cancelled request also ends
        // FetchServerTimestamp, without a call to the callback.
        throw;
    } catch (const std::exception& error) {
        Log::Warning("[GetServerTimestamp] {}", error.what());
        co_return "";
    }
}

void LMManager::UpdateInitState(int stage, float progress)
{
    // Stored before the checks, so the progress changes even when the stage is out of range or the
    // SDK is done.
    _initializedProgress = progress;
    if (stage < 1 || stage > 7 || IsInitialized())
        return;

    // Stages count from 1 and the enum from 0: stage 1 becomes None, stage 6 Gdpr and stage 7
    // Done. The range check above keeps the cast within the enum.
    const auto state = static_cast<EInitState>(stage - 1);
    if (state == EInitState::Gdpr) {
        TrackEvent("lm_engine_version", "", 0, 0, 0, Application::Version(), "");
        TrackEvent("lm_sdk_version", "", Version, 0, 0, "", "");
    }
    if (state == EInitState::Done && _initCount > 1)
        LMUtils::HandleError(fmt::format("Lumeno.init() method was called {} times.", _initCount));
    // Set before CrossPromo::Init, so that code run from there already finds IsInitialized true.
    _initState = state;
    if (state == EInitState::Done)
        CrossPromo::Init();
}

void LMManager::OnRemoteConfigUpdated(const std::string& path)
{
    if (!std::filesystem::exists(path))
        return LMUtils::HandleError("[OnRemoteConfigUpdated] file not found " + path);

    // Must be read before ConfigInitialized takes in the new file. The first configuration thus
    // raises no update signal, and a later one does if it is accepted.
    const bool hadOne = _remote.ConfigOrNull() != nullptr;
    if (_remote.ConfigInitialized(ReadFile(path)) && hadOne)
        _config->remoteConfigUpdated.Emit();
}

} // namespace Lumeno
