#include "Engine/Canvas/Text.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/BoosterPlaceConfig.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/World/Destruction/FlammableDropService.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Gear/ToolsView.h"
#include "Tools/RubbleFixture.h"

namespace Game {
namespace {

struct FlamePlayTest : RubbleFixture {
    void StartExpedition(const std::vector<std::string>& steps = {Step("WaitTime")})
    {
        StartWith(steps);
        Resolve<FeaturesService>().EnableFeature(FeatureType::Flamethrower);
        Resolve<FeaturesService>().EnableFeature(FeatureType::FlamethrowerBooster);
        Resolve<GameModeService>().SwitchToExpedition("Expedition_2");
        RunUntilGameplay();
        // Room for the test's own pieces.
        auto& mask = Resolve<ExpeditionSceneSaveService>().EditSceneState().DestroyedObjectsMask;
        mask = Bitmask(std::max(static_cast<int>(mask.Bits().size()), 128));
        PutWardenAt(Warden().Object().Position());
        here = Warden().Object().Position();
    }

    Ref<DestructibleObjectEntity> PutThorns(float x, float z) { return Put("Thorns", here + Vector3(x, 0, z)); }
    ExpeditionGasService& Gas() const { return Resolve<ExpeditionGasService>(); }
    bool IsFiring() const { return Warden().ToolsView().State()->IsFlamethrowerFiring; }
    std::string GasText() const { return FindObjectOrNull("Bubble/Text")->GetComponent<Text>().GetText(); }

