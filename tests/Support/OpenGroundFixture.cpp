/*
 * Drives a running game from outside the level: it moves the warden to a fixed place, steers him
 * from there by simulated touches, fills the content for a staged probe and raises the level
 * through the game's own service. Steps that take game time run frames until the state they wait
 * for has come, so what follows them in a test can rely on it.
 */
#include "Support/OpenGroundFixture.h"

#include "Game/Assembly/ModeEntry.h"
#include "Game/Data/Sections/LevelUpContent.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

void OpenGroundFixture::GoToOpenGround()
{
    Warden().Object().SetPosition(Middle);
    RunSeconds(1.5);
    RunUntil("the camera is with the warden", [this] { return !Resolve<LevelCameraService>().Animating(); });
}

void OpenGroundFixture::StepTo(Vector3 goal)
{
    constexpr float Glide = 0.3f;
    const Vector2 thumb{270, 200};
    const auto way = [&] { return Flat(goal - Warden().Object().Position()); };

    Press(thumb);
    // The direction is taken once, before he moves: world x becomes screen x, world z screen y,
    // and the thumb ends 50 pixels from where it was pressed. The goal must not be where he
    // already stands, since a zero vector has no direction.
    MoveTo(thumb + 50.f * glm::normalize(Vector2(way().x, way().z)));
    RunUntil(
        "the warden is there", [&] { return glm::length(way()) < Glide; }, 10);
    Release();
    RunUntil(
        "he stands", [this] { return Warden().CurrentSpeed() == 0; }, 2);
}

StagesSetup OpenGroundFixture::Offer(const std::vector<UpgradeV2Stage>& stages)
{
    UpgradeV2Building& building = Resolve<UpgradesV2Content>().Buildings[StagedProbe::ProbeId];
    for (int stage = 0; stage < std::ssize(stages); ++stage)
        building.Stages[stage] = stages[stage];
    // Two stages offered give three here, all at the same spot.
    return {.stages = std::vector<BaseStageConfig>(stages.size() + 1, {Spot}),
            .currencyReceiverPlace = CurrencyReceiverPlaceConfig{Spot, {}}};
}

UpgradeV2Stage OpenGroundFixture::Costing(const Cost& price, UpgradeCondition::Type condition, int level)
{
    UpgradeV2Stage stage;
    stage.UpgradePrice = std::make_shared<Cost>(price);
    stage.ConditionForUpgrade = {condition, "", level};
    stage.Title = "upgrade_cell";
    stage.IconLink = AssetLink<Sprite>("sprites/icons/Cell.png");
    return stage;
}

BaseDisposable& OpenGroundFixture::Mode() const
{
    return Resolve<ModeEntry>();
}

void OpenGroundFixture::ReachLevel(int level)
{
    // Read before the level-up and put back after it, so the balance ends where it was.
    const int dollars = Balance("Dollar");
    const std::string& questId = Resolve<LevelUpContent>().LevelUps.at(level).QuestId;
    const Task<> levelUp = Resolve<LevelUpService>().UpdateProgressAsync(questId, {});
    RunSeconds(3);
    Tap("NoThanks");
    RunUntil("the popup has gone", [&] { return levelUp.IsDone(); });
    SetBalance(dollars);
}

} // namespace Game
