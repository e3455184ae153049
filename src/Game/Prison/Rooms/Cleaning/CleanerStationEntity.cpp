/*
 * Hires cleaners stage by stage and keeps them at work. The station holds one speed and one
 * cleaning time that all its cleaners follow. CreateStage improves these and then, if the stage's
 * config asks for it, makes a CleanerEntity that the stage owns. That entity joins a view to a
 * work loop, whose start and stop events switch the cleaning animation.
 */
#include "Game/Prison/Rooms/Cleaning/CleanerStationEntity.h"

#include "Game/Prison/Rooms/Cleaning/CleanerView.h"
#include "Game/Prison/Workers/CleanerWorkLoop.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/ResourceMap/Prison_Templates_Characters/CharacterCleaner.h"

#include <fmt/core.h>

namespace Game {

CleanerEntity::CleanerEntity(std::string zoneId, const ReactiveProperty<float>& speed,
                             const ReactiveProperty<float>& cleaningTime, Vector3 spawnPosition, std::string workerId)
    : _workerId(std::move(workerId))
{
    _view = Instantiate<CleanerView>(*this, ResourceMap::Prison_Templates_Characters::CharacterCleaner,
                                     Pose{spawnPosition, {}});
    _view->BuildView(speed, cleaningTime);

    auto& workLoop = AddDisposable(Make<CleanerWorkLoop>(_view->Mover(), _workerId, std::move(zoneId)));
    // Both events are hooked up before the loop runs, so that its first start is not missed.
    workLoop.OnCleaningStarted().Subscribe(*_view, [this] { _view->SetCleaning(true); });
    workLoop.OnCleaningStopped().Subscribe(*_view, [this] { _view->SetCleaning(false); });
    workLoop.RunAsync(spawnPosition, Token()).Forget();
}

void CleanerEntity::PlayUpgradeVfx()
{
    _view->PlayUpgradeCleanerVfx();
}

SceneObject& CleanerEntity::ViewTransform() const
{
    return _view->Object();
}

void CleanerEntity::OnDispose()
{
    // Gives up what the service holds under this id, which goes out of use with the worker.
    _claims->Release(_workerId);
}

CleanerStationEntity::CleanerStationEntity(std::string zoneId, const CleanerStationConfig& config)
    : StagedEntity(TargetType::CleanerStation, config.ID), _zoneId(std::move(zoneId)), _config(config)
{
}

void CleanerStationEntity::Build()
{
    CreateView<StagedView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.StagesConfigs, .currencyReceiverPlace = _config.CurrencyReceiverPlace});
}

Ref<CleanerEntity> CleanerStationEntity::FirstCleaner() const
{
    // Entries are never erased from the list, so a Ref that has become empty is passed over.
    const auto first = std::ranges::find_if(_cleaners, [](const auto& cleaner) { return static_cast<bool>(cleaner); });
    return first == _cleaners.end() ? nullptr : *first;
}

Owned<StageEntity> CleanerStationEntity::CreateStage(int stageIndex, SceneObject& view)
{
    // Comes first, so that a cleaner hired by this stage is built with the improved values.
    ApplyStageUpgrades(stageIndex);

    auto stage = Make<StageEntity>(view);
    if (const CleanerStationStageConfig& config = _config.StagesConfigs.at(stageIndex); config.CreateCleaner) {
        // The stage index keeps the ids apart within a station: a station A gives FreeCleaner_A_0
        // and FreeCleaner_A_1.
        const std::string workerId = fmt::format("FreeCleaner_{0}_{1}", Id(), stageIndex);
        _cleaners.emplace_back(
            stage->AddDisposable(Make<CleanerEntity>(_zoneId, _speed, _cleaningTime, config.Position, workerId)));
    }
    return stage;
}

void CleanerStationEntity::ApplyStageUpgrades(int stageIndex)
{
    const std::vector<CleanerUpgradeContent>& upgrades = _workersContent->FreeCleaners.Upgrades;
    if (stageIndex >= std::ssize(upgrades))
        throw std::runtime_error(
            fmt::format("Workers.FreeCleaners.Upgrades has no entry for stage {} of '{}'", stageIndex, Id()));

    const CleanerUpgradeContent& upgrade = upgrades[stageIndex];
    // Entries are steps on top of the earlier stages, not totals: a speed of 2 with an increase of
    // 0.5 becomes 2.5. The max with 0 turns a negative step into none, so no stage makes the
    // cleaners slower. Those already hired get the new values through their views' subscriptions.
    _speed.Set(_speed.Value() + std::max(upgrade.IncreaseSpeedValue, 0.f));
    _cleaningTime.Set(_cleaningTime.Value() - std::max(upgrade.DecreaseCleaningTime, 0.f));
}

} // namespace Game
