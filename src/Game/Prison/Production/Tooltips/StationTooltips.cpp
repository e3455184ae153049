/*
 * Fills the bubbles over a station from its content record and keeps them up to date. Each
 * BuildView sets what stays fixed, such as icons and recipe counts, and stores what the later
 * updates compare with or return to. UpdateState then switches colours, and UpdateProductionTime
 * moves the bar. The pile's count is the exception: it is refreshed by the stack's own change
 * event.
 */
#include "Game/Prison/Production/Tooltips/StationTooltips.h"

#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Prison/Production/Tooltips/GoodsLabels.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"

namespace Game {

namespace {

// Three seconds of a twelve second batch give 0.25. A craft time of zero counts as no progress,
// which avoids a division by zero.
float ShareOfBatch(float seconds, float craftTime)
{
    return craftTime > 0 ? Clamp01(seconds / craftTime) : 0;
}

} // namespace

void ProductionCapacityTooltip::BuildView(const ProductionStationContent& stationContent,
                                          StackOfMoneyEntity& stackOfMoneyEntity, FollowPositionData data)
{
    AddFollowLogic(data);
    _stack = stackOfMoneyEntity;
    // Taken before UpdateState can recolour the text, as this is the colour it returns to once
    // there is space.
    _defaultTextColor = _currentItems->GetColor();
    _resourceIcon->SetSprite(GoodsIcon(*_inventoryContent, stationContent.OutputItemId));
    _capacity->SetValue(GoodsCount(stationContent.OutputCapacity));
    // The event reports changes only, so the amount already in the pile is shown by the direct
    // call that follows.
    _stack->OnValueChanged().Subscribe(Disposables(), [this] { UpdateCurrentItems(); });
    UpdateCurrentItems();
}

void ProductionCapacityTooltip::UpdateState(bool hasSpace)
{
    _warning->SetActive(!hasSpace);
    _currentItems->SetColor(hasSpace ? _defaultTextColor : _colors->BadColor.ColorBase);
}

void ProductionCapacityTooltip::UpdateCurrentItems()
{
    _currentItems->SetValue(GoodsCount(_stack->TotalValue()));
}

void IProductionProgressTooltip::ColorBar(const ProductionRoomContent::ColorSettings& colors)
{
    _progressBase->SetColor(colors.ColorBase);
    _progressTop->SetColor(colors.ColorLight);
}

void ProductionItemsProgressTooltip::BuildView(const ProductionStationContent& stationContent, FollowPositionData data)
{
    AddFollowLogic(data);
    _craftTime = stationContent.CraftTime;
    // Read while the text still has its own colour; UpdateState puts it back when input is there
    // again.
    _defaultInputColor = _inputText->GetColor();
    _inputIcon->SetSprite(GoodsIcon(*_inventoryContent, stationContent.InputItemId));
    _outputIcon->SetSprite(GoodsIcon(*_inventoryContent, stationContent.OutputItemId));
    _inputText->SetValue(GoodsCount(stationContent.InputItemsCount));
    _outputText->SetValue(GoodsCount(stationContent.OutputItemsCount));
}

void ProductionItemsProgressTooltip::UpdateState(bool canProduce)
{
    ColorBar(canProduce ? _colors->GoodColor : _colors->BadColor);
    _inputText->SetColor(canProduce ? _defaultInputColor : _colors->BadColor.ColorBase);
}

void ProductionItemsProgressTooltip::UpdateProductionTime(float currentValue)
{
    _progressTop->SetFillAmount(ShareOfBatch(currentValue, _craftTime));
}

void ProductionTimeProgressTooltip::BuildView(const ProductionStationContent& stationContent, FollowPositionData data)
{
    AddFollowLogic(data);
    _craftTime = stationContent.CraftTime;
    _outputIcon->SetSprite(GoodsIcon(*_inventoryContent, stationContent.OutputItemId));
}

void ProductionTimeProgressTooltip::UpdateState(bool canProduce)
{
    ColorBar(canProduce ? _colors->InProgressColor : _colors->BadColor);
    // Here the output text holds the seconds left, not a count, and its normal colour is plain
    // white.
    _outputText->SetColor(canProduce ? Color{1, 1, 1, 1} : _colors->BadColor.ColorBase);
}

void ProductionTimeProgressTooltip::UpdateProductionTime(float currentValue)
{
    // Runs down where the recipe's bar runs up: 3 of 12 seconds leave it at 0.75.
    _progressTop->SetFillAmount(1 - ShareOfBatch(currentValue, _craftTime));

    // Rounded to the nearest second and never below zero: with 12 seconds, 3.4 gives 8.6 and shows
    // 9.
    const float seconds = std::round(std::max(0.f, _craftTime - currentValue));
    // Stores the new value and compares the old one, so the text is set only when the whole second
    // changes. The optional is empty at first and differs from every number, so the first call
    // writes too.
    if (std::exchange(_shownSeconds, seconds) != seconds)
        _outputText->SetValue("ui_sec", {fmt::format("{:.0f}", seconds)});
}

} // namespace Game
