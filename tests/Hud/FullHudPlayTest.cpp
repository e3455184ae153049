/*
 * Fills the HUD as far as it goes and checks by geometry that its parts stay on the screen, apart
 * from each other and out of the middle. FillHud brings up the contents; ExpectRoomForAll then
 * gathers the drawn rectangles of each direct child of the HUD through Collect, compares them in
 * two window sizes and returns the names of the children that drew something. The tests compare
 * those names with a full list, so a part that failed to appear cannot pass as one that overlaps
 * nothing.
 */
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Canvas/Graphic.h"
#include "Engine/Canvas/RectMask.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Scene/Template.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Window/Screen.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Sections/QuestOrder.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Prison/AirDrops/AirDropHudNotificationPresenter.h"
#include "Game/Prison/Rooms/Office/SafeNotificationHud.h"
#include "Game/ResourceMap/Shared_UI/AirDropHudNotification.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Quests/TutorialControlledQuest.h"
#include "Game/Story/Steps/QuestSteps.h"
#include "Support/CloudFixture.h"

#include <set>

namespace Game {
namespace {

using testing::UnorderedElementsAre;

/// The HUD of a player at the end of the game who has a server, has seen ads, and has bought nothing.
class FullHudPlayTest : public CloudFixture {
public:
    FullHudPlayTest()
    {
        // The saves have to be edited before the game loads, or it would start without the watched
        // ad.
        EditPreferences([](Preferences& saves) { saves.SetString(PrefsKeys::ADS, R"({"InterstitialsWatched": 1})"); });
        StartAndLoad();
        SkipTutorialThrough(OpenSegments().back());
        RunFrames();
        // Builds the game anew from saves in which the tutorial is already over.
        Restart();
    }

    /// All goods, an offer, two quests, one with the longest kind of price, and a banner.
    void FillHud()
    {
        auto& inventory = Resolve<InventoryService>();
        // ApplyItemChange takes a difference, so each item ends at 888 whatever it had: a balance
        // of 900 gets -12.
        for (const InventoryType type : {InventoryType::Currency, InventoryType::Resource})
            for (const std::string& item : Resolve<InventoryContent>().GetRewardsIdsByType(type))
                inventory.ApplyItemChange(item, 888 - inventory.GetBalance(item), "test");
        Resolve<ExpeditionResourceOfferService>().ForceLaunch();
        // Screens may follow one another, so the loop gives each next one 2 seconds to show up,
        // and ends only when none is showing after such a wait.
        for (RunSeconds(2); Resolve<UIService>().IsShowingScreens(); RunSeconds(2))
            Tap("CloseButton");

        auto& quests = Resolve<QuestService>();
        // The two quests take different places in the quest order, 1 and 0, so that they do not
        // share an id.
        quests.TriggerGoldenQuest(QuestOf<UpgradeRoomQuestConfig>(1));
        quests.TriggerMainQuest(QuestOf<TutorialControlledQuestConfig>(0));
        const Cost price{{"Dollar", 88800}, {"ResSheet", 999}, {"ResCopperWire", 999}, {"CraftEngine", 10}};
        // The logic exists only once the quest is triggered, so the price comes after that.
        // Without a main quest, or with logic of another type, this line throws and the test
        // fails.
        dynamic_cast<TutorialControlledQuest&>(*quests.MainQuest().value().Logic)
            .SetQuestCustomData(std::make_shared<QuestCostData>(price));
        Tap("ExpandButton");
        RunSeconds(2);

        Resolve<Container>().AddDisposable(Make<SafeNotificationHudUIEntity>()).OnProgressUpdated(1, 8000, 0);
        RunSeconds(1);
    }

    /// In the usual window and in a wide one. Returns the places of the HUD that show something.
    std::set<std::string> ExpectRoomForAll()
    {
        TakePicture("full");
        // The window size is not part of the game under test, so it is put back on the way out for
        // the tests that follow.
        const ScopeExit restore([] { Screen::SetSize(Screen::DefaultWidth, Screen::DefaultHeight); });
        std::set<std::string> places;
        for (const auto& [width, height] : {std::pair(Screen::DefaultWidth, Screen::DefaultHeight), {1280, 720}}) {
            SCOPED_TRACE(fmt::format("{} x {}", width, height));
            Screen::SetSize(width, height);
            // The layout needs to follow the new size before rectangles are read.
            RunFrames(2);
            const Rect screen{{0, 0}, Screen::Size()};
            // From 20 to 80 percent of the width and from 10 to 66 percent of the height: in the
            // wide window, 256 to 1024 across and 72 to 475 up.
            const Rect middle{screen.At({0.2f, 0.1f}), screen.At({0.8f, 0.66f})};

            std::vector<Patch> patches;
            const SceneObject& hud = *FindObjectOrNull("InGameButtonsHud");
            for (const SceneObject* place : hud.Children()) {
                const bool liesBehindAll = place->Name() == "Shade";
                // The clip reaches 100 beyond the screen on each side. What sticks out by less is
                // kept and reported, while what is parked further away is dropped. The shade is
                // left out because it is meant to lie under the others.
                if (!liesBehindAll)
                    Collect(*place, place->Name(), screen.Inset(Vector4(-100)), patches);
            }

            std::set<std::string> faults;
            for (const Patch& patch : patches) {
                places.insert(patch.Place);
                // Cutting by the screen changes a rectangle only if part of it lies outside.
                if (patch.Area.Intersection(screen) != patch.Area)
                    faults.insert(patch.Place + " leaves the screen");
                if (!patch.Area.Intersection(middle).IsEmpty())
                    faults.insert(patch.Place + " reaches into the middle");
                // Comparing the names takes each pair of places once and skips patches of the same
                // place, where an icon may well lie on its button.
                for (const Patch& other : patches)
                    if (patch.Place < other.Place && !patch.Area.Intersection(other.Area).IsEmpty())
                        faults.insert(patch.Place + " overlaps " + other.Place);
            }
            // Asks the canvas itself, and so also finds a button covered by something in its own
            // place, which the comparison of patches passes over.
            for (const Button* button : hud.GetComponentsInChildren<Button>())
                if (button->CanBeClicked() && !CanvasSystem::Current().CanBeTouched(button->Object()))
                    faults.insert(button->Object().Path() + " is covered");
            EXPECT_THAT(faults, testing::IsEmpty());
        }
        // Joined over both sizes: a place that shows in just one of them is listed too.
        return places;
    }

private:
    struct Patch {
        std::string Place;
        Rect Area;
    };

