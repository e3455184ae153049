/*
 * Compares the running version with the configured limits and, if it is too old, asks the player
 * to update. CheckVersionAsync awaits ShowScreen, which awaits the closing of the popup, so
 * whoever awaits the check is held up until then. Both choices are tracked on the way.
 */
#include "Game/Services/Screens/VersionUpdateService.h"

#include "Engine/Core/Application.h"
#include "Engine/Window/Browser.h"
#include "Game/Data/Sections/VersionUpdateContent.h"
#include "Game/ResourceMap/System_UI/VersionUpdatePopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/PopupWithoutMode.h"
#include "Game/Services/Screens/VersionUpdatePopup.h"
#include "Lumeno/Lumeno.h"
#include "Toolkit/HalvexTools/IInternetReachableProvider.h"

#include <fmt/core.h>

namespace Game {

VersionUpdateService::VersionUpdateService(const UIRoots& uiRoots, AnalyticsContextService& analyticsContextService,
                                           IInternetReachableProvider& internet)
    : _uiRoots(uiRoots), _analyticsContextService(analyticsContextService), _internet(internet)
{
}

Task<> VersionUpdateService::CheckVersionAsync(VersionUpdateContent content, CancellationToken token)
{
    if (!_internet.IsOnline())
        co_return;

    const UpdateType updateType = ApplicationVersionCheckTool::CheckVersionUpdateRequired(
        Application::Version(), content.SoftUpdateVersion, content.ForceUpdateVersion);
    if (updateType == UpdateType::None)
        co_return;

    const Task<> answered = ShowScreen(updateType, content.GameURL, token);
    co_await answered;
}

Task<> VersionUpdateService::ShowScreen(UpdateType updateType, std::string gameUrl, CancellationToken)
{
    // Lives in the coroutine, so the popup's holder lasts until the wait below has ended.
    const PopupWithoutMode<VersionUpdatePopup> popup(_uiRoots, ResourceMap::System_UI::VersionUpdatePopup);
    std::function<void()> update;
    // Without an address, update stays empty, and BuildView takes that as the sign to switch the
    // update buttons off.
    if (!gameUrl.empty()) {
        update = [this, updateType, gameUrl] {
            TrackChoice(updateType, "update");
            Browser::Open(gameUrl);
        };
    }
    popup->BuildView(updateType, update, [this, updateType] { TrackChoice(updateType, "later"); });
    co_await popup.Closed();
}

void VersionUpdateService::TrackChoice(UpdateType updateType, std::string_view choice) const
{
    // None never gets here, because CheckVersionAsync returns before showing a popup, so anything
    // not forced is soft.
    const std::string_view type = updateType == UpdateType::ForceUpdateVersion ? "force" : "soft";
    // Doubled braces stand for single ones in the format: declining a soft update gives
    // {"type":"soft","choice":"later"}.
    Lumeno::trackEvent("force_update", fmt::format(R"({{"type":"{}","choice":"{}"}})", type, choice),
                       _analyticsContextService.Json());
}

} // namespace Game
