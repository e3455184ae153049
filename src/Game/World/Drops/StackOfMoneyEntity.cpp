#include "Game/World/Drops/StackOfMoneyEntity.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/StackOfMoneyConfig.h"
#include "Game/Data/Saved/StackOfMoneySaveData.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Drops/DropItemService.h"

namespace Game {

namespace {

constexpr float FLIGHT_TIME = 0.4f;
constexpr float FLIGHT_UP_TIME = 0.1f;
constexpr float ITEM_FLIGHT_SHIFT_Y = 0.2f;

} // namespace

StackOfMoneyEntity::StackOfMoneyEntity(std::string inventoryItem, std::string placement,
                                       const StackOfMoneyConfig& config)
    : MapEntity(TargetType::ItemStack, config.ID),
      _inventoryItem(std::move(inventoryItem)),
      _placement(std::move(placement)),
      _config(config)
{
}

void StackOfMoneyEntity::Build()
{
    if (_config.Rows < 1 || _config.Cols < 1 || _config.MaxCountOfMoney < 1)
        throw std::runtime_error(
            fmt::format("The stack '{}' needs Rows, Cols and MaxCountOfMoney of at least 1", Id()));

    _view = Instantiate(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    Restore();
}

void StackOfMoneyEntity::Restore()
{
    const StackOfMoneyState saved = _saves->GetMoneyStackState(Id());
    if (saved.VisualItemsCount <= 0 || saved.SavedMoneyAmount <= 0)
        return;

    const int count = std::min(saved.VisualItemsCount, _config.MaxCountOfMoney);
    const int each = saved.SavedMoneyAmount / count;
    for (int i = 1; i < count; ++i)
        CreateBill(static_cast<float>(each), _config.Position);
    CreateBill(static_cast<float>(saved.SavedMoneyAmount - each * (count - 1)), _config.Position);
}

void StackOfMoneyEntity::CreateMoney(float value, Vector3 startPosition)
{
    if (std::ssize(_bills) < _config.MaxCountOfMoney) {
        CreateBill(value, startPosition);
    } else {
        _bills.front().entity->AddValueToExistingItem(value);
        _bills.front().value += value;
    }
    Save();
    _onValueChanged.Emit();
}

int StackOfMoneyEntity::TotalValue() const
{
    double total = 0;
    for (const Bill& bill : _bills)
        total += bill.value;
    return static_cast<int>(std::min<double>(total, std::numeric_limits<int>::max()));
}

void StackOfMoneyEntity::CreateBill(float value, Vector3 startPosition)
{
    DropItemEntity& bill = _dropItems->CreateDropItemEntity({startPosition, {_inventoryItem, value}, _placement}, true);
    // Its value is in our save. If it stayed behind, the player would have it twice.
    bill.EndWith(*this);
    _bills.push_back({bill, value});

    DropItemView& view = bill.View();
    SceneObject& object = view.Object();
    object.SetLocalScale(object.LocalScale() * _config.ItemsScale);
    object.SetRotation(_config.Rotation);

    const size_t place = TakePlace();
    const Tween flight = FlyToPlace(object, PositionOf(place, view.Size()));
    view.OnItemStartCollecting().SubscribeOnce(*this, [this, place, flight] {
        flight.Kill();
        _isPlaceTaken[place] = false;
    });
    view.OnItemCollected().Subscribe(*this, [this, &bill](ICurrencyCollector&) { HandleDelivered(bill); });
}

void StackOfMoneyEntity::HandleDelivered(DropItemEntity& bill)
{
    std::erase_if(_bills, [&](const Bill& each) { return each.entity == &bill; });
    Save();
    _onValueChanged.Emit();
}

size_t StackOfMoneyEntity::TakePlace()
{
    const size_t place = std::find(_isPlaceTaken.begin(), _isPlaceTaken.end(), false) - _isPlaceTaken.begin();
    if (place == _isPlaceTaken.size())
        _isPlaceTaken.push_back(true);
    _isPlaceTaken[place] = true;
    return place;
}

Vector3 StackOfMoneyEntity::PositionOf(size_t place, Vector3 billSize) const
{
    const size_t row = place % _config.Rows;
    const size_t column = place / _config.Rows % _config.Cols;
    const size_t floor = place / _config.Rows / _config.Cols;
    const Vector3 step = billSize + Vector3(_config.DistanceBtwCols, _config.DistanceBtwFlor, _config.DistanceBtwRows);
    return _config.FirstMoneyPosition + _config.Rotation * (step * Vector3(column, floor, row));
}

Tween StackOfMoneyEntity::FlyToPlace(SceneObject& bill, Vector3 position) const
{
    using namespace Tweens;
    if (_config.AnimationType == ItemAnimationType::None)
        return {};
    if (_config.AnimationType == ItemAnimationType::Linear)
        return Move(bill, position, FLIGHT_TIME);

    const float top = std::max(position.y, bill.Position().y) + ITEM_FLIGHT_SHIFT_Y;
    return Sequence(bill)
        .Insert(0, Move(bill, X, position.x, FLIGHT_TIME))
        .Insert(0, Move(bill, Z, position.z, FLIGHT_TIME))
        .Insert(0, Move(bill, Y, top, FLIGHT_UP_TIME).SetEase(Ease::OutSine))
        .Insert(FLIGHT_UP_TIME, Move(bill, Y, position.y, FLIGHT_TIME - FLIGHT_UP_TIME).SetEase(Ease::InOutSine));
}

void StackOfMoneyEntity::Save()
{
    _saves->SetMoneyStackState(Id(), {static_cast<int>(_bills.size()), TotalValue()});
}

} // namespace Game
