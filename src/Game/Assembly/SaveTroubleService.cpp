#include "Game/Assembly/SaveTroubleService.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Engine/Storage/Preferences.h"
#include "Game/ResourceMap/System_UI/SavingLine.h"
#include "Game/ResourceMap/System_UI/WarningSingleTextPopup.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

using namespace std::chrono;

// Somebody may be looking at the file with another program.
constexpr double PatienceSeconds = 3;
constexpr double RelieveSeconds = 3;

/// In its largest unit.
std::string AgeOf(minutes made)
{
    const int total = static_cast<int>((floor<minutes>(Clock::UtcNow()).time_since_epoch() - made).count());
    const auto in = [](int number, std::string_view unitKey) {
        return fmt::format("{} {}", number, Lumeno::getLocalizedString(unitKey));
    };
    if (total >= 48 * 60)
        return in(total / (24 * 60), "timer_d");
    return total >= 120 ? in(total / 60, "timer_h") : LocalizeHelper::SecondsToString(std::max(total, 1) * 60);
}

} // namespace

Task<> SaveTroubleService::WatchSavingAsync()
{
    const auto isFailing = [&saves = Preferences::Current()] { return saves.IsFailing(); };
    while (true) {
        co_await Until(isFailing);
        const double since = Clock::RealTime();
        co_await Until([&] { return !isFailing() || Clock::RealTime() > since + PatienceSeconds; });
        if (!isFailing())
            continue;

        const auto showing = Make<BaseDisposable>();
        const auto line = Instantiate(*showing, ResourceMap::System_UI::SavingLine, _roots.SystemRoot());
        auto& text = line->GetComponentInChildren<LocalizedText>();
        text.SetValue("ui_saving_fails");
        co_await Until([&] { return !isFailing(); });
        text.SetValue("ui_saving_works");
        co_await RealSeconds(RelieveSeconds);
    }
}

void SaveTroubleService::StartLevel()
{
    if (!Preferences::Current().HasKey(Preferences::RestoredCopyKey))
        return;
    const PopupRequest request{UIScreenType::WarningSingleTextPopup, ResourceMap::System_UI::WarningSingleTextPopup};
    _ui.Show<WarningSingleTextPopup>(*this, request, [this](WarningSingleTextPopup& popup) {
        const minutes made(Preferences::Current().GetInt(Preferences::RestoredCopyKey));
        popup.BuildView("ui_copy_restored_title",
                        FormatTextWith(Lumeno::getLocalizedString("ui_copy_restored_descr"),
                                       LocalizedText::Parameters{AgeOf(made)}),
                        true);
        CountAsToldSoon().Forget();
    });
}

// If the program ends while the popup is still coming up, he has not seen it.
Task<> SaveTroubleService::CountAsToldSoon()
{
    co_await Seconds(0.5);
    Preferences::Current().DeleteKey(Preferences::RestoredCopyKey);
}

} // namespace Game
