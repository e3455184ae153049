/*
 * Plays short scenes with destructible objects in a running game and reads back what a player
 * would notice: health, sounds, models, goods, arrows and open ways. A test first arranges what
 * must be known at load, such as remote numbers, a changed level or tutorial steps, then loads,
 * puts pieces near the warden and lets game time pass. He strikes by himself when he stands close
 * enough, so many tests just wait, while others call ApplyDamage or Destroy to skip the swing.
 * KillAndRestart in the middle of a test shows what has been saved, and entities have to be looked
 * up again after it.
 */
#include "Engine/Canvas/Text.h"
#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Navigation/NavMesh.h"
#include "Engine/Records/Json.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Render/ParticleSystem.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Story/Quests/QuestBase.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Destruction/DestructibleObjectSelector.h"
#include "Game/World/Destruction/DestructibleObjectStageView.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Destruction/FogOfDestructibleEntity.h"
#include "Game/World/Destruction/ObjectsHelper.h"
#include "Game/World/Destruction/PathBlockerEntity.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/TutorialFixture.h"
#include "Tools/RubbleFixture.h"

namespace Game {
namespace {

using testing::ElementsAre;

struct RubblePlayTest : RubbleFixture {
    void StartOnOpenGround()
    {
        StartAndLoad();
        PutWardenAt(OpenGround);
    }

    /// Of the only piece on the open ground.
    const ModelView& ShownModel() const
    {
        // The level has rubble of its own, so half the x of OpenGround serves as the border
        // between that and the piece under test. The search runs anew at each call because another
        // stage brings another model, and with two pieces out there it would give whichever comes
        // first.
        for (const auto* stage : Scene::Current().FindComponents<DestructibleObjectStageView>())
            if (stage->Object().Position().x > OpenGround.x / 2)
                return stage->Object().GetComponent<ModelView>();
        // A reference is returned, so there is no null to hand back when nothing matches.
        throw std::runtime_error("No rubble is shown");
    }

    // Nobody orders the blow: the warden swings because the piece is in reach. Health is read on
    // entry, so a second call waits for the next blow, and a piece that he cannot hurt never meets
    // the condition.
    void RunUntilHit(const DestructibleObjectEntity& piece)
    {
        const float health = piece.CurrentHealth();
        RunUntil(
            "the piece is hit", [&] { return piece.CurrentHealth() < health; }, 3);
    }

    // Sorted, so that a test can compare the ids without depending on the order in which the
    // arrows were shown.
    std::vector<std::string> ArrowIds() const
    {
        std::vector<std::string> ids;
        for (const auto& arrow : Resolve<TutorialArrowsService>().ShownArrows())
            ids.push_back(arrow.Id);
        std::ranges::sort(ids);
        return ids;
    }

