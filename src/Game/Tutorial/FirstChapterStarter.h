#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Task.h"
#include "Game/Content/Target.h"
#include "Game/Modes/ILevelStarter.h"

namespace Game {

class EntitySearchService;
class LevelCameraService;
class PrisonerCreatorService;
class UpgradesService;
struct TutorialOptions;

/// NOT BUILT YET: the tutorial, which takes the place of this class. Until then it lays out the pay spots of the first
/// chapter one after the other, and lets the prisoners in when they have a cell.
class FirstChapterStarter final : public BaseDisposable, public ILevelStarter {
public:
    FirstChapterStarter(UpgradesService& upgrades, EntitySearchService& entities, LevelCameraService& camera,
                        PrisonerCreatorService& prisoners, const TutorialOptions& tutorial);

    void StartLevel() override;

private:
    struct PayStep;

    Task<> RunPaySteps();
    Task<> Run(PayStep step);
    Task<> Show(Vector3 spot);
    Task<> LetPrisonersIn();
    bool IsReached(const PayStep& step) const;

    UpgradesService& _upgrades;
    EntitySearchService& _entities;
    LevelCameraService& _camera;
    PrisonerCreatorService& _prisoners;
    const TutorialOptions& _tutorial;
};

} // namespace Game
