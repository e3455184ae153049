#include "Engine/Physics/Collider.h"
#include "Engine/Scene/Template.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/ResourceMap/Prison_Templates_Level/CleanerStation.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/GameFixture.h"

namespace Game {

namespace {

struct WalkingPlayTest : GameFixture {
    WalkingPlayTest() { StartAndLoad(); }

    Vector3 Place() const { return Warden().Object().Position(); }

    /// Beside the level, where nothing is in the way.
    void GoToOpenGround() { Warden().Object().SetPosition(OpenGround); }

    const Vector3 OpenGround{500, 0, 0};
    const Vector2 Thumb{270, 200};
};

} // namespace

TEST_F(WalkingPlayTest, HeFollowsTheFingerAtOnceAndGlidesToExactRest)
{
    TakePicture("start");
    GoToOpenGround();
    Press(Thumb);
    MoveTo(Thumb + Vector2(30, 40));
    EXPECT_LT(glm::distance(Normalized(Place() - OpenGround), {0.6f, 0, 0.8f}), 0.01) << "In the very first frame";

    RunSeconds(1);
    EXPECT_NEAR(Warden().CurrentSpeed(), 5, 0.02);

    MoveTo(Thumb - Vector2(3, 4));
    RunSeconds(0.5);
    EXPECT_NEAR(Warden().CurrentSpeed(), 5, 0.05) << "A short drag is as fast as a long one";
    EXPECT_LT(glm::distance(Warden().Object().Forward(), {-0.6f, 0, -0.8f}), 0.02) << "He does not walk backwards";

    const Vector3 lifted = Place();
    Release();
    RunSeconds(0.4);
    const Vector3 rest = Place();
    RunSeconds(0.5);
    EXPECT_EQ(Warden().CurrentSpeed(), 0);
    EXPECT_EQ(Place(), rest);
    EXPECT_NEAR(glm::distance(lifted, rest), 0.27, 0.1);
}

TEST_F(WalkingPlayTest, HeSlidesEvenlyAlongAWallOfManyPieces)
{
    GoToOpenGround();
    for (int piece = 0; piece < 12; ++piece) {
        SceneObject& wall = SceneObject::Create("Wall");
        wall.SetPosition(OpenGround + Vector3(piece, 0.5, 1));
        wall.AddComponent<BoxCollider>();
    }
    Steer({1, 0, 1});
    RunSeconds(0.6);

    const float line = Place().z;
    for (int frame = 0; frame < 90; ++frame) {
        RunFrames();
        ASSERT_NEAR(Place().z, line, 0.001);
        ASSERT_NEAR(Warden().CurrentSpeed(), 5 / std::sqrt(2), 0.05);
    }
}

TEST_F(WalkingPlayTest, HeGetsRoundTheCartsAtAWallWhileHeLeansOnIt)
{
    const Ref<SceneObject> carts =
        Instantiate(Resolve<Container>(), ResourceMap::Prison_Templates_Level::CleanerStation);
    carts->SetPosition(OpenGround);
    SceneObject& wall = SceneObject::Create("Wall");
    wall.SetPosition(OpenGround + Vector3(0, 1, 0.5f));
    wall.AddComponent<BoxCollider>().SetSize({12, 2, 0.3f});

    for (const float way : {-1.f, 1.f}) {
        Warden().Object().SetPosition(OpenGround + Vector3(-4 * way, 0, 0));
        Steer({way, 0, 0.2f});
        RunSeconds(2);
        EXPECT_GT((Place().x - OpenGround.x) * way, 2);
        LiftFinger();
    }
}

TEST_F(WalkingPlayTest, NothingLeadsHimPastTheDeskAtWhichHeWorks)
{
    GoToOpenGround();
    SceneObject& desk = SceneObject::Create("Desk");
    desk.SetPosition(OpenGround + Vector3(0.2f, 0.5f, 1.5f));
    desk.AddComponent<BoxCollider>();

    Warden().StartInteraction(ActionPointType::Registration, nullptr);
    Steer({0, 0, 1});
    RunSeconds(1);
    EXPECT_EQ(Warden().CurrentSpeed(), 0);

    Warden().StopInteraction(ActionPointType::Registration, nullptr);
    RunSeconds(1);
    EXPECT_GT(Place().z, OpenGround.z + 2.5f);
}

TEST_F(WalkingPlayTest, ACinematicStopsHimAndOnlyAFingerThatCameLaterSteersAfterIt)
{
    GoToOpenGround();
    auto& blockers = Resolve<BlockerService>();
    const auto speedAfterDrag = [this](Vector2 drag) {
        MoveTo(Thumb + drag);
        RunSeconds(0.5);
        return Warden().CurrentSpeed();
    };

    Press(Thumb);
    ASSERT_GT(speedAfterDrag({40, 0}), 4);
    blockers.Block(Blocker::Cinematic, "Test");
    EXPECT_EQ(speedAfterDrag({50, 0}), 0);
    blockers.Unblock(Blocker::Cinematic, "Test");
    RunSeconds(0.5);
    EXPECT_EQ(Warden().CurrentSpeed(), 0) << "He has held it all the time";
    Release();

    blockers.Block(Blocker::Cinematic, "Test");
    Press(Thumb);
    EXPECT_EQ(speedAfterDrag({40, 0}), 0);
    blockers.Unblock(Blocker::Cinematic, "Test");
    RunSeconds(0.5);
    EXPECT_GT(Warden().CurrentSpeed(), 4) << "It came later, and he holds it still";
}

TEST_F(WalkingPlayTest, TouchesTakeHimRoundTheWallsOfThePrison)
{
    for (const Vector3& goal : {Vector3(4, 0, 1.5), Vector3(0, 0, 16), Vector3(-3, 0, -2), Vector3(-3, 0, -2.3)}) {
        WalkTo(goal, 10);
        EXPECT_LE(glm::distance(Place(), goal), WalkTolerance);
        EXPECT_EQ(Warden().CurrentSpeed(), 0);
    }
    Steer({1, 0, 0.4});
    RunSeconds(0.6);
    TakePicture("walking");
}

TEST_F(WalkingPlayTest, TheAmbienceChangesWhenHeStepsOutside)
{
    const auto& audio = Resolve<IAudioService>();
    RunSeconds(1);
    EXPECT_TRUE(audio.IsSoundPlaying("PrisonAmbience"));
    EXPECT_FALSE(audio.IsSoundPlaying("Courtyard"));

    WalkTo({0.5, 0, -2});
    RunSeconds(1.5);

    EXPECT_FALSE(audio.IsSoundPlaying("PrisonAmbience"));
    EXPECT_TRUE(audio.IsSoundPlaying("Courtyard"));
}

TEST_F(WalkingPlayTest, HeStartsWhereTheTutorialWantsHimUntilThatSaysOtherwise)
{
    EXPECT_EQ(Place(), Resolve<LevelConfig>().PlayerTutorialStartPosition);

    Resolve<PlayerService>().SetStartPosition(PlayerSpawnPosition::Usual);
    Restart();

    EXPECT_EQ(Place(), Resolve<LevelConfig>().PlayerStartPosition);
    EXPECT_EQ(Resolve<GlobalSaveService>().GetString("PlayerSaveData"), R"({"PlayerSpawnPosition":1})");
}

} // namespace Game