    // Near enough to OpenGround that he strikes a piece here without taking a step.
    const Vector3 Ahead = OpenGround + Vector3(0, 0, 1.4f);
};

TEST_F(RubblePlayTest, ABlowIsHeardAndSeenInItsFrameAndTheLastOneGivesTheGoods)
{
    StartOnOpenGround();
    const auto crate = Put("Crate", Ahead);

    RunUntilHit(*crate);
    // A crate has 8 and a plain blow takes 2, which leaves 6 now and 4 after the second. The third
    // counts double and takes these last 4.
    EXPECT_EQ(crate->CurrentHealth(), 6);
    // No frame runs between the hit and these checks, so sound, flash and number must start in the
    // very frame in which the health drops.
    EXPECT_TRUE(Resolve<IAudioService>().IsSoundPlaying("HitWood"));
    EXPECT_GT(ShownModel().Flash().a, 0.1f);
    EXPECT_EQ(FindObjectOrNull("NumbersTooltip/Number1")->GetComponent<Text>().GetText(), "2");

    RunUntilHit(*crate);
    EXPECT_EQ(ShownModel().Object().Name(), "Stage1");
    // Twelve pictures, six frames apart, cover the 72 frames in which the third blow falls.
    for (int frame = 0; frame < 72; frame += 6) {
        TakePicture(fmt::format("swing-{:02}", frame));
        RunFrames(6);
    }
    EXPECT_EQ(crate->CurrentHealth(), 0) << "The third blow counts double";
    EXPECT_EQ(Balance("ResLog"), 0) << "They are still in the air";

    // The goods are credited within this delay, and the piece itself goes too, which turns the
    // handle false.
    RunSeconds(DestructibleObjectEntity::DESTROY_DELAY);
    EXPECT_EQ(Balance("ResLog"), 2);
    EXPECT_FALSE(crate);
}

TEST_F(RubblePlayTest, LootInTheAirSurvivesEveryEnd)
{
    // Three ways for the running mode to end: a killed game, a plain restart and a departure to
    // another level. Each of them strikes while the logs are still flying.
    const std::function<void()> ends[] = {
        [this] { KillAndRestart(); },
        [this] { Restart(); },
        [this] {
            Resolve<GameModeService>().SwitchToExpedition("Expedition_2");
            RunUntilGameplay();
        },
    };
    StartAndLoad();
    int logs = 0;
    for (const auto& end : ends) {
        // Each end loads the world anew, so the warden has to be brought back to the open ground.
        PutWardenAt(OpenGround);
        Put("LogPile", Ahead)->Destroy(Warden());
        RunFrames();
        // If the logs had landed already, the end that follows would prove nothing, hence the
        // assertion.
        ASSERT_EQ(Balance("ResLog"), logs);

        end();
        // A pile holds 6 logs, so the balance goes 6, 12, 18 over the three ends.
        EXPECT_EQ(Balance("ResLog"), logs += 6);
    }
    // One more load must leave the 18 alone: goods rescued from the air may not be paid a second
    // time.
    KillAndRestart();
    EXPECT_EQ(Balance("ResLog"), logs);
}

TEST_F(RubblePlayTest, APieceThatIsTooHardRingsOnceAVisitAndTellsItsLevel)
{
    StartOnOpenGround();
    const auto heap = Put("ScrapHeap", Ahead + Vector3(0, 0, 0.5f));
    int rings = 0;
    // The heap itself owns the subscription. A refused blow raises this event as well, although it
    // takes no health.
    heap->OnAnyHit().Subscribe(*heap, [&] { ++rings; });

    RunSeconds(0.45);
    TakePicture("too-hard");
    EXPECT_TRUE(Resolve<IAudioService>().IsSoundPlaying("HitIncorrect"));
    EXPECT_EQ(FindObjectOrNull("ConditionTooltip/Text")->GetComponent<Text>().GetText(), "Hammer 2");
    // He goes on standing in front of the heap for four seconds, and the count of rings must stay
    // at one.
    RunSeconds(4);
    EXPECT_EQ(rings, 1);
    EXPECT_EQ(heap->CurrentHealth(), heap->DestructibleObjectData().MaxHealth);

    SetHammer(99);
    // A short step aside ends the visit in which he was refused. He has to stand still again
    // afterwards, for he does not strike while he walks past.
    Steer(Axis::Right);
    RunSeconds(0.15);
    StandStill();
    RunUntilHit(*heap);
    // RunUntilHit returns at the first loss of health, so a zero here means that a single blow was
    // enough.
    EXPECT_EQ(heap->CurrentHealth(), 0) << "With the last hammer of the table";
}

TEST_F(RubblePlayTest, ABlowCatchesWhatStandsBesideItsTargetAndIsFree)
{
    StartOnOpenGround();
    const auto top = Put("Crate", Ahead + Vector3(0, 0.92f, 0));
    // It is given the bit of the crate on top, which shields it: the first blow leaves it whole
    // although it stands right at the spot he aims for.
    const auto below = Put("Crate", Ahead, {top->Config().BitIndex});
    const auto beside = Put("Crate", Ahead + Vector3(1.05f, 0, 0));
    const auto tooHard = Put("Barrel", Ahead + Vector3(-1.05f, 0, 0));
    // As far behind him as Ahead is in front, so that direction and not distance spares it.
    const auto behindHim = Put("Crate", OpenGround - Vector3(0, 0, 1.4f));

    RunUntilHit(*top);
    // 8 less 2: the neighbour loses as much as the target of the blow does.
    EXPECT_EQ(beside->CurrentHealth(), 6);
    for (const auto& spared : {below, tooHard, behindHim})
        EXPECT_EQ(spared->CurrentHealth(), spared->DestructibleObjectData().MaxHealth) << spared->Id();
    // The lower crate can be hurt once the upper one is broken, so at its first loss the upper one
    // must be down to 0.
    RunUntilHit(*below);
    EXPECT_EQ(top->CurrentHealth(), 0);
}

TEST_F(RubblePlayTest, HeStrikesNeitherThroughAWallNorOnTheWalk)
{
    StartAndLoad();
    // From 8.6 to 7.2 is 1.4, the distance at which he would strike on open ground. Nothing but
    // the wall can hold him back.
    PutWardenAt({-4, 0, 8.6f});
    const auto behindWall = Put("Crate", {-4, 0, 7.2f});
    RunSeconds(1.5);
    EXPECT_EQ(behindWall->CurrentHealth(), 8);

    // He starts 4 to the left and has to end more than 2 to the right, so he passes the crate at
    // 1.4, well in reach, without stopping.
    PutWardenAt(OpenGround - Vector3(4, 0, 0));
    const auto passed = Put("Crate", Ahead);
    Steer(Axis::Right);
    RunSeconds(2);
    EXPECT_GT(Warden().Object().Position().x, OpenGround.x + 2);
    EXPECT_EQ(passed->CurrentHealth(), 8);
}

TEST_F(RubblePlayTest, WhoLeansOnAPieceSmashesItAlthoughHisThumbIsNotQuiteStraight)
{
    StartOnOpenGround();
    const auto piece = Put("Crate", Ahead);
    // About 17 degrees off the straight line. The crate holds him up, so this counts as leaning
    // and not as walking past, and he keeps striking until it is gone.
    Steer({0.3f, 0, 1});
    RunUntil(
        "it is gone", [&] { return piece->CurrentHealth() == 0; }, 10);
}

TEST_F(RubblePlayTest, AShutDoorIsAWallToHisHammer)
{
    StartAndLoad();
    const ConfigCache& level = Resolve<ConfigSearchService>().ConfigCache();
    const CellConfig& cell = *level.Cells.back();
    // The offset is turned with the cell, so the spot lies before the door whichever way the cell
    // faces.
    const Vector3 beforeItsDoor = cell.Position + cell.Rotation * Vector3(0, 0, -2.6f);
    const auto isReachable = [&] {
        // Six tenths of the way to the centre: from 2.6 before it to 1.04 before it, a stretch of
        // 1.56 that crosses the doorway.
        return DestructibleObjectSelector::IsObjectReachable(beforeItsDoor, Lerp(beforeItsDoor, cell.Position, 0.6f));
    };
    // The cell must still be at its first stage, or the door would not be shut to begin with.
    ASSERT_EQ(Resolve<UpgradesService>().GetStageIndex(cell.ID), 0);
    EXPECT_FALSE(isReachable());

    Resolve<EntitySearchService>().GetEntityById(cell.ID).Stages().SetStageIndex(1);
    // The new stage needs a moment to reach the scene before reachability is asked again.
    RunFrames(2);
    EXPECT_TRUE(isReachable());
}

TEST_F(RubblePlayTest, RubbleOfACellLocksItsPaySpotUntilItIsGone)
{
    static constexpr const char* Cell = "1_1_Cell_2";
    // Has to be set before the load, for the level is built from what this registers. It works on
    // a copy, which leaves the shared content as it was.
    extras.mode = [](ContainerBuilder& builder) {
        LevelConfig level = *builder.Parent()->Resolve<LevelsContent>().Levels().front();
        ZoneConfig& zone = *std::ranges::find(level.Zones, "Level1_Zone1", &ZoneConfig::ID);
        // The exchange empties the zone's list while it fills the cell's, so no piece exists twice
        // under one id.
        std::ranges::find(zone.Cells, Cell, &CellConfig::ID)->CellStages[0].DestructibleObjectConfigs =
            std::exchange(zone.ZoneStages[0].DestructibleObjectConfigs, {});
        builder.Instance(std::make_shared<const LevelConfig>(std::move(level)));
    };
    // The entity is looked up at each call because the restart in the loop replaces it.
    const auto isLocked = [this] {
        const StagesControllerEntity& stages = Resolve<EntitySearchService>().GetEntityById(Cell).Stages();
        return stages.ConditionHelperOrNull()->ReceivingBlocked().Value();
    };
    StartAndLoad();

    // Piece 3 comes last since it is not free before 4 has gone. The lock is checked ahead of each
    // removal, so it must still hold with a single piece left, and also after a restart with two
    // already broken.
    for (const int number : {1, 2, 4, 3}) {
        EXPECT_TRUE(isLocked());
        DestructibleObjectEntity* piece = PieceOrNull("Tutorial_1_1_Shower_Object_" + std::to_string(number));
        ASSERT_TRUE(piece);
        piece->Destroy(Warden());
        if (number == 2)
            KillAndRestart();
    }
    EXPECT_FALSE(isLocked());
}

TEST_F(RubblePlayTest, APieceComesToRestHoweverItsFlashesOverlap)
{
    StartOnOpenGround();
    // Five units away he leaves it alone, and the blows given below are the ones it gets.
    const auto piece = Put("Container", OpenGround + Vector3(0, 0, 5));
    SetHammer(9);
    RunFrames(2);

    piece->PlayShowEffect();
    for (int blow = 0; blow < 3; ++blow) {
        // The blows come 0.1 seconds apart, while the show effect and the flash of the blow before
        // are still running. An effect that took such a halfway state for its resting state would
        // leave a wrong scale or colour behind.
        RunSeconds(0.1);
        piece->ApplyDamage({1, true, false, Warden()});
    }
    RunSeconds(1);
    EXPECT_EQ(ShownModel().Flash().a, 0);
    EXPECT_EQ(ShownModel().Tint(), Color());
    EXPECT_EQ(ShownModel().Object().LocalScale(), Vector3(1));
}

TEST_F(RubblePlayTest, AStandingEffectMovesOnWithTheStagesAndEndsWithThePiece)
{
    StartOnOpenGround();
    const auto crate = Put("Crate", OpenGround + Vector3(0, 0, 4));
    RunFrames(2);
    auto& view = ShownModel().Object().Parent()->GetComponent<DestructibleObjectView>();
    // Writes just these two fields into the live component. The list has one entry for several
    // stages, so the flames have to last beyond the first.
    ReadJson(R"({"showConstantVfx": true, "constantVfxByStage": ["templates/Shared/VFX/RubbleFlames.json"]})",
             "the test's effect", TypeOf<DestructibleObjectView>(), &view);
    // The stage is set once more because the effect was not configured when the crate appeared.
    view.SetStage(0);
    const Ref<ParticleSystem> flames = ShownModel().Object().GetComponentInChildren<ParticleSystem>();

    // Half of 8 leaves 4, which is where the second stage model appears.
    crate->ApplyDamage({crate->CurrentHealth() / 2, true, false, Warden()});
    EXPECT_EQ(ShownModel().Object().Name(), "Stage1");
    // The addresses are compared: the same particle system must have moved to the new model
    // instead of a fresh one starting there.
    EXPECT_EQ(&ShownModel().Object().GetComponentInChildren<ParticleSystem>(), flames.Get());
    EXPECT_TRUE(flames->IsPlaying());

    crate->Destroy(Warden());
    RunSeconds(DestructibleObjectEntity::DESTROY_DELAY + 0.1);
    ASSERT_TRUE(flames) << "It is back in its pool";
    EXPECT_FALSE(flames->Object().IsActiveInHierarchy());
}

TEST_F(RubblePlayTest, RemoteNumbersPayEachStageOnceAndAMissingKindIsTheShippedOne)
{
    // Container is the sole kind listed, so the others have to fall back on the shipped numbers,
    // with a message for each.
    SetRemoteConfig(R"({"game_settings": {"DestructibleObjectSettings": [{"ID": "Container", "MaxHealth": 100,
        "RewardForStage": [{"ResourceItem": "ResScrap", "Count": 1}],
        "RewardForDestroy": [{"ResourceItem": "ResLog", "Count": 1001}]}]}})");
    StartOnOpenGround();
    EXPECT_EQ(log.Take("no usable 'Crate'"), 1);
    // Takes the messages about the remaining kinds out of the log.
    log.Take("no usable");
    EXPECT_EQ(PieceOrNull("Tutorial_1_1_Shower_Object_1")->CurrentHealth(), 8);

    // Once a single blow of 100 that jumps over the stages, once four of 25. The inner loop gives
    // one blow more than needed, 2 and 5 in all, and the extra one on a broken piece must not pay
    // again.
    for (const int blows : {1, 4}) {
        const auto piece = Put("Container", OpenGround + Vector3(0, 0, 5));
        RunFrames(2);
        for (int blow = 0; blow <= blows; ++blow)
            piece->ApplyDamage({100.f / static_cast<float>(blows), true, false, Warden()});
    }
    RunSeconds(2);
    // Each container pays 1 scrap three times, however few blows it took, so two of them make 6.
    EXPECT_EQ(Balance("ResScrap"), 2 * 3);
    EXPECT_EQ(Balance("ResLog"), 2 * 1001);
}

