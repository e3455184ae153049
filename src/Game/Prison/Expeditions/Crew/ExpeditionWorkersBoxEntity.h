#pragma once

#include "Engine/Core/Task.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxItemsHolder.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxViews.h"
#include "Game/World/Levels/MapEntity.h"
#include "Game/World/Stages/TooltipTrigger.h"

#include <optional>

namespace Game {

class ActionPointEntity;
class AnalyticsContextService;
class GroupWorkersServiceLocator;
class IAudioService;
class UIRoots;
struct ExpeditionWorkersBoxConfig;

/// The box into which the crew unloads, and which the player empties by standing before it. It appears with the crew's
/// stand; until then, only `View` and `IsBoxFilled` may be asked.
class ExpeditionWorkersBoxEntity final : public MapEntity {
public:
    explicit ExpeditionWorkersBoxEntity(const ExpeditionWorkersBoxConfig& config);
    ~ExpeditionWorkersBoxEntity() override;

    void Build() override;

    /// Null while it is not there.
    ExpeditionWorkersBoxView* View() const { return _view.Get(); }
    bool IsBoxFilled() const;
    int ItemsCount() const { return _holder->ItemsCount(); }
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override { return *_tooltipTrigger; }

    Task<> TransferItemsAsync(ExpeditionWorkerLoad& load, CancellationToken token)
    {
        return _holder->TransferItems(load, token);
    }
    /// For developers and tests.
    void ForceAddItem(const std::string& itemId, int amount) { _holder->ForceAddItem(itemId, amount); }

private:
    /// One visit of the player, for analytics.
    struct TakeOut {
        int before = 0;
        int received = 0;
        double lastTime = 0;
    };

    void Appear();
    void ShowContents();
    void HandleItemsAmountChanged();
    void HandleActionCompleted();
    void ReportFinishedTakeOut();

    Inject<const ExpeditionsContent> _content;
    Inject<GroupWorkersServiceLocator> _crews;
    Inject<UIRoots> _uiRoots;
    Inject<IAudioService> _audio;
    Inject<AnalyticsContextService> _analyticsContext;

    const ExpeditionWorkersBoxConfig& _config;
    Owned<TooltipTrigger> _tooltipTrigger{*this, Make<TooltipTrigger>()};
    Owned<ExpeditionWorkersBoxHudNotificationEntity> _notification{*this,
                                                                   Make<ExpeditionWorkersBoxHudNotificationEntity>()};
    Owned<ExpeditionWorkersBoxItemsHolder> _holder{*this};
    Owned<ActionPointEntity> _actionPoint{*this};
    Ref<ExpeditionWorkersBoxView> _view;
    Ref<ExpeditionsTooltipResourcesBoxState> _tooltip;
    bool _isTooltipWanted = false;
    bool _wasFull = false;
    std::optional<TakeOut> _takeOut;
};

} // namespace Game
