#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/HalvexTools/ApplicationVersionCheckTool.h"

namespace HalvexTools {
class IInternetReachableProvider;
}

namespace Game {

class AnalyticsContextService;
class UIRoots;
struct VersionUpdateContent;

/// Holds the start-up while the program is older than the configuration allows. Its popup stands outside `UIService`,
/// so that nothing can hide it.
class VersionUpdateService final : public BaseDisposable {
public:
    VersionUpdateService(const UIRoots& uiRoots, AnalyticsContextService& analyticsContextService,
                         IInternetReachableProvider& internet);

    /// Done at once when offline or up to date, else when the player has declined. Never, if the update is forced.
    Task<> CheckVersionAsync(VersionUpdateContent content, CancellationToken token);

private:
    using UpdateType = ApplicationVersionCheckTool::UpdateType;

    Task<> ShowScreen(UpdateType updateType, std::string gameUrl, CancellationToken token);
    void TrackChoice(UpdateType updateType, std::string_view choice) const;

    const UIRoots& _uiRoots;
    AnalyticsContextService& _analyticsContextService;
    IInternetReachableProvider& _internet;
};

} // namespace Game
