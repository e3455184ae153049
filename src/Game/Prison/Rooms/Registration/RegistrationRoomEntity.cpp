/*
 * Sets up the registration room in one pass: view, stages with their desks, money pile and queues.
 * After that it acts on release rewards, which it turns into bills on the pile. Desks belong to
 * their stage, while the pile, the queues and the rubble belong to the room.
 */
#include "Game/Prison/Rooms/Registration/RegistrationRoomEntity.h"

#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Rooms/PayInBills.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Queues/QueueEntity.h"
#include "Game/Prison/Rooms/Registration/RegistrationPlaceEntity.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"

namespace Game {

namespace {

// Bills start half a unit above the first place of the pile.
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
                  // No upgrade takes a desk away: prisoners may be on their way to it.
                  .disposeStage = [](int) {},
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace});

    // The reward handler dereferences the pile, so it is spawned before the subscription.
    _stackOfMoney = Spawn<StackOfMoneyEntity>(InventoryItems::Dollar, "registration", _config.StackOfMoneyConfig);
    _prisoners->ReceivePrisonerReleaseRewardTrigger.SubscribeWithSkip(
        *this, [this](const Price& reward) { SpawnReleaseRewardMoney(reward); });

    // The queues have no room ID, and their offers carry that empty value. Each queue refers to
    // its config, hence the reference in the loop. Prisoners may set out for a position while its
    // queue is still being constructed.
    for (const QueueConfig& queue : _config.QueueConfigs)
        AddDisposable(Make<QueueEntity>(std::nullopt, queue));
}

Owned<StageEntity> RegistrationRoomEntity::CreateStage(int stageIndex, SceneObject& view)
{
    const RegistrationRoomStageConfig& config = _config.RegistrationRoomStageConfig.at(stageIndex);
    auto stage = Make<StageEntity>(view);
    // Added to the stage and not to the room, so a desk lasts as long as its stage.
    for (const RegistrationPlaceConfig& desk : config.RegistrationPlaceConfigs)
        stage->AddDisposable(Spawn<RegistrationPlaceEntity>(desk));
    _rubble.Spawn(config.DestructibleObjectConfigs);
    return stage;
}

void RegistrationRoomEntity::SpawnReleaseRewardMoney(const Price& reward)
{
    PayInBills(*_stackOfMoney, reward.value, _config.StackOfMoneyConfig.FirstMoneyPosition + BillDrop);
}

} // namespace Game