TEST_F(RubblePlayTest, BehindTheLastPieceOfARowTheStreetOpensForGood)
{
    // A path towards a blocked goal may end short of it, so its last corner must lie beyond 19.4
    // of the 19.5 asked for. Fog and way exclude each other, which is checked at each call.
    const auto isOpen = [this] {
        NavPath path;
        NavMesh::Current().FindPath({0, 0, 18}, {0, 0, 19.5f}, path);
        const bool hasWay = !path.corners.empty() && path.corners.back().z > 19.4f;
        const bool hasFog =
            Resolve<EntitySearchService>().GetEntityOrNull(TargetType::FogOfDestructible, "BlackoutZoneYardObstacle");
        EXPECT_NE(hasWay, hasFog);
        return hasWay;
    };
    StartAndLoad();
    PieceOrNull("Tutorial_YardObstacle_Object_1")->Destroy(Warden());
    RunSeconds(1);
    // One piece of the row is gone, but another still stands in the way and piece 3 is still
    // blocked.
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(PieceOrNull("Tutorial_YardObstacle_Object_3")->IsBlockedObjectsDestroyed());

    KillAndRestart();
    EXPECT_EQ(PieceOrNull("Tutorial_YardObstacle_Object_1"), nullptr);
    // Piece 1 was broken before the restart and piece 2 after it, so the street can open only if
    // the saved loss counts.
    PieceOrNull("Tutorial_YardObstacle_Object_2")->Destroy(Warden());
    RunSeconds(1);
    EXPECT_TRUE(isOpen());
    KillAndRestart();
    EXPECT_TRUE(isOpen());
}

