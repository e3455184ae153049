/*
 * Drives the countdown popup through the SDK's public call, with frames run by hand. The fixture
 * supplies the remote delay from a file and records each event as name, number and two texts,
 * while closed counts the callbacks. One test follows a countdown across a pause to the ad, the
 * other covers a countdown without time and a forced end.
 */
#include "Lumeno/Promotion/LumenoInterstitialCirclePopup.h"

#include "Engine/Canvas/CanvasFixture.h"
#include "Engine/Core/Files.h"
#include "Engine/Storage/DataFolder.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoApp.h"

#include <fmt/core.h>

namespace Lumeno {
namespace {

using namespace Engine;
using testing::ElementsAre;

struct LumenoInterstitialCirclePopupTest : CanvasFixture {
    void StartSdk(int remoteDelay)
    {
        // Has to be written before the SDK starts, which is when the delay is picked up.
        WriteFile(
            Folder() / "remote-config.json",
            fmt::format(R"({{"ads_groups": [], "ads_settings": {{"lm_interstitial_popup_delay": {}}}}})", remoteDelay));
        Start<DataFolder>(Folder());
        auto& sdk = Start<LumenoApp>();
        RunUntil(isInitialized);
        // Subscribed after initialization, so the events of the start itself are not in the list.
        sdk.Analytics().OnEvent.Subscribe(owner, [this](const AnalyticsEvent& event) {
            events.push_back(fmt::format("{} {} {}|{}", event.name, event.param1, event.extra1, event.extra2));
        });
    }

    bool Ask(Text place, int countdown)
    {
        return showInterstitialWithPopup(
            owner, place, [this] { ++closed; }, countdown);
    }

    static SceneObject& Popup() { return LumenoInterstitialCirclePopup::GetInstance().Object(); }

    std::vector<std::string> events;
    int closed = 0;
};

TEST_F(LumenoInterstitialCirclePopupTest, CountsDownTheRemoteDelayOutsidePausesAndThenShowsTheAd)
{
    StartSdk(3);
    EXPECT_TRUE(Ask("first", 0));
    RunSeconds(1.5);
    // Refused because the first still runs. Its event names both places, and its callback never
    // adds to closed.
    EXPECT_FALSE(Ask("second", 5));

    loop.SetPaused(true);
    // Neither this minute nor the first frame after the pause may count. About 1.5 of 3 seconds
    // remain, hence the text "2" and the half-full bar.
    loop.RunFrame(60);
    loop.SetPaused(false);
    loop.RunFrame(0.3);
    EXPECT_EQ(Popup().GetComponentInChildren<Engine::Text>().GetText(), "2");
    EXPECT_NEAR(Popup().FindDescendantOrNull("ProgressBar")->GetComponent<Image>().FillAmount(), 0.5f, 0.02f);

    RunSeconds(1.6);
    EXPECT_FALSE(Popup().IsActive());
    // The countdown is over but the ad is still up, and the callback waits for the ad to close.
    EXPECT_EQ(closed, 0);
    RunSeconds(1.1);
    EXPECT_EQ(closed, 1);
    EXPECT_THAT(events, ElementsAre("lm_interstitial_popup_show 0 first|", "lm_interstitial_popup_skip 0 second|first",
                                    "lm_interstitial_popup_hide 0 first|", "interstitial_shown 0 first|"));
}

TEST_F(LumenoInterstitialCirclePopupTest, WithoutAnyTimeItEndsAtOnceAndAForcedEndShowsNoAd)
{
    StartSdk(0);
    // With no countdown and a remote delay of 0 the popup ends within the call and goes on to the
    // ad.
    Ask("now", -1);
    EXPECT_FALSE(Popup().IsActive());
    RunSeconds(1.1);
    EXPECT_EQ(closed, 1);

    events.clear();
    Ask("later", 4);
    LumenoInterstitialCirclePopup::GetInstance().HidePopUp("cut_short", true, "gems");
    // Longer than the 4 seconds asked for, to show that the ended countdown doesn't fire later.
    // The forced end has already called back without an interstitial_shown event.
    RunSeconds(5);
    EXPECT_EQ(closed, 2);
    EXPECT_THAT(events,
                ElementsAre("lm_interstitial_popup_show 4 later|", "cut_short 0 later|rewarded_placement: gems"));
}

} // namespace
} // namespace Lumeno
