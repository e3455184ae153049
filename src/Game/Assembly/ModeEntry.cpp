#include "Game/Assembly/ModeEntry.h"

#include "Engine/Container/Container.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Waits.h"
#include "Game/Assembly/ResourcesService.h"
#include "Game/Base/BlockerService.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/Base/ILevelStarter.h"
#include "Game/Base/ILevelStateFixer.h"
#include "Game/Base/ProgressReporter.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Cloud/LoadingScreenBundlesLoader.h"
#include "Game/Services/Pools/PoolService.h"
#include "Game/Services/Screens/LoadingScreenService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Player/PlayerService.h"

#include <algorithm>

namespace Game {
namespace {

// Lets the bar move after the long frame in which the level is built.
constexpr double BreathSeconds = 0.05;

template <class Contract, class Order = std::less<>>
std::vector<Contract*> ByPriority(std::vector<Contract*> members, Order order = {})
{
    std::ranges::stable_sort(members, order, &Contract::Priority);
    return members;
}

} // namespace

ModeEntry::ModeEntry(Container& scope) : _scope(scope)
{
    scope.EndFirst(*this);

    // A mode may end without being left: with the program, or with a start that failed. These two outlast it, and must
    // keep nothing that leads into it.
    AddCleanUp([&ui = scope.Resolve<UIService>(), &blockers = scope.Resolve<BlockerService>()] {
        blockers.ClearAllBlocks();
        ui.ExitLevel();
    });
}

Task<> ModeEntry::EnterAsync(bool fromApplicationStart, std::shared_ptr<ProgressGroupReporter> progress,
                             CancellationToken token)
{
    _loadFromApplicationStart = fromApplicationStart;
    StartEnter();
    const auto& level = _scope.Resolve<LevelConfig>();
    Log::Info("Loading {}", level.Id);
    co_await NextFrame();

    const auto download = progress->GetProgressReporter(20, "Download");
    const auto resources = progress->GetGroupReporter(50);
    const auto pools = progress->GetProgressReporter(2, "Pool");
    const auto buildings = progress->GetProgressReporter(1, "Buildings");

    for (ILevelStateFixer* fixer : ByPriority(_scope.ResolveAll<ILevelStateFixer>()))
        fixer->FixState();

    const std::vector<std::string> labels = _scope.Resolve<LevelGroupContent>().CollectLabels(level);
    download->ReportStart();
    co_await _scope.Resolve<LoadingScreenBundlesLoader>().DownloadRequiredBundlesAsync(labels, download, token);
    download->ReportDone();
    co_await _scope.Resolve<ResourcesService>().LoadAssetsAsync(labels, resources, token);
    _scope.Resolve<IAudioService>().PlayMusic(MusicKey());

    pools->ReportStart();
    co_await _scope.Resolve<PoolService>().LoadServiceAsync(pools, token);
    pools->ReportDone();
    co_await NextFrame();

    buildings->ReportStart();
    _scope.Resolve<PlayerService>().BuildLevelManually();
    BuildLevel();
    for (ILevelBuilder* builder : ByPriority(_scope.ResolveAll<ILevelBuilder>()))
        builder->BuildLevel();
    buildings->ReportDone();
    co_await Seconds(BreathSeconds);

    _scope.Resolve<LoadingScreenService>().HideLoadingScreen();
    StartStarters();
    _scope.Resolve<PurchaseFlowService>().NotifyLevelStarted();
}

Task<> ModeEntry::ExitAsync()
{
    const auto step = [](auto code) { Guarded("Leaving the mode", code); };
    step([this] { _scope.Resolve<PurchaseFlowService>().NotifyLevelExit(); });
    ExitStarters();
    // No popup may outlive the services behind it.
    step([this] { _scope.Resolve<UIService>().ExitLevel(); });
    step([this] { _scope.Resolve<InGameButtonsHudUIService>().DisposeScreen(); });
    step([this] { _scope.Resolve<IAudioService>().StopAllSounds(); });
    _scope.Resolve<BlockerService>().ClearAllBlocks();
    _disposables->Dispose();
    step([this] { FinishExit(); });
    co_return;
}

void ModeEntry::StartStarters()
{
    for (ILevelStarter* starter : ByPriority(_scope.ResolveAll<ILevelStarter>())) {
        _started.push_back(starter);
        starter->StartLevel();
    }
}

void ModeEntry::ExitStarters()
{
    for (ILevelStarter* starter : ByPriority(std::exchange(_started, {}), std::greater()))
        Guarded("Leaving the level", [starter] { starter->ExitLevel(); });
}

} // namespace Game