TEST_F(RubblePlayTest, APathBlockerMayWaitForAHammerOrForAnyOfItsPieces)
{
    const auto hammer = std::make_shared<PathBlockerConditionToolLevelConfig>();
    hammer->HammerLevel = 3;
    const auto anyPiece = std::make_shared<PathBlockerConditionDestructibleObjectsConfig>();
    anyPiece->IsOnlyOneObjectNeeded = true;
    anyPiece->DestructibleObjectsIds = {"Tutorial_1_1_Shower_Object_1", "Tutorial_1_1_Shower_Object_2"};
    // A condition without any ids: it must not be taken as met just because there is nothing to
    // wait for.
    const auto noPiece = std::make_shared<PathBlockerConditionDestructibleObjectsConfig>();
    const PathBlockerConfig configs[] = {{{}, {}, {}, hammer}, {{}, {}, {}, anyPiece}, {{}, {}, {}, noPiece}};

    StartAndLoad();
    std::vector<Owned<PathBlockerEntity>> blockers;
    for (const PathBlockerConfig& config : configs)
        blockers.emplace_back(Make<PathBlockerEntity>(config))->Build();
    // A blocker that opens disposes itself. The owning handle stays, so it can still be asked.
    const auto isOpen = [](const Owned<PathBlockerEntity>& blocker) { return blocker->Disposed(); };

    SetHammer(2);
    EXPECT_TRUE(std::ranges::none_of(blockers, isOpen));
    // Exactly the level asked for is enough, while 2 was one too low.
    SetHammer(3);
    EXPECT_TRUE(isOpen(blockers[0]));
    // One of the two listed pieces will do, and a silent destruction counts like a loud one.
    PieceOrNull("Tutorial_1_1_Shower_Object_2")->SilentDestroy();
    EXPECT_TRUE(isOpen(blockers[1]));
    EXPECT_FALSE(isOpen(blockers[2]));
}

