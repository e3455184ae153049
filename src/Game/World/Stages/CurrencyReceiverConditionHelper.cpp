#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/DistanceExtensions.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/ObjectsHelper.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

namespace {

constexpr float FocusStay = 1.5f;
constexpr float SecondsBeforeArrows = 0.3f;

std::optional<int> RequiredPrisonLevel(const UpgradesV2Content& content, const std::string& id)
{
    const auto building = content.Buildings.find(id);
    if (building == content.Buildings.end() || !building->second.Stages.contains(0))
        return {};
    const UpgradeCondition& condition = building->second.Stages.at(0).ConditionForUpgrade;
    if (condition.UpgradeType != UpgradeCondition::Type::PrisonLevel)
        return {};
    return condition.Level;
}

} // namespace

CurrencyReceiverConditionHelper::CurrencyReceiverConditionHelper(std::string id, Vector3 roomPosition,
                                                                 const Obstacles& obstacles, FindObstacle findObstacle)
    : _id(std::move(id)), _roomPosition(roomPosition), _alive(obstacles), _findObstacle(std::move(findObstacle))
{
    std::erase_if(_alive, [this](const auto* obstacle) { return _tracker->IsDestroyed(obstacle->BitIndex); });
    _tracker->OnDestroyed().Subscribe(*this, [this](const DestructibleObjectConfig& destroyed) {
        std::erase_if(_alive, [&](const auto* obstacle) { return obstacle->ID == destroyed.ID; });
        SetState();
    });
    _levelUp->OnLevelChanged().Subscribe(*this, [this] { SetState(); });
    SetState();
}

ReceiverLockData CurrencyReceiverConditionHelper::CurrentLock() const
{
    if (const auto level = RequiredPrisonLevel(*_content, _id); level && _levelUp->Level() < *level)
        return {ReceiverLockCondition::PrisonLevel, *level};
    if (!_upgrades->IsUnlocked(_id) && !_alive.empty())
        return {ReceiverLockCondition::DestructibleObjects};
    return {};
}

void CurrencyReceiverConditionHelper::SetState()
{
    const ReceiverLockData lock = CurrentLock();
    _receivingBlocked.Set(lock.ConditionType != ReceiverLockCondition::None);
    _unlockCondition.Set(lock);
}

Vector3 CurrencyReceiverConditionHelper::FocusTarget() const
{
    const Vector3 player = _player->PlayerView()->Object().Position();
    const auto closest = DistanceExtensions::GetClosest(_alive, &DestructibleObjectConfig::Position, player);
    return closest ? (*closest)->Position : _roomPosition;
}

Task<> CurrencyReceiverConditionHelper::ShowRoomAndObjectsAsync()
{
    _arrows->HideAll();
    const auto arrived = std::make_shared<bool>(false);
    _camera->Focus(FocusCameraCommand(FocusTarget(), FocusStay, [arrived] { *arrived = true; }));
    co_await Until([&] { return *arrived; });

    for (const DestructibleObjectConfig* obstacle : _alive) {
        if (DestructibleObjectEntity* entity = _findObstacle ? _findObstacle(obstacle->ID) : nullptr)
            entity->PlayShowEffect();
    }
    co_await Seconds(SecondsBeforeArrows);
    _arrows->ShowArrowForGroup(ObjectsHelper::BuildStackArrowData(*_entities, *_tracker, _alive));
}

} // namespace Game