    // Carries an id set from outside, so that a quest made up here can pass for one from the quest
    // order.
    struct NumberedQuestStep final : QuestStepConfig {
        std::string GetQuestId() const override { return Id; }
        std::string Id;
    };

    template <class Config>
    NumberedQuestStep QuestOf(size_t number) const
    {
        const auto config = std::make_shared<Config>();
        config->TitleText = "quest_get_manometr";
        config->IconLink = AssetLink<Sprite>("sprites/icons/Cell.png");
        // Of the two configs used here, only this one has a target to fill in.
        if constexpr (std::same_as<Config, UpgradeRoomQuestConfig>) {
            config->Target = {"Prison_1", TargetType::Cell, "1_1_Cell_1"};
            config->TargetLevel = 99;
        }
        NumberedQuestStep step;
        step.Quest = config;
        // The number has to lie within the quest order; at() throws otherwise.
        step.Id = GetQuestOrder(Resolve<TutorialContent>()).at(number);
        return step;
    }

    /// What is drawn at an object and below it, as far as masks let it through.
    static void Collect(const SceneObject& object, const std::string& place, Rect clip, std::vector<Patch>& patches)
    {
        // An inactive object hides what is below it as well, so the whole branch is left out.
        if (!object.IsActive())
            return;
        // The mask cuts the object's own graphic too, not just its children. The clip is a copy,
        // so siblings are not narrowed by it.
        if (object.GetComponentOrNull<RectMask>())
            clip = clip.Intersection(object.GetComponent<RectTransform>().ScreenRect());
        // A graphic with zero alpha adds no patch, but its children are still visited.
        if (const Graphic* graphic = object.GetComponentOrNull<Graphic>(); graphic && graphic->Alpha() > 0) {
            const Rect area = clip.Intersection(object.GetComponent<RectTransform>().ScreenRect());
            if (!area.IsEmpty())
                patches.push_back({place, area});
        }
        for (const SceneObject* child : object.Children())
            Collect(*child, place, clip, patches);
    }
};

TEST_F(FullHudPlayTest, InThePrisonNothingOverlapsAndTheMiddleIsFree)
{
    FillHud();
    EXPECT_THAT(ExpectRoomForAll(),
                UnorderedElementsAre("LevelProgressBar", "CurrencyCounter", "SettingsButton", "Quests",
                                     "TopNotification", "ShopButton", "OfferButton", "MailButton", "WorkshopButton",
                                     "FlamethrowerButton", "HammerButton", "PrisonersButton", "NeedsRoomCounter",
                                     "ExpeditionResourceOffer", "MapButton", "HammerBoosterButton"));
}

TEST_F(FullHudPlayTest, ASecondBannerStandsBelowTheFirst)
{
    FillHud();
    // FillHud has already put one banner here, so the new one becomes the child with index 1.
    SceneObject& place = Resolve<InGameButtonsHudUIService>().GetRootByType(HudRootType::TopNotification);
    Instantiate<AirDropHudNotificationView>(Resolve<Container>(), ResourceMap::Shared_UI::AirDropHudNotification, place)
        ->Initialize([] {});
    RunSeconds(0.5);
    TakePicture("banners");

    const auto areaOf = [&](size_t index) {
        return place.Children().at(index)->GetComponent<RectTransform>().ScreenRect();
    };
    // Up is the larger y: the lower edge of the first banner has to be above the upper edge of the
    // second.
    EXPECT_GT(areaOf(0).min.y, areaOf(1).max.y);
}

TEST_F(FullHudPlayTest, OnAnExpeditionNothingOverlapsAndTheMiddleIsFree)
{
    // The mode changes before the HUD is filled, so that the goods, quests and banner go into the
    // expedition's HUD.
    Resolve<GameModeService>().SwitchToExpedition("");
    RunUntilGameplay();
    FillHud();
    // Compared with the prison, PrisonersButton, NeedsRoomCounter and MapButton are gone and
    // FlamethrowerBoosterButton is added.
    EXPECT_THAT(ExpectRoomForAll(),
                UnorderedElementsAre("LevelProgressBar", "CurrencyCounter", "SettingsButton", "Quests",
                                     "TopNotification", "ShopButton", "OfferButton", "MailButton", "WorkshopButton",
                                     "FlamethrowerButton", "HammerButton", "ExpeditionResourceOffer",
                                     "FlamethrowerBoosterButton", "HammerBoosterButton"));
}

} // namespace
} // namespace Game
