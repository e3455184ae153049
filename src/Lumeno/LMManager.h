#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/System.h"
#include "Engine/Core/Task.h"
#include "Lumeno/AdsManager.h"
#include "Lumeno/LMLocalizationService.h"
#include "Lumeno/LMStore.h"
#include "Lumeno/LumenoConfig.h"
#include "Lumeno/RemoteConfigManager.h"

#include <deque>

namespace Engine {
class HttpClient;
}

namespace Lumeno {

enum class EInitState { None, Platform, RemoteConfig, Consent, IDFA, Gdpr, Done };

/// What testers see and switch.
struct DebugService {
    struct ShownAd {
        std::string type;
        std::string time;
        std::string network;
        std::string creativeId;
    };
    static constexpr size_t MostShownAds = 50;

    /// The latest ones, the oldest first.
    std::deque<ShownAd> ShownAds;
    /// For whoever shows this: the SDK has no menu of its own here.
    Engine::Subject<> OnMenuRequested;

    /// An ad that is disabled counts as watched, at once.
    bool RewardedDisabled = false;
    bool InterstitialDisabled = false;
    /// Popups then leave no room for one.
    bool BannerDisabled = false;
};

/// All the state of the SDK, behind the functions of Lumeno.h. Nothing of it outlives this object.
class LMManager final : public Engine::System<LMManager> {
public:
    static constexpr int Version = 2026070600;

    /// The bridge must last until this object is freed.
    explicit LMManager(ILumenoBridge& bridge);

    static LMManager& Instance() { return Current(); }

    void Initialize(std::unique_ptr<LumenoConfig> config);
    bool IsInitialized() const { return _initState == EInitState::Done; }
    EInitState InitState() const { return _initState; }
    float InitializedProgress() const { return _initializedProgress; }
    const LumenoConfig& Config() const { return *_config; }

    void TrackEvent(std::string_view eventName, std::string_view tag, int64_t param1, int64_t param2, int64_t param3,
                    std::string_view extra1, std::string_view extra2, ILumenoBridge::Context context = {});

    bool ShowInterstitial(std::string_view place, std::function<void()> onClose);
    void ShowRewarded(std::string_view place, std::function<void(bool)> callback);

    /// Is run once, with the placement, when the publisher's catalogue has been shown next. Replaces an earlier one.
    void AfterCatalogueShown(std::function<void(const std::string&)> callback)
    {
        _catalogueCallback = std::move(callback);
    }

    /// The choice is kept for later runs.
    void ChangeLanguage(LumenoLanguage language, const std::function<void()>& onDone = {});

    void GetServerTimestamp(std::function<void(bool, int64_t)> callback);

    ILumenoBridge& Bridge() const { return _bridge; }
    AdsManager& Ads() { return _ads; }
    LMStore& Store() { return _store; }
    LMLocalizationService& Localization() { return _localization; }
    const RemoteConfigManager& Remote() const { return _remote; }
    DebugService& Debug() { return _debug; }

private:
    friend class LumenoBridgeCallbacks;

    void UpdateInitState(int stage, float progress);
    void OnRemoteConfigUpdated(const std::string& path);
    Engine::Task<> FetchServerTimestamp(std::function<void(bool, int64_t)> callback);
    /// Empty if no answer came.
    Engine::Task<std::string> GetLiveRuntimeAsync();
    void OnDispose() override { _threads.Stop(); }

    ILumenoBridge& _bridge;
    LMThreadService _threads;
    AdsManager _ads{_bridge};
    LMStore _store{_bridge, _threads};
    LMLocalizationService _localization{_bridge};
    RemoteConfigManager _remote;
    DebugService _debug;
    std::function<void(const std::string&)> _catalogueCallback;
    Engine::Throttle _timestampRequests{/*seconds*/ 5, Engine::Clock::RealTime};
    std::unique_ptr<LumenoConfig> _config = std::make_unique<LumenoConfig>();
    Engine::Owned<Engine::HttpClient> _http{*this};
    EInitState _initState = EInitState::None;
    float _initializedProgress = 0;
    int _initCount = 0;
};

} // namespace Lumeno