TEST_F(RubblePlayTest, TheQuestToClearCountsWhatBrokeEarlierAndPointsOnlyAtWhatStandsFree)
{
    const auto id = [](int number) { return "Tutorial_1_1_Shower_Object_" + std::to_string(number); };
    StartWith({QuestStep("DestructObjects", R"("Level": "Prison_1", "ObjectIdPrefix": "Tutorial_1_1_Shower_Object")")});
    // Broken before the step begins, so the quest has to find it in the saved state and not
    // through an event.
    PieceOrNull(id(1))->Destroy(Warden());
    const Task<> step = Play(0);
    RunSeconds(1.1);
    PieceOrNull(id(2))->Destroy(Warden());
    RunSeconds(4);

    const auto quest = Resolve<QuestService>().MainQuest()->Logic;
    EXPECT_FALSE(HoldsPlayer());
    // Piece 1 from before the quest and piece 2 from during it, out of 4.
    EXPECT_EQ(quest->CurrentValue().Value(), 2);
    EXPECT_EQ(quest->MaxValue(), 4);
    // Piece 3 also stands, but 4 shields it, so it gets its arrow once 4 is gone.
    EXPECT_THAT(ArrowIds(), ElementsAre(id(4)));
    PieceOrNull(id(4))->Destroy(Warden());
    EXPECT_THAT(ArrowIds(), ElementsAre(id(3)));

    Skip(0);
    RunUntilDone(step);
    EXPECT_FALSE(HasArrow());
    RunSeconds(2);
    // Pieces 1, 2 and 4 gave 2 logs each. Piece 3 went with the skip.
    EXPECT_EQ(Balance("ResLog"), 6) << "A skipped piece gives nothing";
}

