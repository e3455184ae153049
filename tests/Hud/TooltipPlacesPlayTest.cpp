/*
 * Walks the warden to spots beside workers and a car, and measures on the screen whether the open
 * tooltips leave him, each other and his tool buttons in view. Bubbles collects the rectangles,
 * and ExpectRoomAt does the walk, the picture and all comparisons, so a test only prepares the
 * prison and names a start and an end.
 */
#include "Engine/Canvas/RectTransform.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Screens/StaysSeen.h"
#include "Game/Services/Screens/TooltipPlace.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/Player/Sight.h"
#include "Support/WorkersFixture.h"

namespace Game {
namespace {

/// Places at which tooltips have little room beside the warden and each other.
class TooltipPlacesPlayTest : public WorkersFixture {
public:
    /// What is open, by the tooltip's name.
    std::map<std::string, Rect> Bubbles() const
    {
        // A place scaled to zero is in the scene but not open, so it is passed over. The key is
        // the name two levels above the place, so tooltips of one name would share an entry.
        std::map<std::string, Rect> bubbles;
        for (const TooltipPlace* place : Sight::All<TooltipPlace>())
            if (place->Object().Scale().x > 0)
                bubbles[place->Object().Parent()->Parent()->Name()] =
                    place->Object().Find("Bubble").GetComponent<RectTransform>().ScreenRect();
        return bubbles;
    }

    /// He comes by foot, for the camera has to be there when they open.
    void ExpectRoomAt(const std::string& place, Vector3 from, Vector3 spot)
    {
        SCOPED_TRACE(place);
        PutWardenAt(from);
        RunSeconds(1);
        WalkTo(spot);
        RunSeconds(1);
        TakePicture(place);

        const std::map<std::string, Rect> bubbles = Bubbles();
        // With nothing open the loops below would have nothing to compare and would pass.
        EXPECT_FALSE(bubbles.empty());
        const Rect warden = StaysSeen::WalkerOrNull()->ScreenRect();
        for (const auto& [name, bubble] : bubbles) {
            EXPECT_LT(warden.ShareCovered(bubble), 0.1f) << name << " covers him";
            EXPECT_LT(glm::distance(bubble.Center(), warden.Center()), 250) << name << " is far away";
            // Each pair is met both ways, because the share is taken of the covered one's own
            // area: a small bubble may be half hidden by a large one that itself loses little.
            for (const auto& [otherName, other] : bubbles) {
                if (name != otherName) {
                    EXPECT_LT(bubble.ShareCovered(other), 0.05f) << otherName << " covers " << name;
                }
            }
        }

        for (const char* badge : {"HammerButtonHud", "FlamethrowerButtonHud"}) {
            // Tools he does not have yet are skipped, so a test that is about them has to make
            // sure first that they are there.
            const SceneObject* tool = FindObjectOrNull(badge);
            for (const auto& [name, bubble] : bubbles)
                if (tool) {
                    EXPECT_LT(tool->GetComponent<RectTransform>().ScreenRect().ShareCovered(bubble), 0.05f)
                        << name << " lies under " << badge;
                }
        }

        // Bubbles have to stand still once open. Those that opened or closed during these two
        // seconds have no counterpart and are not compared.
        RunSeconds(2);
        for (const auto& [name, bubble] : Bubbles()) {
            if (bubbles.contains(name)) {
                EXPECT_LT(glm::distance(bubble.Center(), bubbles.at(name).Center()), 1) << name << " moves";
            }
        }
    }
};

TEST_F(TooltipPlacesPlayTest, NorthOfAWorkerForHireTheWardenIsSeenAndTheBubblesStandApart)
{
    const std::vector<std::string> workers{"SawmillWorker", "WaterWorker", "PumpjackPaidWorker"};
    Open(workers);
    for (const std::string& id : workers) {
        const Vector3 worker = Worker(id).SpawnPosition();
        ExpectRoomAt(id, worker + Vector3(1.5f, 0, -7), worker + Axis::Forward * 1.3f);
    }
}

TEST_F(TooltipPlacesPlayTest, BeforeACarTheWardenAndHisToolsAreSeenAndSoIsItsWholeCard)
{
    constexpr const char* Truck = "CaravanCar_Truck";
    Open();
    // Stage 0 is set first and the game restarted, so that the level is built without the truck.
    // Only then is its first stage put on offer.
    Resolve<UpgradesService>().SetStageIndex(Truck, 0);
    Restart();
    Resolve<UpgradesService>().UnlockStageByTutorial({Truck, 0});
    ExpectRoomAt("caravan", {-12, 0, -11}, {-12, 0, -7.3f});

    Resolve<HammerService>().UpgradeHammerToLevel(11);
    Resolve<FeaturesService>().EnableFeature(FeatureType::Flamethrower);
    ASSERT_TRUE(FindObjectOrNull("HammerButtonHud") && FindObjectOrNull("FlamethrowerButtonHud"));
    SetBalance("CraftLightbulb", 1);
    ExpectRoomAt("price", {-12, 0, -11}, {-11.3f, 0, -7});
}

} // namespace
} // namespace Game
