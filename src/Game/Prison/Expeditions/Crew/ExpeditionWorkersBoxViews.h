#pragma once

#include "Engine/Canvas/Graphic.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxSaveService.h"
#include "Game/Services/Screens/BaseTooltip.h"

#include <map>
#include <memory>
#include <vector>

namespace Engine {
class Template;
} // namespace Engine

namespace Game {

class InGameButtonsHudUIService;
class LocalizedText;
class RewardItemCell;
struct InventoryContent;

/// Somewhere below it lies the `PlayerTriggerable` of its tooltip.
class ExpeditionWorkersBoxView final : public DisposableComponent {
public:
    const std::vector<Ref<SceneObject>>& WorkersRestPoints() const { return _workersRestPoints; }
    SceneObject& TooltipRoot() const { return *_tooltipRoot; }
    SceneObject& CurrencyAnimationRoot() const { return *_currencyAnimationRoot; }

    /// From 0, which shows no fill stage, to 1, which shows the last.
    void SetFilledPercent(float percent);

private:
    std::vector<Ref<SceneObject>> _workersRestPoints;
    Ref<SceneObject> _tooltipRoot;
    Ref<SceneObject> _currencyAnimationRoot;
    std::vector<Ref<SceneObject>> _fillStages;
    BOOST_DESCRIBE_CLASS(ExpeditionWorkersBoxView, (DisposableComponent), (), (),
                         (_workersRestPoints, _tooltipRoot, _currencyAnimationRoot, _fillStages))
};

/// Lists what lies in the box, below a line that says how full it is.
class ExpeditionsTooltipResourcesBoxState final : public BaseTooltip {
public:
    void BuildView(FollowPositionData followData, int maxItemsCount);
    void ShowItems(const ItemCounts& items);

private:
    Ref<LocalizedText> _amountText;
    Color _boxFilledColor;
    /// Its grid makes the rows.
    Ref<SceneObject> _rowsRoot;
    std::shared_ptr<const Template> _cellTemplate;
    BOOST_DESCRIBE_CLASS(ExpeditionsTooltipResourcesBoxState, (BaseTooltip), (), (),
                         (_amountText, _boxFilledColor, _rowsRoot, _cellTemplate))

    Inject<const InventoryContent> _inventoryContent;
    std::map<std::string, Ref<RewardItemCell>> _cells;
    Color _defaultColor;
    int _maxItemsCount = 0;
};

/// The banner that says that the box is full.
class ExpeditionWorkersBoxHudNotificationEntity final : public BaseDisposable {
public:
    /// In place of one that still shows.
    void ShowNotification();

private:
    Inject<InGameButtonsHudUIService> _hud;
    Owned<BaseDisposable> _banner{*this};
};

} // namespace Game
