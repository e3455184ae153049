#pragma once

#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradableEntity.h"
#include "Support/GameFixture.h"

namespace Game {

/// An object with stages and nothing else. It notes what it is told: "+1" for a stage built, "-1" for one taken down.
class StagedProbe final : public UpgradableEntity {
public:
    static constexpr const char* ProbeId = "Probe";

    explicit StagedProbe(StagesSetup setup) : UpgradableEntity(TargetType::Workbench, ProbeId), _setup(std::move(setup))
    {
    }

    void Build() override
    {
        _setup.createStage = [this](int stage) { told += fmt::format("+{}", stage); };
        _setup.disposeStage = [this](int stage) { told += fmt::format("-{}", stage); };
        CreateStagesController(_setup);
    }

    int Stage() const { return Stages().Index().CurrentStageIndex(); }

    std::string told;

private:
    StagesSetup _setup;
};

/// Plays beside the level, where no room is in the way.
class OpenGroundFixture : public GameFixture {
public:
    const Vector3 Middle{500, 0, 0};
    const Vector3 Spot = Middle + Vector3(0, 0, 3);

    OpenGroundFixture()
    {
        StartAndLoad();
        GoToOpenGround();
    }

    /// Again after every restart.
    void GoToOpenGround();

    /// By touches, in a straight line, until he stands.
    void StepTo(Vector3 goal);

    /// Lists the probe's stages in the content, and gives the setup of an object with one stage after them.
    StagesSetup Offer(const std::vector<UpgradeV2Stage>& stages);

    static UpgradeV2Stage Costing(const Cost& price, UpgradeCondition::Type condition = UpgradeCondition::Type::None,
                                  int level = 0);

    /// It ends with the mode.
    template <class Entity, class... Args>
    Entity& Place(Args&&... args)
    {
        return Mode().AddDisposable(Spawn<Entity>(std::forward<Args>(args)...));
    }

    BaseDisposable& Mode() const;
    void SetBalance(int amount, std::string_view item = "Dollar") { GameFixture::SetBalance(item, amount); }

    /// As if its quest was done, without the reward.
    void ReachLevel(int level);
};

} // namespace Game
