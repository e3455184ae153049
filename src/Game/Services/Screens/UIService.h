#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Values/UIScreenType.h"
#include "Game/Services/Screens/UiPopup.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <list>
#include <set>

namespace Game {

class BlockerService;
class LoadingScreenService;
class UIRoots;

/// What a screen does when others are open.
enum class MultiScreenStrategy { PutToQueue, ShowOverlay, ShowNowHideOthers };

/// What it does when one of its type is open or queued.
enum class DuplicateScreenStrategy { Show, Ignore };

enum class ScreenRootChoice { ScreenRoot, SystemRoot };

struct ScreenRequest {
    UIScreenType ScreenType;
    /// With a `UiPopup` at its root.
    AssetLink<Template> TemplateLink;
    Game::MultiScreenStrategy MultiScreenStrategy;
    Game::DuplicateScreenStrategy DuplicateScreenStrategy;
    Game::ScreenRootChoice ScreenRootChoice;
    /// Builds the view of the new object, and thereby shows it. It may be called long after the request, though never
    /// after the mode was left: whoever may end sooner captures a `Ref` to itself.
    std::function<void(SceneObject& screen)> OnShown;
};

struct OpenedScreen {
    ScreenRequest Request;
    Ref<UiPopup> View;
};

/// The one place where popups are opened. A request is opened at once, dropped as a duplicate, or waits in a queue that
/// the game's dispatcher drains. A screen is open until its view has closed; then it is destroyed.
class UIService final : public BaseDisposable {
public:
    UIService(const UIRoots& uiRoots, const LoadingScreenService& loadingScreenService,
              const BlockerService& blockerService);

    /// These two throw if a screen can't be built. Its request is gone then, and the other screens are as they were.
    void ShowScreen(ScreenRequest request);
    void TryShowScreensFromQueue();

    bool IsPossibleToShowScreen(const ScreenRequest& request) const;

    /// From now on, tutorials and cinematics don't hold that type back.
    void WhitelistPopup(UIScreenType screenType) { _whitelistedPopups.insert(screenType); }

    bool IsShowingScreens() const { return !_openedScreens.empty(); }
    bool HasScreensInQueue() const { return !_screensInQueue.empty(); }
    bool HasOpenedScreen(UIScreenType screenType) const { return GetScreen(screenType) != nullptr; }
    bool HasQueuedScreen(UIScreenType screenType) const;
    bool HasOpenedOrQueuedScreen(UIScreenType type) const { return HasOpenedScreen(type) || HasQueuedScreen(type); }

    /// The oldest open screen of that type, or null.
    UiPopup* GetScreen(UIScreenType screenType) const;

    /// The oldest open screen of exactly that class, or null.
    template <std::derived_from<UiPopup> T>
    T* GetScreen() const
    {
        return static_cast<T*>(GetScreen(typeid(T)));
    }

    /// The newest. Null and `None` if none is open.
    std::pair<UiPopup*, UIScreenType> GetTopOpenedScreen() const;

    /// Hides those that are shown, the newest first, and lists them for `ShowPopups`.
    std::vector<Ref<UiPopup>> HideOpenedPopups();
    void ShowPopups(const std::vector<Ref<UiPopup>>& popups);

    /// Empties the queue and destroys all screens, without `OnStoppedShowingScreens`.
    void ExitLevel();

    SceneObject& UIRoot() const;

    /// The first screen has opened; the last has closed.
    const Subject<>& OnStartedShowingScreens() const { return _onStartedShowingScreens; }
    const Subject<>& OnStoppedShowingScreens() const { return _onStoppedShowingScreens; }

private:
    UiPopup* GetScreen(const std::type_info& viewClass) const;

    void CreateScreen(const ScreenRequest& request);
    void OpenView(const ScreenRequest& request, SceneObject& screen);
    void HandleClosed(UiPopup& view, MultiScreenStrategy strategy);
    void DropDestroyedScreens();
    void ShowUncoveredScreens();

    const UIRoots& _uiRoots;
    const LoadingScreenService& _loadingScreenService;
    const BlockerService& _blockerService;

    /// Both with the oldest first.
    std::list<ScreenRequest> _screensInQueue;
    std::vector<OpenedScreen> _openedScreens;

    std::set<UIScreenType> _whitelistedPopups;
    Subject<> _onStartedShowingScreens{*this};
    Subject<> _onStoppedShowingScreens{*this};
};

} // namespace Game
