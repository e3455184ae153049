#include "Game/Story/Quests/QuestHudStatusBarLayouts.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/ResourceMap/Shared_UI/StatusBarResourceCellMain.h"
#include "Game/ResourceMap/Shared_UI/StatusBarResourceCellSub.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void QuestHudStatusBarLayoutMessage::Initialize(const QuestCustomDataBase& data)
{
    _text->SetValue(dynamic_cast<const QuestMessageData&>(data).Text);
}

void QuestHudStatusBarLayoutTimer::Initialize(const QuestCustomDataBase& data)
{
    const auto& timer = dynamic_cast<const QuestTimerData&>(data);
    if (timer.TimeLeft)
        _timer->BuildView(*timer.TimeLeft);
    else
        _timer->BuildView(*timer.GameTimer);
}

void QuestHudStatusBarLayoutTimer::Deinitialize()
{
    _timer->ResetState();
}

void QuestHudStatusPanelResourceCell::BuildView(const AssetLink<Sprite>& iconLink, std::function<void()> onCellClick)
{
    _iconImage->SetSprite(iconLink.Path());
    _button->OnClick().Subscribe(Disposables(), std::move(onCellClick));
}

void QuestHudStatusPanelResourceCell::UpdateValue(int left, int balance, bool isSearchable)
{
    const bool isPaid = left == 0;
    _isEnough = balance >= left;

    _amountText->SetColor(_isEnough ? _colorEnough : _colorNotEnough);
    _amountText->SetValue(IntExtends::ToFormatNumber(left));
    _amountText->Object().SetActive(!isPaid);
    _completedMark->SetActive(isPaid);
    _iconImage->SetAlpha(isPaid ? _iconFadeValue : 1);
    _iconMagnifier->SetActive(isSearchable && !isPaid);
    _button->SetInteractable(isSearchable && !isPaid);
}

void QuestHudStatusBarLayoutResources::Initialize(const QuestCustomDataBase& data)
{
    _cost = dynamic_cast<const QuestCostData&>(data).Cost;
    for (const Price& price : _cost->Price)
        _cells.push_back(CreateCells(price.id));
    // A longer price shrinks, or its end would lie under the needs counters.
    constexpr float RoomInCells = 3.3f;
    _itemsRoot->SetLocalScale(Vector3(RoomInCells / std::max(static_cast<float>(_cells.size()), RoomInCells)));

    _inventoryService->OnBalanceChanged().Subscribe(Disposables(),
                                                    [this](const InventoryChangeInfo&) { UpdateCellsText(); });
    _cost->OnCostChanged().Subscribe(Disposables(), [this] { UpdateCellsText(); });
    UpdateCellsText();
}

void QuestHudStatusBarLayoutResources::Deinitialize()
{
    Dispose();
    _cells.clear();
    _cost.reset();
}

QuestHudStatusBarLayoutResources::Cell QuestHudStatusBarLayoutResources::GetFirstNotEnoughCell() const
{
    for (const CellComplex& cells : _cells) {
        if (!cells.Main.Visual->IsEnough() && _inventoryService->IsSearchable(cells.Main.ItemId))
            return cells.Main;
    }
    return {};
}

QuestHudStatusBarLayoutResources::CellComplex QuestHudStatusBarLayoutResources::CreateCells(const std::string& itemId)
{
    CellComplex cells{CreateCell(itemId, ResourceMap::Shared_UI::StatusBarResourceCellMain, *_itemsRoot)};

    const auto& stations = _productionStationsContent->Stations;
    const auto maker = std::ranges::find(stations, itemId, [](const auto& entry) { return entry.second.OutputItemId; });
    if (maker != stations.end() && _inventoryContent->GetItemInfo(maker->second.InputItemId)) {
        cells.Sub = CreateCell(maker->second.InputItemId, ResourceMap::Shared_UI::StatusBarResourceCellSub,
                               cells.Main.Visual->PivotForSubCell());
        cells.ConversionRate = maker->second.InputItemsCount;
    }
    return cells;
}

QuestHudStatusBarLayoutResources::Cell QuestHudStatusBarLayoutResources::CreateCell(const std::string& itemId,
                                                                                    const AssetLink<Template>& look,
                                                                                    SceneObject& parent)
{
    const InventoryItem* item = _inventoryContent->GetItemInfo(itemId);
    const AssetLink<Sprite>& icon =
        item && item->IconLink.IsValid() ? item->IconLink : _inventoryContent->GetCarryItem(itemId).SpriteLink;

    const auto cell = Instantiate<QuestHudStatusPanelResourceCell>(Disposables(), look, parent);
    cell->BuildView(icon, [this, itemId] { _onItemClick.Emit(itemId); });
    return {itemId, cell};
}

void QuestHudStatusBarLayoutResources::UpdateCellsText()
{
    for (const auto& [main, sub, conversionRate] : _cells) {
        const int left = _cost->GetValueByIdOrZero(main.ItemId);
        const int balance = _inventoryService->GetBalance(main.ItemId);
        const bool isSearchable = _inventoryService->IsSearchable(main.ItemId);
        main.Visual->UpdateValue(left, balance, isSearchable);

        if (sub.Visual) {
            sub.Visual->Object().SetActive(balance < left);
            sub.Visual->UpdateValue(left * conversionRate, _inventoryService->GetBalance(sub.ItemId), isSearchable);
        }
    }
}

} // namespace Game
