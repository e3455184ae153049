/*
 * Keeps a sort position for each active prisoner and remembers which one is current. The
 * constructor fills the order and then follows additions and removals; ShowPrisonersPopup passes
 * the order and the current prisoner to the popup, along with the handler of its find button. That
 * handler lets the camera follow the current prisoner, closes the popup, ends the following after
 * a delay and reports the search.
 */
#include "Game/Prison/Prisoners/PrisonersPopupCreatorService.h"

#include "Engine/Core/Timers.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Prison/Prisoners/Popup/PrisonersPopupView.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/ResourceMap/Prison_UI/PrisonersPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

constexpr float FollowSeconds = 2;

// The description below hands the field names to the JSON conversion, so renaming a field renames
// its key in the event.
struct SearchPrisonerAnalyticsExtra {
    int type = 0;
    int satisfy = 0;
    int time = 0;
    int time_total = 0;
    int reward = 0;
};
BOOST_DESCRIBE_STRUCT(SearchPrisonerAnalyticsExtra, (), (type, satisfy, time, time_total, reward))

} // namespace

PrisonersPopupCreatorService::PrisonersPopupCreatorService(UIService& uiService, LevelCameraService& camera,
                                                           const PrisonersProperties& prisoners,
                                                           AnalyticsContextService& analytics,
                                                           const PrisonersContent& content)
    : _uiService(uiService), _camera(camera), _prisoners(prisoners), _analytics(analytics), _content(content)
{
    SortPrisoners();
    prisoners.ActivePrisoners.OnAdd().Subscribe(*this, [this](const auto& prisoner) {
        SortPrisoners();
        // A newcomer becomes current only when nobody is, so he does not displace a choice already
        // made.
        if (!_currentPrisoner.Value())
            _currentPrisoner.Set(prisoner);
    });
    prisoners.ActivePrisoners.OnRemove().Subscribe(*this, [this](const auto& prisoner) {
        // Sorting writes positions only for those still present, so the entry of the one who left
        // is removed by hand. Afterwards the top of the new order becomes current, whoever it was
        // that left, or null if the list is empty.
        _sortedPrisoners.Remove(prisoner->PrisonerID);
        _currentPrisoner.Set(SortPrisoners());
    });
}

std::shared_ptr<const ActivePrisonerData> PrisonersPopupCreatorService::SortPrisoners()
{
    auto sorted = _prisoners.ActivePrisoners.Items();
    // This works on a copy, so ActivePrisoners keeps its own order. Being stable, it also keeps
    // that order within both groups: if only B and D are in prison, A B C D becomes B D A C, with
    // positions 0 to 3.
    std::ranges::stable_partition(sorted, [](const auto& prisoner) { return prisoner->IsInPrison.Value(); });
    int position = 0;
    for (const auto& prisoner : sorted)
        _sortedPrisoners.Set(prisoner->PrisonerID, position++);
    return sorted.empty() ? nullptr : sorted.front();
}

void PrisonersPopupCreatorService::ShowPrisonersPopup()
{
    // Each opening starts again from the first entry of the list, or from nobody when it is empty.
    _currentPrisoner.Set(_prisoners.ActivePrisoners.IsEmpty() ? nullptr : _prisoners.ActivePrisoners[0]);
    const auto build = [this](PrisonersPopupView& popup) {
        _popup = popup;
        popup.BuildView(_sortedPrisoners, _currentPrisoner, [this] { OnFindPrisonerButtonClick(); });
    };
    _uiService.Show<PrisonersPopupView>(*this, {UIScreenType::Prisoners, ResourceMap::Prison_UI::PrisonersPopup},
                                        build);
}

void PrisonersPopupCreatorService::OnFindPrisonerButtonClick()
{
    // Needs a current prisoner, since the pointer is dereferenced here.
    const ActivePrisonerData& prisoner = *_currentPrisoner.Value();
    const auto follow = std::make_shared<FollowCameraCommand>(prisoner.Transform);
    _camera.Follow(follow);
    _popup->Close(/*manually*/ false);
    // The lambda holds its own shared pointer, so the command still exists when it is revoked two
    // seconds later, long after this method has returned.
    After(*this, FollowSeconds, [follow] { follow->Revoke(); });
    TrackSearch(prisoner);
}

void PrisonersPopupCreatorService::TrackSearch(const ActivePrisonerData& prisoner)
{
    const PrisonerSaveData& save = *prisoner.Save;
    // The time is the rest already spent: a total of 300 with 120 left reports 180. The casts cut
    // off fractions.
    const SearchPrisonerAnalyticsExtra extra{
        .type = static_cast<int>(save.PrisonerType),
        .satisfy = static_cast<int>(prisoner.Satisfaction.Value()),
        .time = static_cast<int>(save.TotalRestingTime - prisoner.RestingTimeLeft.Value()),
        .time_total = static_cast<int>(save.TotalRestingTime),
        .reward = _content.GetPrisoner(save).RewardRelease,
    };
    Lumeno::trackEvent("search_prisoner", ToJson(extra), _analytics.Json());
}

} // namespace Game
