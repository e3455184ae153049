#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Subject.h"
#include "Game/World/Player/IResourcesHudTrigger.h"
#include "Game/World/Stages/CurrencyReceiverRewardCell.h"
#include "Game/World/Stages/ReceiverLockData.h"

namespace Engine {
class Animator;
class CanvasGroup;
class Collider;
class Template;
} // namespace Engine

namespace Game {

class Cost;
class CostTracker;
class CurrencyReceiverConditionHelper;
class StageSign;
struct InventoryContent;
struct Price;
struct UpgradeV2Stage;

enum class ReceiverViewType { None, Default, Resources, Locked, Free, Blocked };
BOOST_DESCRIBE_ENUM(ReceiverViewType, None, Default, Resources, Locked, Free, Blocked)

enum class ReceiverCellType { None, Text, Small, Big, Lock, Blocked };
BOOST_DESCRIBE_ENUM(ReceiverCellType, None, Text, Small, Big, Lock, Blocked)

struct ReceiverCellConfig {
    ReceiverCellType CellType = ReceiverCellType::None;
    std::shared_ptr<const Engine::Template> Template;
};
BOOST_DESCRIBE_STRUCT(ReceiverCellConfig, (), (CellType, Template))

struct CellVariationByState {
    ReceiverViewType ViewType = ReceiverViewType::None;
    /// One for each row.
    std::vector<ReceiverCellType> PossibleCells;
};
BOOST_DESCRIBE_STRUCT(CellVariationByState, (), (ViewType, PossibleCells))

/// The pay spot on the floor: what is for sale, what is left to pay or why it can't be paid. It fills as it is paid.
class CurrencyReceiverView final : public Component, public IResourcesHudTrigger {
public:
    void BuildView(std::shared_ptr<const CostTracker> cost, const UpgradeV2Stage& stage,
                   const CurrencyReceiverConditionHelper& condition);

    /// Only if he walks in. A spot that appears under his feet takes no money before he takes a step on it.
    const Subject<>& OnPlayerEntered() const { return _onPlayerEntered; }
    const Subject<>& OnPlayerLeft() const { return _onPlayerLeft; }

    ReceiverViewType ViewType() const { return _viewType; }
    const Cost& LeftToPay() const;
    std::vector<std::string> ResourcesToTrigger() const override;

private:
    void WatchPlayer();
    void SetOccupied(bool occupied);
    void ScalePad(float scale);
    void SetBlockedStateView(bool blocked);
    void HandleLockChanged(ReceiverLockCondition lock);
    void RestartAnimator();
    ReceiverViewType WantedViewType() const;
    void UpdateView();
    void FillRow(SceneObject& row, ReceiverCellType type, bool isLast);
    SceneObject& SpawnCell(SceneObject& row, ReceiverCellType type);
    void SpawnPriceCell(SceneObject& row, ReceiverCellType type, const Price& price);
    bool IsCurrency(const Price& price) const;
    void UpdateCurrencies();
    float PaidShare() const;

    /// Hovers over the spot.
    Ref<StageSign> _sign;
    Ref<Image> _fill;
    /// Grows while the player stands on it.
    Ref<SceneObject> _pad;
    /// Dimmed while it is locked.
    std::vector<Ref<CanvasGroup>> _canvasGroups;
    std::vector<Ref<SceneObject>> _rows;
    std::vector<ReceiverCellConfig> _cellConfigs;
    std::vector<CellVariationByState> _layouts;
    Ref<Animator> _animator;
    BOOST_DESCRIBE_CLASS(CurrencyReceiverView, (Component), (), (),
                         (_sign, _fill, _pad, _canvasGroups, _rows, _cellConfigs, _layouts, _animator))

    Inject<InventoryContent> _inventoryContent;

    std::shared_ptr<const CostTracker> _cost;
    Ref<const CurrencyReceiverConditionHelper> _condition;
    std::string _title;
    std::map<std::string, Ref<CurrencyReceiverRewardCell>> _rewardCells;
    ReceiverViewType _viewType = ReceiverViewType::None;
    ReceiverLockCondition _lastLock = ReceiverLockCondition::None;
    bool _isOccupied = false;
    /// Where he stood when the spot came to him.
    Vector3 _stoodAt;
    Tween _filling;
    Tween _padScaling;
    Subject<> _onPlayerEntered{*this};
    Subject<> _onPlayerLeft{*this};
};

} // namespace Game
