#pragma once

#include "Engine/Core/Completion.h"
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
    /// Builds the view of the new object, and thereby shows it. It may be called long after the request.
    std::function<void(SceneObject& screen)> OnShown;
    /// Cancelling it takes the request out of the queue. A screen that is open stays.
    CancellationToken Token;
    Completion<> Closed;
};

/// Which popup to show, and how.
struct PopupRequest {
    UIScreenType type;
    AssetLink<Template> look;
    MultiScreenStrategy withOthers = MultiScreenStrategy::PutToQueue;
    DuplicateScreenStrategy duplicate = DuplicateScreenStrategy::Ignore;
    ScreenRootChoice root = ScreenRootChoice::ScreenRoot;
};

/// A popup that was asked for.
struct RequestedPopup {
    /// Done when it has closed, and at once if it was dropped as a duplicate. Cancelled if it never opens, or the mode
    /// takes it along.
    Task<> Closed;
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

    /// `build` calls the popup's `BuildView`, now or when its turn comes, but never after the end of `owner`.
    ///
    ///     _ui.Show<RentPopup>(*this, {UIScreenType::Rent, Templates::RentPopup}, [this](RentPopup& popup) { … });
    template <std::derived_from<UiPopup> Popup>
    RequestedPopup Show(const BaseDisposable& owner, PopupRequest request, std::function<void(Popup&)> build)
    {
        const Completion<> closed;
        ShowScreen({request.type, std::move(request.look), request.withOthers, request.duplicate, request.root,
                    [build = std::move(build)](SceneObject& screen) { build(screen.GetComponent<Popup>()); },
                    owner.Token(), closed});
        return {closed.GetTask()};
    }

    /// These two and `Show` throw if a screen can't be built. Its request is gone then, and the other screens are as
    /// they were.
    void ShowScreen(ScreenRequest request);
    void TryShowScreensFromQueue();

    bool IsPossibleToShowScreen(const ScreenRequest& request) const;

    /// From now on, tutorials and cinematics don't hold that type back.
    void WhitelistPopup(UIScreenType screenType) { _whitelistedPopups.insert(screenType); }

    bool IsShowingScreens() const { return !_openedScreens.empty(); }
    bool HasScreensInQueue() const;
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
