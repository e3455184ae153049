#include "Game/World/Player/PlayerView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Physics/CharacterController.h"
#include "Engine/Render/Camera.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/PlayerContent.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Services/Screens/StaysSeen.h"
#include "Game/World/Characters/CurrencyCollectorView.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Gear/ToolsView.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Player/FadesOverWarden.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerMover.h"
#include "Game/World/Player/PlayerResourcesHudTriggerView.h"

namespace Game {

namespace {

constexpr float GasFillSeconds = 0.1f;

// He is not put right for less than this.
constexpr float PlaceTolerance = 0.1f;
constexpr float AngleTolerance = 5;
constexpr float TurnSeconds = 0.5f;

std::out_of_range UnknownType(ActionPointType type)
{
    return std::out_of_range("actionPointType: The player knows no action point of the type " +
                             std::to_string(static_cast<int>(type)) + ".");
}

} // namespace

void PlayerView::BuildView()
{
    _toolsView = Object().GetComponent<Game::ToolsView>();
    _toolsView->BuildView(true);

    _currencyCollectorView = Object().GetComponentInChildren<Game::CurrencyCollectorView>();
    _currencyCollectorView->BuildView();

    _mover = Make<PlayerMover>(Object().GetComponent<CharacterController>());

    _animationView = Object().GetComponentInChildren<DestroyerAnimationView>();
    _animationView->BuildView(true);
    _mover->Speed().Subscribe(*this, [this](float speed) { _animationView->SetPlayerSpeed(speed); });

    Object().GetComponentInChildren<PlayerResourcesHudTriggerView>().BuildView();
    BuildCarrying();
}

void PlayerView::BuildCarrying()
{
    _itemCarryingEntity = Make<Game::ItemCarryingEntity>(*_itemCarryingView, _content->MaxHoldingItems,
                                                         ItemCarrierType::Player, true, true, &_mover->Speed());
    _itemCarryingEntity->Items().OnCountChanged().Subscribe(
        *this, [this](int count) { _animationView->SetIsCarrying(count > 0); });
}

void PlayerView::LateUpdate()
{
    // He appears before the camera does.
    if (Camera::MainOrNull())
        FadesOverWarden::FadeAll(Object().GetComponent<StaysSeen>().ScreenRect());
}

float PlayerView::CurrentSpeed() const
{
    return _mover->Speed().Value();
}

float PlayerView::GetActionPointDetectorDataByType(ActionPointType type, const std::string& actionPointId) const
{
    switch (type) {
    case ActionPointType::Registration: return static_cast<float>(_content->RegistrationTime);
    case ActionPointType::Cleaning: return _content->CleaningTime;
    case ActionPointType::ProductionStation: return InputTimeOfStation(actionPointId);
    case ActionPointType::NeedsStation: return static_cast<float>(_content->ServingTime);
    case ActionPointType::SupplyUnit: return static_cast<float>(_content->SupplyProductionTime);
    case ActionPointType::Fix: return _content->FixingTime;
    case ActionPointType::RescueWorker: return _content->RescueWorkerTime;
    case ActionPointType::GasStation: return GasFillSeconds;
    case ActionPointType::Safe:
    case ActionPointType::ExpeditionsTravel:
    case ActionPointType::ExpeditionsBox: return 0;
    case ActionPointType::None: break;
    }
    throw UnknownType(type);
}

float PlayerView::InputTimeOfStation(const std::string& actionPointId) const
{
    for (const ProductionStationConfig* station : _configSearch->ConfigCache().ProductionStations) {
        const auto& point = station->Accumulator.ActionPointConfig;
        if (point && point->ID == actionPointId)
            return _stationsContent->Stations.at(station->ID).InputTime;
    }
    throw std::runtime_error("No production station of this level has the action point '" + actionPointId + "'.");
}

bool PlayerView::CanInteractWithActionPointByType(ActionPointType type) const
{
    using enum ActionPointType;
    if (type == Registration || type == Cleaning || (type >= ProductionStation && type <= ExpeditionsBox))
        return true;
    throw UnknownType(type);
}

void PlayerView::StartInteraction(ActionPointType, const ActionPointInteractionAnimationData* animation)
{
    _mover->SetIsAtWork(true);
    if (!animation)
        return;

    const auto& [trigger, position, rotation] = *animation;
    if (position && glm::distance(Object().Position(), *position) > PlaceTolerance)
        _mover->MoveToPosition(*position);
    if (rotation && AngleBetween(Object().Rotation(), *rotation) > AngleTolerance)
        Tweens::Rotate(Object(), *rotation, TurnSeconds);
    if (trigger)
        _animationView->SetAnimationBool(*trigger, true);
}

void PlayerView::StopInteraction(ActionPointType, const ActionPointInteractionAnimationData* animation)
{
    _mover->SetIsAtWork(false);
    if (animation && animation->AnimationTriggerName)
        _animationView->SetAnimationBool(*animation->AnimationTriggerName, false);
}

IDestroyerMover& PlayerView::Mover() const
{
    return *_mover;
}

bool PlayerView::CanDestroy() const
{
    return _itemCarryingEntity->Items().IsEmpty();
}

void PlayerView::CollectDropItem(const Price& price, std::string_view analyticsPlacement)
{
    _inventory->Add(price, analyticsPlacement);
}

} // namespace Game
