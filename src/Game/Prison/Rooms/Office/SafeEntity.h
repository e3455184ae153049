#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Map/OfficeRoomConfig.h"
#include "Game/World/Stages/UpgradableEntity.h"

namespace Game {

class ActionPointEntity;
class AnalyticsContextService;
class DropItemService;
class FeaturesService;
class GlobalSaveService;
class PrisonersProperties;
class SafeNotificationHudUIEntity;
class SafeTooltipEntity;
class SafeView;
struct GeneralContent;
struct PrisonersContent;
struct SafeContent;
struct UpgradesV2Content;

/// Collects the rent of the contented prisoners, up to the capacity of its stage, once the feature `Safe` is on. The
/// player empties it at its action point.
class SafeEntity final : public UpgradableEntity {
public:
    explicit SafeEntity(const SafeConfig& config);

    void Build() override;

    const SafeConfig& Config() const { return _config; }
    int CurrentAmount() const { return _amount.Value(); }
    /// 0 while none of its stages so far has a level in the content.
    int CurrentMaxSafeCapacity() const { return _capacity.Value(); }
    const Subject<>& OnPlayerClaimed() const { return _onPlayerClaimed; }

    /// As much of it as fits.
    void ForceAddMoney(int moneyCount);

private:
    void CreateView();
    void Load();
    void CreateStage(int stageIndex);
    void StartPaymentTimer();
    float RentFor(int seconds) const;
    void CollectPayment(int seconds);
    void Claim();
    void SetCurrentAmount(int amount);
    void ShowFill();
    void OfferClaim();
    void ReportState();

    Inject<const PrisonersContent> _prisonersContent;
    Inject<const SafeContent> _safeContent;
    Inject<const UpgradesV2Content> _upgradesContent;
    Inject<const GeneralContent> _generalContent;
    Inject<const PrisonersProperties> _prisoners;
    Inject<const FeaturesService> _features;
    Inject<DropItemService> _dropItems;
    Inject<GlobalSaveService> _saves;
    Inject<AnalyticsContextService> _analyticsContext;

    const SafeConfig& _config;
    ReactiveProperty<int> _amount{*this};
    ReactiveProperty<int> _capacity{*this};
    ReactiveProperty<float> _progress{*this};
    ReactiveProperty<float> _secondsToNextPayment{*this};
    Subject<> _onPlayerClaimed{*this};
    /// What the last payment or gift has added.
    int _lastIncome = 0;

    Ref<SafeView> _view;
    Owned<SafeTooltipEntity> _tooltip{*this};
    Owned<ActionPointEntity> _actionPoint{*this};
    Owned<SafeNotificationHudUIEntity> _notification{*this};
    Owned<BaseDisposable> _paymentTimer{*this};
};

} // namespace Game
