#include "Game/World/Stages/CurrencyReceiverView.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Keys/LocalizationKeys.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Characters/IDestroyerMover.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/StageSign.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

namespace {

constexpr float BlockedAlpha = 0.5f;
constexpr float OccupiedScale = 1.15f;
// More than a twitch of the thumb.
constexpr float ShortestStep = 0.3f;

// Just long enough to turn the steps of single dollars into a flow.
constexpr float FillSeconds = 0.08f;

} // namespace

void CurrencyReceiverRewardCell::BuildView(const AssetLink<Sprite>& icon, int value)
{
    _image->SetSprite(icon.Path());
    UpdateValue(value);
}

void CurrencyReceiverRewardCell::UpdateValue(int value)
{
    _value = value;
    _text->SetValue(IntExtends::ToFormatNumber(static_cast<float>(value)));
    _text->Object().SetActive(value > 0);
    _checkMark->SetActive(value <= 0);
    _image->SetAlpha(value > 0 ? 1 : _completedAlpha);
}

void CurrencyReceiverView::BuildView(std::shared_ptr<const CostTracker> cost, const UpgradeV2Stage& stage,
                                     const CurrencyReceiverConditionHelper& condition)
{
    _cost = std::move(cost);
    _condition = condition;
    _title = stage.Title;
    _sign->BuildView(stage);
    _fill->SetFillAmount(PaidShare());

    condition.ReceivingBlocked().Subscribe(*this, [this](bool blocked) { SetBlockedStateView(blocked); });
    condition.UnlockCondition().Subscribe(*this,
                                          [this](ReceiverLockData lock) { HandleLockChanged(lock.ConditionType); });
    _cost->Left().OnCostChanged().Subscribe(*this, [this] { UpdateCurrencies(); });
    WatchPlayer();
}

const Cost& CurrencyReceiverView::LeftToPay() const
{
    return _cost->Left();
}

std::vector<std::string> CurrencyReceiverView::ResourcesToTrigger() const
{
    std::vector<std::string> items;
    for (const Price& price : _cost->Left().Price) {
        if (price.value > 0)
            items.push_back(price.id);
    }
    return items;
}

void CurrencyReceiverView::WatchPlayer()
{
    const Collider& trigger = Object().GetComponent<Collider>();
    trigger.OnTriggerEnter.Subscribe(*this, [this](Collider& other) {
        const auto* player = other.Object().GetComponentOrNull<PlayerView>();
        if (!player)
            return;
        _stoodAt = other.Object().Position();
        if (!player->Mover().IsStationary())
            SetOccupied(true);
    });
    trigger.OnTriggerStay.Subscribe(*this, [this](Collider& other) {
        if (!_isOccupied && other.Object().GetComponentOrNull<PlayerView>() &&
            glm::distance(other.Object().Position(), _stoodAt) >= ShortestStep)
            SetOccupied(true);
    });
    trigger.OnTriggerExit.Subscribe(*this, [this](Collider& other) {
        if (other.Object().GetComponentOrNull<PlayerView>())
            SetOccupied(false);
    });
}

void CurrencyReceiverView::SetOccupied(bool occupied)
{
    _isOccupied = occupied;
    ScalePad(occupied ? OccupiedScale : 1);
    (occupied ? _onPlayerEntered : _onPlayerLeft).Emit();
}

void CurrencyReceiverView::ScalePad(float scale)
{
    _padScaling.Kill();
    _padScaling = Tweens::Scale(*_pad, scale, 0.2f).SetEase(Ease::OutBack);
}

void CurrencyReceiverView::SetBlockedStateView(bool blocked)
{
    for (const Ref<CanvasGroup>& group : _canvasGroups)
        group->SetAlpha(blocked ? BlockedAlpha : 1);
    UpdateView();
    if (!blocked)
        RestartAnimator();
}

void CurrencyReceiverView::HandleLockChanged(ReceiverLockCondition lock)
{
    const ReceiverLockCondition before = std::exchange(_lastLock, lock);
    if (before == ReceiverLockCondition::PrisonLevel && lock == ReceiverLockCondition::DestructibleObjects)
        RestartAnimator();
    UpdateView();
}

void CurrencyReceiverView::RestartAnimator()
{
    if (!_animator)
        return;
    _animator->Rebind();
    _animator->Advance(0);
}

