#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/World/Stages/SpendHelper.h"

namespace Game {

class AnalyticsContextService;
class CostHistoryService;
class CostTracker;
class CurrencyReceiverConditionHelper;
class CurrencyReceiverView;
class FXService;
class IAudioService;
class IVibrationService;
class NotEnoughTooltip;
class TutorialSaveService;
class UIRoots;
class UpgradeLockedTooltip;
class UpgradesService;
struct CurrencyReceiverPlaceConfig;
struct GeneralContent;
struct UpgradeV2Stage;

/// The pay spot of one stage. The player walks onto it and stands still, and his money flows until the price is paid or
/// he has none left. What he has paid stays paid.
class CurrencyReceiverEntity final : public BaseDisposable {
public:
    /// `onComplete` is to end the spot.
    CurrencyReceiverEntity(const std::string& id, const UpgradeV2Stage& stage, const CurrencyReceiverPlaceConfig& place,
                           CurrencyReceiverConditionHelper& condition, std::function<void()> onComplete);

    /// Tells analytics what the money went for.
    const std::string& GetPlacement() const;

private:
    void CreateViews(const CurrencyReceiverPlaceConfig& place);
    void EveryUpdate();
    void ExplainLock();
    void HandleCostDecrease(const Cost& amount);
    void HandleStop(StopReason reason);
    void Complete();
    bool MayShowNotEnoughTooltip() const;
    void ReceivingBlockedStateChanged(bool blocked);
    void CountAsAvailable(bool available);
    void OnDispose() override { CountAsAvailable(false); }

    Inject<IVibrationService> _vibration;
    Inject<IAudioService> _audio;
    Inject<FXService> _effects;
    Inject<UpgradesService> _upgrades;
    Inject<AnalyticsContextService> _analyticsContext;
    Inject<CostHistoryService> _costHistory;
    Inject<UIRoots> _uiRoots;
    Inject<InventoryService> _inventory;
    Inject<GeneralContent> _general;
    Inject<TutorialSaveService> _tutorial;

    std::shared_ptr<CostTracker> _costTracker;
    const UpgradeV2Stage& _stage;
    Ref<CurrencyReceiverConditionHelper> _condition;
    std::function<void()> _onComplete;
    Owned<SpendHelper> _spendHelper{*this};
    Ref<CurrencyReceiverView> _view;
    Ref<NotEnoughTooltip> _notEnoughTooltip;
    Ref<UpgradeLockedTooltip> _lockedTooltip;
    bool _isCounted = false;
};

} // namespace Game