    Vector3 here;
};

TEST_F(FlamePlayTest, HeBurnsWhatIsBeforeHimWhileTheGasLasts)
{
    StartExpedition();
    EXPECT_EQ(Gas().GasAmount(), 100);
    const auto left = PutThorns(-1, 2.4f);
    const auto right = PutThorns(1, 2.4f);
    const auto aside = PutThorns(3.4f, 1.4f);
    const auto behind = PutThorns(0, -2);
    for (int moment = 0; moment < 6; ++moment) {
        RunSeconds(0.25);
        TakePicture(fmt::format("hedge-{}", moment));
    }
    EXPECT_EQ(left->CurrentHealth() + right->CurrentHealth(), 0);
    EXPECT_EQ(aside->CurrentHealth() + behind->CurrentHealth(), 80);
    EXPECT_FALSE(IsFiring());
    EXPECT_NEAR(Gas().GasAmount(), 91, 1);
    EXPECT_EQ(GasText(), "91/100");

    RunSeconds(2);
    const ExpeditionsContent& content = Resolve<ExpeditionsContent>();
    const int burnt = 2 * Resolve<RemoteDataService>().GetDestructibleObject("Thorns").RewardForDestroy.at(0).Count;
    EXPECT_EQ(Balance("ResAshes"), burnt / content.FlammableDropAccumulationThreshold * content.FlammableDropValue);

    Gas().UpdateGasAmount(2);
    const auto last = PutThorns(1, 1.2f); // out of reach of the crew at its stand
    RunSeconds(2);
    EXPECT_NEAR(last->CurrentHealth(), 40 - 7.5, 1);
    EXPECT_FALSE(IsFiring());
    EXPECT_EQ(GasText(), "Empty");
    TakePicture("empty");

    KillAndRestart();
    EXPECT_FALSE(Gas().HasGas());
}

TEST_F(FlamePlayTest, WhateverLightsTheFlameIsBurntByIt)
{
    StartExpedition();
    for (float degrees = 30; degrees < 90; degrees += 4)
        Put("Thorns", here + AngleAxis(degrees, Axis::Up) * Axis::Forward * 2.5f);
    RunSeconds(3);
    EXPECT_FALSE(IsFiring());
    EXPECT_GT(Gas().GasAmount(), 80);
}

TEST_F(FlamePlayTest, AHedgeBurnsAlsoWhereHeTouchesItBetweenTwoThorns)
{
    StartExpedition();
    const auto left = PutThorns(-1, 0.82f);
    const auto right = PutThorns(1, 0.82f);
    RunSeconds(2);
    EXPECT_EQ(left->CurrentHealth() + right->CurrentHealth(), 0);
}

TEST_F(FlamePlayTest, HeTakesTheHammerOnlyForWhatDoesNotBurn)
{
    const auto tool = [this] { return Warden().ToolsView().State()->ActiveTool; };
    StartExpedition();
    EXPECT_EQ(tool(), ToolType::Flamethrower);
    const auto crate = Put("Crate", here + Vector3(0, 0, 1.4f));
    RunSeconds(0.2);
    EXPECT_EQ(tool(), ToolType::Hammer);
    RunUntil(
        "the crate is broken", [&] { return crate->CurrentHealth() == 0; }, 3);
    RunFrames(2);
    EXPECT_EQ(tool(), ToolType::Flamethrower);
}

TEST_F(FlamePlayTest, BurntUnitsDropInPortionsAndWaitForTheNextFlame)
{
    StartExpedition();
    ExpeditionsContent& content = Resolve<ExpeditionsContent>();
    content.FlammableDropAccumulationThreshold = 10;
    content.FlammableDropValue = 2;
    auto& drops = Resolve<FlammableDropService>();

    drops.AddFrameDamageData("Hedge", {"ResAshes", 25.7f}, &Warden());
    RunSeconds(2);
    EXPECT_EQ(Balance("ResAshes"), 0);
    drops.SetFlamethrowerActive("player", true);
    RunSeconds(2);
    EXPECT_EQ(Balance("ResAshes"), 4);
    drops.AddFrameDamageData("Hedge", {"ResAshes", 5}, nullptr);
    RunSeconds(2);
    EXPECT_EQ(Balance("ResAshes"), 6);
    EXPECT_EQ(drops.EntityResources("player").at("ResAshes"), 0);
}

TEST_F(FlamePlayTest, AnEmptyTankBringsOutTheNearestFreeStandWhoseBoosterNeedsNoGas)
{
    const std::string farStand = TargetOf("BoosterPlace", "Stand9");
    StartExpedition({Step("ShowBoosterPlace", farStand), Step("HideBoosterPlace", farStand)});
    PutThorns(-7, -1);
    std::deque<BoosterPlaceConfig> configs;
    for (const float x : {-3.f, 4.f, 9.f}) {
        BoosterPlaceConfig& config = configs.emplace_back();
        config.ID = fmt::format("Stand{}", x);
        config.Position = here + Vector3(x, 0, 0);
        config.Rotation = AngleAxis(180, Axis::Up);
        Place<BoosterPlaceEntity>(std::vector<Ref<FogOfDestructibleEntity>>(), config);
    }
    const auto shown = [this] {
        std::vector<float> places;
        for (const BoosterPlaceView* stand : Scene::Current().FindComponents<BoosterPlaceView>())
            if (stand->Object().Find("ShowAnimationRoot").LocalScale().x > 0.5f)
                places.push_back(std::round(stand->Object().Position().x - here.x));
        return places;
    };
    EXPECT_THAT(shown(), testing::IsEmpty());
    RunUntilDone(Play(0));
    RunSeconds(1);
    EXPECT_THAT(shown(), testing::ElementsAre(9));
    RunUntilDone(Play(1));
    RunSeconds(1);
    EXPECT_THAT(shown(), testing::IsEmpty());
    Resolve<BlockerService>().Unblock(Blocker::Tutorial, "Main");

    Gas().UpdateGasAmount(0);
    RunSeconds(1);
    EXPECT_THAT(shown(), testing::ElementsAre(4));

    Resolve<InventoryService>().ApplyItemChange("Gem", 100, "test");
    WalkTo(here + Vector3(4, 0, 0));
    RunSeconds(0.6);
    TakePicture("popup");
    Tap("GemButton");
    PutWardenAt(Warden().Object().Position());
    EXPECT_THAT(shown(), testing::IsEmpty());

    const auto thorns = PutThorns(4, 2);
    RunSeconds(0.7);
    TakePicture("boosted");
    RunSeconds(1);
    EXPECT_EQ(thorns->CurrentHealth(), 0);
    EXPECT_EQ(Gas().GasAmount(), 100);
    Resolve<FlamethrowerBoosterService>().StartBooster(1);
    RunSeconds(1.1);
    EXPECT_EQ(Gas().GasAmount(), 0);
    Quit();
}

TEST_F(FlamePlayTest, TheQuestToBurnEndsWithTheThornsOrWithTheGas)
{
    StartExpedition({QuestStep("DestructFlammableObjects", R"("ManualId": "first", "ObjectIdPrefix": "Piece")")});
    const auto early = PutThorns(0, 2);
    RunUntilDone(Play(0));
    EXPECT_EQ(early->CurrentHealth(), 0) << "It burnt during the highlight";
    EXPECT_FALSE(HasArrow());

    PutThorns(0, -3);
    const Task<> step = Play(0);
    RunSeconds(3);
    EXPECT_FALSE(step.IsDone());
    Gas().UpdateGasAmount(0);
    RunUntilDone(step);
}

} // namespace
} // namespace Game