ReceiverViewType CurrencyReceiverView::WantedViewType() const
{
    if (_condition->ReceivingBlocked().Value()) {
        const bool byRubble =
            _condition->UnlockCondition().Value().ConditionType == ReceiverLockCondition::DestructibleObjects;
        return byRubble ? ReceiverViewType::Blocked : ReceiverViewType::Locked;
    }
    const Cost& left = _cost->Left();
    if (left.Price.size() > 1)
        return ReceiverViewType::Resources;
    return left.IsZero() ? ReceiverViewType::Free : ReceiverViewType::Default;
}

void CurrencyReceiverView::UpdateView()
{
    const ReceiverViewType wanted = WantedViewType();
    if (std::exchange(_viewType, wanted) == wanted)
        return;

    const auto layout = std::ranges::find(_layouts, wanted, &CellVariationByState::ViewType);
    if (layout == _layouts.end())
        throw std::runtime_error(fmt::format("{} has no layout '{}'", Object().Path(), EnumName(wanted)));

    _rewardCells.clear();
    const std::vector<ReceiverCellType>& cells = layout->PossibleCells;
    for (size_t i = 0; i < _rows.size(); ++i) {
        SceneObject& row = *_rows[i];
        row.DestroyChildren();
        row.SetActive(true);
        if (i < cells.size())
            FillRow(row, cells[i], i + 1 == cells.size());
        row.SetActive(!row.Children().empty());
    }
}

void CurrencyReceiverView::FillRow(SceneObject& row, ReceiverCellType type, bool isLast)
{
    const std::vector<Price>& prices = _cost->Left().Price;
    switch (type) {
    case ReceiverCellType::None: break;
    case ReceiverCellType::Text: {
        const bool isClosed = _viewType == ReceiverViewType::Locked || _viewType == ReceiverViewType::Blocked;
        const std::string heading = isClosed ? LocalizationKeys::upgrade_receiver_blocked : _title;
        SpawnCell(row, type).GetComponent<LocalizedText>().SetValue(isLast ? LocalizationKeys::rv_free : heading);
        break;
    }
    case ReceiverCellType::Small:
        for (const Price& price : prices) {
            if (!IsCurrency(price))
                SpawnPriceCell(row, type, price);
        }
        break;
    case ReceiverCellType::Big: {
        // A price of a single item stands large, whatever that is.
        const auto big =
            std::ranges::find_if(prices, [&](const Price& price) { return prices.size() == 1 || IsCurrency(price); });
        if (big != prices.end())
            SpawnPriceCell(row, type, *big);
        break;
    }
    case ReceiverCellType::Lock:
    case ReceiverCellType::Blocked: SpawnCell(row, type); break;
    }
}

SceneObject& CurrencyReceiverView::SpawnCell(SceneObject& row, ReceiverCellType type)
{
    const auto config = std::ranges::find(_cellConfigs, type, &ReceiverCellConfig::CellType);
    if (config == _cellConfigs.end())
        throw std::runtime_error(fmt::format("{} has no cell '{}'", Object().Path(), EnumName(type)));
    return *Instantiate(*this, config->Template, row);
}

void CurrencyReceiverView::SpawnPriceCell(SceneObject& row, ReceiverCellType type, const Price& price)
{
    auto& cell = SpawnCell(row, type).GetComponent<CurrencyReceiverRewardCell>();
    cell.BuildView(_inventoryContent->GetItem(price.id).IconLink, price.WholeUnits());
    _rewardCells[price.id] = cell;
}

bool CurrencyReceiverView::IsCurrency(const Price& price) const
{
    return _inventoryContent->GetRewardType(price.id) == InventoryType::Currency;
}

void CurrencyReceiverView::UpdateCurrencies()
{
    for (const auto& [item, cell] : _rewardCells)
        cell->UpdateValue(_cost->Left().GetValueByIdOrZero(item));

    _filling.Kill();
    _filling = Tweens::Property<&Image::FillAmount, &Image::SetFillAmount>(*_fill, PaidShare(), FillSeconds);
}

// Each item counts alike: 3,000 dollars would else make 8 planks look like nothing.
float CurrencyReceiverView::PaidShare() const
{
    float shares = 0;
    int items = 0;
    for (const Price& price : _cost->Initial().Price) {
        if (price.WholeUnits() <= 0)
            continue;
        shares += 1 - static_cast<float>(_cost->Left().GetValueByIdOrZero(price.id)) / price.WholeUnits();
        ++items;
    }
    return items > 0 ? shares / items : 0;
}

} // namespace Game
