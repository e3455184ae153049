#include "OpenGroundPlayTest.h"

#include "Game/Camera/LevelCameraService.h"
#include "Game/LevelUp/LevelUpService.h"
#include "Game/Modes/ModeEntry.h"
#include "Game/Player/LevelUpContent.h"
#include "Game/Player/PlayerView.h"

namespace Game {

void OpenGroundPlayTest::GoToOpenGround()
{
    Warden().Object().SetPosition(Middle);
    RunSeconds(1.5);
    RunUntil("the camera is with the warden", [this] { return !Resolve<LevelCameraService>().Animating(); });
}

void OpenGroundPlayTest::StepTo(Vector3 goal)
{
    constexpr float Glide = 0.3f;
    const Vector2 thumb{270, 200};
    const auto way = [&] { return Flat(goal - Warden().Object().Position()); };

    Press(thumb);
    MoveTo(thumb + 50.f * glm::normalize(Vector2(way().x, way().z)));
    RunUntil(
        "the warden is there", [&] { return glm::length(way()) < Glide; }, 10);
    Release();
    RunUntil(
        "he stands", [this] { return Warden().CurrentSpeed() == 0; }, 2);
}

StagesSetup OpenGroundPlayTest::Offer(const std::vector<UpgradeV2Stage>& stages)
{
    UpgradeV2Building& building = Resolve<UpgradesV2Content>().Buildings[StagedProbe::ProbeId];
    for (int stage = 0; stage < std::ssize(stages); ++stage)
        building.Stages[stage] = stages[stage];
    return {.stages = std::vector<BaseStageConfig>(stages.size() + 1, {Spot}),
            .currencyReceiverPlace = CurrencyReceiverPlaceConfig{Spot, {}}};
}

UpgradeV2Stage OpenGroundPlayTest::Costing(const Cost& price, UpgradeCondition::Type condition, int level)
{
    UpgradeV2Stage stage;
    stage.UpgradePrice = std::make_shared<Cost>(price);
    stage.ConditionForUpgrade = {condition, "", level};
    stage.Title = "upgrade_cell";
    stage.IconLink = AssetLink<Sprite>("sprites/icons/Cell.png");
    return stage;
}

BaseDisposable& OpenGroundPlayTest::Mode() const
{
    return Resolve<ModeEntry>();
}

void OpenGroundPlayTest::SetBalance(int amount, const std::string& item)
{
    Resolve<InventoryService>().ApplyItemChange(item, amount - Balance(item), "test");
}

void OpenGroundPlayTest::ReachLevel(int level)
{
    const std::string& questId = Resolve<LevelUpContent>().LevelUps.at(level).QuestId;
    const Task<> levelUp = Resolve<LevelUpService>().UpdateProgressAsync(questId, {});
    RunSeconds(3);
    Tap("NoThanks");
    RunUntil("the popup has gone", [&] { return levelUp.IsDone(); });
}

} // namespace Game
