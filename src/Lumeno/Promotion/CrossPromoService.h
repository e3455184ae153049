#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/System.h"
#include "Lumeno/Promotion/CreativeCache.h"
#include "Lumeno/Promotion/CrossPromoResponse.h"

namespace Engine {
class Button;
class SceneObject;
class VideoPlayer;
} // namespace Engine

namespace Lumeno {

class NetworkService;

/// Promotes the publisher's other apps in a small video box. It fetches their list and their videos in the background,
/// once a run. No failure gets through to the game. The `LMManager` makes it.
class CrossPromoService final : public Engine::System<CrossPromoService> {
public:
    CrossPromoService();
    ~CrossPromoService() override;

    static CrossPromoService& Instance() { return Current(); }

    /// Nobody is contacted without a `LumenoConfig::promotionHost` and a data folder.
    void Init();

    /// The list has come, and there is a video for an app that is not installed.
    bool IsAvailable() const;

    /// Activates the box and plays the next app's video in it, if one is available.
    void Show(Engine::Ref<Engine::SceneObject> box, Engine::Ref<Engine::Button> button,
              Engine::Ref<Engine::VideoPlayer> videoPlayer);
    void Hide();
    void Click();
    void OnVideoPlayerError(const std::string& message);

private:
    using Line = CrossPromoResponseLine;

    Engine::Task<> FetchLines();
    bool TryParse(const std::string& reply);
    void RemoveStaleCreatives(const std::vector<std::string>& cachedIds);
    Engine::Task<> DownloadCrossPromoCreatives();
    Engine::Task<bool> Download(Line line);
    void CheckAppInstalledAndCachedCreatives();

    const Line& NextLine();
    void Play(const Line& line);
    std::string WhyThePlayerIsOff() const;
    Engine::Task<> TrackImpression(std::string url);
    Engine::Task<> FollowClick(Line line);

    bool _wasInitialized = false;
    bool _isInitialized = false;
    bool _isClickProcessing = false;
    int _currentLine = -1;
    std::vector<Line> _lines;
    std::optional<CreativeCache> _cache;
    Engine::Owned<NetworkService> _network{*this};

    Engine::Ref<Engine::SceneObject> _sceneObject;
    Engine::Ref<Engine::Button> _crossPromoButton;
    Engine::Ref<Engine::VideoPlayer> _videoPlayer;
    Engine::Owned<Engine::BaseDisposable> _clickBinding{*this};
};

} // namespace Lumeno
