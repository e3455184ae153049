#include "Debug/DebugFixture.h"

#include "Game/Services/Screens/UIService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {
namespace {

class OffersPanelPlayTest : public DebugFixture {
protected:
    std::vector<SceneObject*> Buttons() const { return FindObjectOrNull("OffersDebugScreen/List/Content")->Children(); }
};

TEST_F(OffersPanelPlayTest, InAPlayersProgramEachButtonOpensItsPopup)
{
    extras = {};
    SetRemoteConfig(R"({"game_settings": {"OffersDebugOn": true}})");
    StartAndLoad();
    auto& ui = Resolve<UIService>();
    WalkTo(Warden().Object().Position() + Axis::Right);
    StandStill();
    TakePicture("panel");

    ASSERT_THAT(TextsOf("OffersDebugScreen"), testing::Contains("ExpeditionResourceOffers"));
    for (SceneObject* button : Buttons()) {
        SCOPED_TRACE(button->SiblingIndex());
        while (UiPopup* popup = ui.GetTopOpenedScreen().first)
            popup->InstantClose();

        TapInList(*button);

        EXPECT_TRUE(ui.IsShowingScreens());
    }
}

TEST_F(OffersPanelPlayTest, TheConsoleAddsTheOffersThatAreSwitchedOff)
{
    SetRemoteConfig(R"({"game_settings": {"OffersDebugOn": true, "OffersAvailability": "{\"no_ads\": true}"}})");
    StartAndLoad();
    EXPECT_EQ(Buttons().size(), 1u);

    TapOption("ShowAllOffers");

    EXPECT_GT(Buttons().size(), 5u);
    EXPECT_THAT(TextsOf("OffersDebugScreen"), testing::Not(testing::Contains("ExpeditionResourceOffers")));
}

} // namespace
} // namespace Game
