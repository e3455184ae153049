#include "Game/Prison/Rooms/Registration/RegistrationRoomEntity.h"

#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Queues/QueueEntity.h"
#include "Game/Prison/Rooms/Registration/RegistrationPlaceEntity.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"

#include <cmath>

namespace Game {

namespace {

constexpr float BillValue = 10;
constexpr Vector3 BillDrop{0, 0.5f, 0};

} // namespace

RegistrationRoomEntity::RegistrationRoomEntity(const RegistrationRoomConfig& config)
    : StagedEntity(TargetType::RegistrationRoom, config.ID), _config(config)
{
}

void RegistrationRoomEntity::Build()
{
    CreateView<StagedView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.RegistrationRoomStageConfig,
                  .initialStageIndex = _config.InitialStageIndex,
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace});

    _stackOfMoney = Spawn<StackOfMoneyEntity>(InventoryItems::Dollar, "registration", _config.StackOfMoneyConfig);
    _prisoners->ReceivePrisonerReleaseRewardTrigger.SubscribeWithSkip(
        *this, [this](const Price& reward) { SpawnReleaseRewardMoney(reward); });

    for (const QueueConfig& queue : _config.QueueConfigs)
        AddDisposable(Make<QueueEntity>(std::nullopt, queue));
}

Owned<StageEntity> RegistrationRoomEntity::CreateStage(int stageIndex, SceneObject& view)
{
    const RegistrationRoomStageConfig& config = _config.RegistrationRoomStageConfig.at(stageIndex);
    auto stage = Make<StageEntity>(view);
    for (const RegistrationPlaceConfig& desk : config.RegistrationPlaceConfigs)
        stage->AddDisposable(Spawn<RegistrationPlaceEntity>(desk));
    return stage;
}

void RegistrationRoomEntity::SpawnReleaseRewardMoney(const Price& reward)
{
    // A bill delivers no cents. On the pile they would add up to dollars that only a restart makes real.
    const float dollars = std::floor(reward.value);
    const float billCount = std::ceil(dollars / BillValue);
    if (!std::isfinite(billCount))
        return;

    const Vector3 start = _config.StackOfMoneyConfig.FirstMoneyPosition + BillDrop;
    for (int bill = 0; bill < billCount; ++bill)
        _stackOfMoney->CreateMoney(std::min(dollars - BillValue * bill, BillValue), start);
}

} // namespace Game