TEST_F(RubblePlayTest, OneStepMayOpenTheQuestToClearAndALaterOneAwaitIt)
{
    const std::string pieces = R"("Level": "Prison_1", "ObjectIdPrefix": "Tutorial_1_1_Shower_Object")";
    const auto piece = [this](int number) { return PieceOrNull(fmt::format("Tutorial_1_1_Shower_Object_{}", number)); };
    StartWith({QuestStep("DestructObjects", pieces + R"(, "Behaviour": "StartQuest")"),
               QuestStep("DestructObjects", pieces + R"(, "Behaviour": "FinishQuest")")});

    // A step that merely starts the quest is over at once, and the player is held until the next
    // step plays.
    RunUntilDone(Play(0));
    EXPECT_TRUE(HoldsPlayer());
    const auto quest = Resolve<QuestService>().MainQuest()->Logic;
    for (const int number : {1, 2, 4})
        piece(number)->SilentDestroy();
    EXPECT_EQ(quest->TargetPosition(), piece(3)->Config().Position) << "It leads on between the steps";

    const Task<> finish = Play(1);
    RunSeconds(1);
    EXPECT_FALSE(HoldsPlayer());
    // Piece 3 still stands, so the second step has to go on waiting for the quest that the first
    // one opened.
    EXPECT_FALSE(finish.IsDone());
    EXPECT_EQ(quest->CurrentValue().Value(), 3);
    piece(3)->Destroy(Warden());
    RunUntilDone(finish);
}

