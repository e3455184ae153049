#include "Game/Assembly/SaveTroubleService.h"

#include "Engine/Core/ReplaceAll.h"
#include "Engine/Core/Waits.h"
#include "Engine/Records/Dates.h"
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
std::string AgeOf(UtcTime made)
{
    const int total = static_cast<int>(floor<minutes>(Clock::UtcNow() - made).count());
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
    const Preferences& saves = Preferences::Current();
    if (const auto made = ParseIsoTime(saves.GetString(Preferences::RestoredCopyKey)))
        Tell(Preferences::RestoredCopyKey, "ui_copy_restored_title", "ui_copy_restored_descr", AgeOf(made->utc));

    constexpr std::tuple<std::string_view, const char*, const char*> AboutFiles[] = {
        {Preferences::DamagedFileKey, "ui_save_damaged_title", "ui_save_damaged_descr"},
        {Preferences::LostFileKey, "ui_save_lost_title", "ui_save_lost_descr"},
        {Preferences::ReplacedFileKey, "ui_save_replaced_title", "ui_save_replaced_descr"},
    };
    for (const auto& [key, titleKey, descriptionKey] : AboutFiles) {
        std::string file = saves.GetString(key);
        ReplaceAll(file, "/", "/\u200B"); // a long path breaks behind a folder
        if (!file.empty())
            Tell(key, titleKey, descriptionKey, file);
    }
}

void SaveTroubleService::Tell(std::string_view key, std::string_view titleKey, std::string_view descriptionKey,
                              const std::string& parameter)
{
    const std::string description =
        FormatTextWith(Lumeno::getLocalizedString(descriptionKey), LocalizedText::Parameters{parameter});
    const PopupRequest request{UIScreenType::WarningSingleTextPopup, ResourceMap::System_UI::WarningSingleTextPopup};
    _ui.Show<WarningSingleTextPopup>(*this, request, [=, this](WarningSingleTextPopup& popup) {
        popup.BuildView(titleKey, description, true);
        CountAsToldSoon(key).Forget();
    });
}

// If the program ends while the popup is still coming up, he has not seen it.
Task<> SaveTroubleService::CountAsToldSoon(std::string_view key)
{
    co_await Seconds(0.5);
    Preferences::Current().DeleteKey(key);
}

} // namespace Game
