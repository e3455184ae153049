/*
 * Runs the update popup against a fake connection and checks which addresses it opens and which
 * answers it reports. The tests click through the screen that `ScreenFixture` provides; the
 * subscription in the constructor gathers the opened addresses in `opened`, and `Choices` reads
 * the reported answers back from the analytics log. The second version of the content decides the
 * kind of popup here: 1.0.0 gives one that can be declined, 99.0.0 a forced one with a button root
 * of its own.
 */
#include "Game/Services/Screens/VersionUpdateService.h"

#include "Engine/Storage/Preferences.h"
#include "Engine/Window/Browser.h"
#include "Game/Data/Sections/VersionUpdateContent.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Game/Services/Screens/ScreenFixture.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoApp.h"
#include "Toolkit/HalvexTools/FakeInternet.h"

namespace Game {
namespace {

using testing::ElementsAre;

class VersionUpdateServiceTest : public ScreenFixture {
public:
    VersionUpdateServiceTest()
    {
        Browser::OnOpened().Subscribe(owner, [this](const std::string& address) { opened.push_back(address); });
    }

    std::vector<std::string> Choices() const
    {
        std::vector<std::string> choices;
        for (const auto& event : sdk.Analytics().Read("force_update"))
            choices.push_back(event.extra1);
        return choices;
    }

    // The order of these members matters: `context` is built from `prefs`, and `service` from
    // `context` and `internet`, so each has to be declared before its user.
    Preferences& preferences = Start<Preferences>();
    CustomPrefs& prefs = Start<CustomPrefs>();
    FakeInternet internet;
    AnalyticsContextService& context = owner.AddDisposable(Make<AnalyticsContextService>(prefs));
    VersionUpdateService& service = owner.AddDisposable(Make<VersionUpdateService>(roots, context, internet));
    std::vector<std::string> opened;
};

TEST_F(VersionUpdateServiceTest, ASoftUpdateWaitsUntilItIsDeclined)
{
    const Task<> check = service.CheckVersionAsync({"99.0.0", "1.0.0", "https://example.com/game"}, {});
    RunSeconds(0.5);
    Click("ChoiceButtonsRoot/UpdateButton");
    // A second click right after the first must neither open the page again nor report a second
    // "update".
    Click("ChoiceButtonsRoot/UpdateButton");
    RunSeconds(1);
    EXPECT_THAT(opened, ElementsAre("https://example.com/game"));
    EXPECT_FALSE(check.IsDone());

    // Going to the page leaves the check waiting; declining is what ends it and takes the popup
    // off the screen.
    Click("NoButton");
    Finish(check, 1);
    EXPECT_TRUE(roots.SystemRoot().Children().empty());
    EXPECT_THAT(Choices(), ElementsAre(R"({"type":"soft","choice":"update"})", R"({"type":"soft","choice":"later"})"));
}

TEST_F(VersionUpdateServiceTest, WithoutAPageNoButtonLeadsThere)
{
    const Task<> check = service.CheckVersionAsync({"99.0.0", "1.0.0", ""}, {});
    RunSeconds(0.5);
    EXPECT_FALSE(roots.SystemRoot().FindDescendantOrNull("ChoiceButtonsRoot")->Find("UpdateButton").IsActive());
    Click("NoButton");
    Finish(check, 1);

    // A forced popup still appears without a page, but with a text of its own.
    const Task<> forced = service.CheckVersionAsync({"99.0.0", "99.0.0", ""}, {});
    RunSeconds(0.5);
    EXPECT_EQ(TextOf("Description"), Lumeno::getLocalizedString("ui_new_update_no_page_descr"));
}

TEST_F(VersionUpdateServiceTest, OfflineNobodyIsAskedAndOnlyWebAddressesAreOpened)
{
    const VersionUpdateContent forced{"99.0.0", "99.0.0", "file:///etc/passwd"};
    internet.online = false;
    // It is done before any frame has run, so no popup was waited for.
    EXPECT_TRUE(service.CheckVersionAsync(forced, {}).IsDone());

    internet.online = true;
    const Task<> check = service.CheckVersionAsync(forced, {});
    RunSeconds(0.5);
    Click("NoChoiceButtonRoot/UpdateButton");
    RunSeconds(1);
    // The click reaches the browser, which refuses the `file:` address with one logged line.
    EXPECT_EQ(log.Take("only http and https"), 1);
    EXPECT_TRUE(opened.empty());
}

} // namespace
} // namespace Game