TEST_F(RubblePlayTest, ASparseChoiceOfThornsBeginsWithTheNearestThatStand)
{
    StartOnOpenGround();
    // Ids count up in the order of placing: Piece1 at 12, Piece2 at 5, Piece3 at 4, Piece4 at 8
    // and Piece5 at 3. The crate behind him becomes the sixth.
    for (const float z : {12.f, 5.f, 4.f, 8.f, 3.f})
        Put("Thorns", OpenGround + Axis::Forward * z);
    Put("Crate", OpenGround - Axis::Forward * 3.f);
    PieceOrNull("Piece5")->Destroy(Warden());

    std::vector<std::string> ids;
    for (const auto& piece : ObjectsHelper::GetFlammableSparseObjects(Resolve<EntitySearchService>(), OpenGround, 4, 2))
        ids.push_back(piece->Id());

    // What stands is 4, 5, 8 and 12 away. Piece3 is the nearest, and Piece2, a single unit behind
    // it, is passed over for Piece4. The crate is nearer than these but is no thorn.
    EXPECT_THAT(ids, ElementsAre("Piece3", "Piece4"));
}

TEST_F(RubblePlayTest, StepsShowRubbleAndARefusedBlowCountsAsAnAttempt)
{
    const std::string prefix = R"("Level": "Prison_1", "ObjectIdPrefix": "Tutorial_YardObstacle_Object")";
    StartWith({Step("ShowObjects", R"("ObjectIdPrefix": "Tutorial_YardObstacle_Object_5")"),
               QuestStep("HitAttempt", prefix + R"(, "MainObjectId": "Tutorial_YardObstacle_Object_1")"),
               Step("GetCloth", R"("Targets": [{"TargetType": "DestructibleObject", "EntityId": "Gone"},
                   {"TargetType": "DestructibleObject", "EntityId": "Tutorial_1_1_Shower_Object_1"}])")});
    RunUntilDone(Play(0));
    EXPECT_THAT(ArrowIds(), ElementsAre("Tutorial_YardObstacle_Object_1", "Tutorial_YardObstacle_Object_2"));

    const Task<> attempt = Play(1);
    // Far from the row he attempts nothing, so time alone must not finish the step. Walking up to
    // it does.
    RunSeconds(2);
    EXPECT_FALSE(attempt.IsDone());
    WalkTo({-0.5f, 0, 18.2f});
    TakePicture("row");
    RunUntilDone(attempt);

    RunUntilDone(Play(2));
    RunSeconds(0.2);
    EXPECT_TRUE(IsCameraAway());
}

using FirstRubblePlayTest = TutorialFixture;

TEST_F(FirstRubblePlayTest, ANewcomerClearsTheShowerWithHisStick)
{
    StartAndLoad();
    SkipTutorialThrough("unlock_1_1_Cell_3_1");
    Restart();
    // Four pieces with 2 logs each make 8.
    player.PlayUntil(
        "he has the logs", [this] { return Resolve<InventoryService>().GetBalance("ResLog") == 8; }, 60);
    // The logs arrive a little before the segment is marked as completed.
    player.PlayFor(2);
    EXPECT_TRUE(Resolve<TutorialSaveService>().IsTutorialSegmentCompleted("Main", "clear_1_1_Shower"));
}

} // namespace
} // namespace Game
