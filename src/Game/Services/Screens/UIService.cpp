#include "Game/Services/Screens/UIService.h"

#include "Engine/Canvas/PointerRouter.h"
#include "Engine/Canvas/TouchFilter.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/BlockerService.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Screens/UIRoots.h"

#include <ranges>

namespace Game {
namespace {

// What a tap opens answers at once. All else opens under a thumb that steers, and could be bought by walking.
constexpr float SecondsToNotice = 0.5f;

bool IsWanted(const ScreenRequest& request)
{
    return !request.Token.IsCancelled();
}

} // namespace

UIService::UIService(const UIRoots& uiRoots, const LoadingScreenService& loadingScreenService,
                     const BlockerService& blockerService)
    : _uiRoots(uiRoots), _loadingScreenService(loadingScreenService), _blockerService(blockerService)
{
}

void UIService::ShowScreen(ScreenRequest request)
{
    if (!IsWanted(request))
        return;
    if (request.DuplicateScreenStrategy == DuplicateScreenStrategy::Ignore &&
        HasOpenedOrQueuedScreen(request.ScreenType)) {
        request.Closed.Complete();
        return;
    }

    if (IsPossibleToShowScreen(request))
        CreateScreen(request);
    else
        _screensInQueue.push_back(std::move(request));
}

void UIService::TryShowScreensFromQueue()
{
    // Searched anew each time, for building a screen may change the queue.
    const auto isDue = [this](const ScreenRequest& request) {
        return !IsWanted(request) || IsPossibleToShowScreen(request);
    };
    while (true) {
        const auto next = std::ranges::find_if(_screensInQueue, isDue);
        if (next == _screensInQueue.end())
            return;

        const ScreenRequest request = std::move(*next);
        _screensInQueue.erase(next);
        if (IsWanted(request))
            CreateScreen(request);
    }
}

bool UIService::IsPossibleToShowScreen(const ScreenRequest& request) const
{
    const bool blocked = _blockerService.IsBlocked(Blocker::Tutorial) || _blockerService.IsBlocked(Blocker::Cinematic);
    if (_loadingScreenService.IsLoadingScreenActive() || (blocked && !_whitelistedPopups.contains(request.ScreenType)))
        return false;
    return request.MultiScreenStrategy != MultiScreenStrategy::PutToQueue || !IsShowingScreens();
}

bool UIService::HasScreensInQueue() const
{
    return std::ranges::any_of(_screensInQueue, IsWanted);
}

bool UIService::HasQueuedScreen(UIScreenType screenType) const
{
    return std::ranges::any_of(_screensInQueue, [&](const ScreenRequest& request) {
        return request.ScreenType == screenType && IsWanted(request);
    });
}

UiPopup* UIService::GetScreen(UIScreenType screenType) const
{
    for (const auto& [request, view] : _openedScreens)
        if (request.ScreenType == screenType)
            return view.Get();
    return nullptr;
}

UiPopup* UIService::GetScreen(const std::type_info& viewClass) const
{
    for (const OpenedScreen& screen : _openedScreens)
        if (UiPopup* view = screen.View.Get(); view && typeid(*view) == viewClass)
            return view;
    return nullptr;
}

std::pair<UiPopup*, UIScreenType> UIService::GetTopOpenedScreen() const
{
    if (_openedScreens.empty())
        return {nullptr, UIScreenType::None};
    return {_openedScreens.back().View.Get(), _openedScreens.back().Request.ScreenType};
}

std::vector<Ref<UiPopup>> UIService::HideOpenedPopups()
{
    std::vector<Ref<UiPopup>> shown;
    for (const auto& [request, view] : _openedScreens | std::views::reverse)
        if (view && !view->Closed() && IsShown(view->GetAnimationState()))
            shown.push_back(view);

    for (const Ref<UiPopup>& view : shown)
        if (view)
            view->OnHide();
    return shown;
}

void UIService::ShowPopups(const std::vector<Ref<UiPopup>>& popups)
{
    for (const Ref<UiPopup>& view : popups)
        if (view && !view->Closed() && IsHidden(view->GetAnimationState()))
            view->OnShow();
}

void UIService::ExitLevel()
{
    // Who waits for one of them is cancelled as it goes, and must find the lists in order.
    const std::list<ScreenRequest> queued = std::exchange(_screensInQueue, {});
    for (const OpenedScreen& screen : std::exchange(_openedScreens, {}))
        if (screen.View)
            screen.View->Object().Destroy();
}

SceneObject& UIService::UIRoot() const
{
    return _uiRoots.ScreensRoot();
}

void UIService::CreateScreen(const ScreenRequest& request)
{
    const bool wasShowing = IsShowingScreens();
    std::vector<Ref<UiPopup>> hidden;
    if (request.MultiScreenStrategy == MultiScreenStrategy::ShowNowHideOthers)
        hidden = HideOpenedPopups();

    Ref<SceneObject> screen;
    try {
        const bool isSystem = request.ScreenRootChoice == ScreenRootChoice::SystemRoot;
        screen = Instantiate(*this, request.TemplateLink, isSystem ? _uiRoots.SystemRoot() : UIRoot());
        if (!PointerRouter::IsAnsweringTap())
            screen->AddComponent<TouchFilter>().SwallowTouches(SecondsToNotice);
        OpenView(request, *screen);
    } catch (...) {
        if (screen)
            screen->Destroy();
        DropDestroyedScreens();
        ShowPopups(hidden);
        throw;
    }

    // A view may have closed while it was built. The HUD would then hide, and never come back.
    if (!wasShowing && IsShowingScreens())
        _onStartedShowingScreens.Emit();
}

void UIService::OpenView(const ScreenRequest& request, SceneObject& screen)
{
    UiPopup* view = screen.GetComponentOrNull<UiPopup>();
    if (!view)
        throw std::runtime_error("Failed to create screen " + request.TemplateLink.Name() +
                                 ". Screen must implement UiItemBase");

    _openedScreens.push_back({request, view});
    view->OnClose().Subscribe(*this,
                              [this, view, strategy = request.MultiScreenStrategy] { HandleClosed(*view, strategy); });
    request.OnShown(screen);
}

void UIService::HandleClosed(UiPopup& view, MultiScreenStrategy strategy)
{
    Completion<> closed;
    const auto screen =
        std::ranges::find_if(_openedScreens, [&](const OpenedScreen& open) { return open.View == &view; });
    if (screen != _openedScreens.end()) {
        closed = screen->Request.Closed;
        _openedScreens.erase(screen);
    }
    view.Object().Destroy();
    if (strategy == MultiScreenStrategy::ShowNowHideOthers)
        ShowUncoveredScreens();
    if (!IsShowingScreens())
        _onStoppedShowingScreens.Emit();
    closed.Complete();
}

void UIService::DropDestroyedScreens()
{
    std::erase_if(_openedScreens, [](const OpenedScreen& screen) { return !screen.View; });
}

void UIService::ShowUncoveredScreens()
{
    std::vector<Ref<UiPopup>> uncovered;
    for (const auto& [request, view] : _openedScreens | std::views::reverse) {
        uncovered.push_back(view);
        if (request.MultiScreenStrategy == MultiScreenStrategy::ShowNowHideOthers)
            break;
    }
    ShowPopups(uncovered);
}

} // namespace Game
