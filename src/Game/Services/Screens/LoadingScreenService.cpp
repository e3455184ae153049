/*
 * Builds the loading screen, feeds its bar and takes it down again. `CreateScreen` puts an owner
 * for the view into `_screen`, and while the view lives, each update passes it the progress of
 * `_progressGroups`. `HideLoadingScreen` ends that owner and the view with it. On the first
 * loading the texts come later, through `UpdateScreenContentAsync`; a consecutive one loads them
 * at once.
 */
#include "Game/Services/Screens/LoadingScreenService.h"

#include "Engine/Core/FramePace.h"
#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/SystemResourcesContent.h"
#include "Game/Services/Screens/LoadingScreenView.h"
#include "Game/Services/Screens/UIRoots.h"

namespace Game {
namespace {

// A load that takes longer waits for the network or for the player, and more frames would only heat the machine.
constexpr double HurrySeconds = 2;

} // namespace

LoadingScreenService::LoadingScreenService(const SystemResourcesContent& systemResources, const UIRoots& uiRoots)
    : _systemResources(systemResources), _uiRoots(uiRoots)
{
}

std::pair<LoadingScreenService::Group, LoadingScreenService::Group> LoadingScreenService::CreateScreenOnFirstLoading()
{
    CreateScreen();
    return {GetProgressGroupReporter(50), GetProgressGroupReporter(50)};
}

Task<> LoadingScreenService::UpdateScreenContentAsync(CancellationToken)
{
    // The screen may be hidden during the wait, so `_view` is checked only afterwards.
    co_await NextFrame();
    if (_view)
        LoadScreenContent();
}

LoadingScreenService::Group LoadingScreenService::CreateScreenOnConsecutiveLoading()
{
    CreateScreen();
    LoadScreenContent();
    return GetProgressGroupReporter(1);
}

LoadingScreenService::Group LoadingScreenService::GetProgressGroupReporter(int weight)
{
    // Shared with the caller, who may go on reporting after the list is cleared; that no longer
    // moves the bar.
    return _progressGroups.emplace_back(std::make_shared<ProgressGroupReporter>(static_cast<float>(weight)));
}

void LoadingScreenService::SetDownloadProgress(std::string_view text)
{
    if (_view)
        _view->SetDownloadProgress(text);
}

void LoadingScreenService::HideDownloadProgress()
{
    if (_view)
        _view->HideDownloadProgress();
}

void LoadingScreenService::HideLoadingScreen()
{
    // The listeners are told last, so that one that asks `IsLoadingScreenActive` gets false
    // already.
    _screen.Reset();
    _progressGroups.clear();
    _statusChanged.Emit();
}

void LoadingScreenService::CreateScreen()
{
    _progressGroups.clear();
    _screen = Make<BaseDisposable>();
    // Has to follow the assignment above: if that ends a former screen, its clean-up sets this
    // value to 0.
    FramePace::Current().hurriesUntil = Clock::RealTime() + HurrySeconds;
    _screen->AddCleanUp([] { FramePace::Current().hurriesUntil = 0; });
    _view = Instantiate<LoadingScreenView>(*_screen, _systemResources.LoadingScreenTemplate, _uiRoots.SystemRoot());
    FrameLoop::At(FramePoint::Update).Subscribe(*_view, [this] {
        _view->ReportProgress(ReporterUtils::CalculateProgress(_progressGroups));
    });
}

void LoadingScreenService::LoadScreenContent()
{
    _view->LoadText(_systemResources.LoadingTextAssetRef);
    _view->LoadSupportButton(_systemResources.SupportButtonAssetRef);
}

} // namespace Game
