#include "Game/Story/Steps/WorkerSteps.h"

#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopup.h"
#include "Game/Prison/Workers/Offers/ProductionWorkerOfferPopup.h"
#include "Game/Prison/Workers/Offers/TwoLinkedWorkersOfferPopup.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/ProductionWorkerTooltip.h"
#include "Game/ResourceMap/Shared_VFX/ProductionStationUpgrade.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Steps/HireGuide.h"
#include "Game/Story/Steps/ProductionWorkerStepHelper.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

namespace {

class ShowFreeProductionWorkerStepProcessor final : public StepProcessor<ShowFreeProductionWorkerStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto coming = ProductionWorkerStepHelper::UntilHeHasComeAsync(_step.Target, *_entities, token);
        const Ref<ProductionWorkerEntity> worker = co_await coming;
        co_await ProductionWorkerStepHelper::AppearWithCameraFocusAsync(worker, token);
    }

    void Skip(TutorialSkipReason) override
    {
        ProductionWorkerStepHelper::SkipAppear(_step.Target, *_entities, *_level);
    }

private:
    Inject<EntitySearchService> _entities;
    Inject<const LevelConfig> _level;
};

class ShowPaidProductionWorkerStepProcessor final : public StepProcessor<ShowPaidProductionWorkerStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const auto coming = ProductionWorkerStepHelper::UntilHeHasComeAsync(_step.QuestTarget(), *_entities, token);
        _worker = co_await coming;
        const bool wasTriedBefore = IsTriedOrBought();
        if (wasTriedBefore)
            _worker->AppearFromTutorial(false);
        else
            co_await ProductionWorkerStepHelper::AppearWithCameraFocusAsync(_worker, token);

        const auto opening = OpenQuestAsync<QuestBase>(_step, _lineId, token);
        const auto quest = co_await opening;
        if (!wasTriedBefore)
            co_await LeadToFreeTryAsync(token);
        quest->ForceComplete();
        // It is visiting him.
        while (_camera->CameraState() != CameraState::FollowPlayer)
            co_await NextFrame();
    }

    void Skip(TutorialSkipReason) override
    {
        ProductionWorkerStepHelper::SkipAppear(_step.QuestTarget(), *_entities, *_level);
    }

private:
    Task<> LeadToFreeTryAsync(CancellationToken token)
    {
        _ui->WhitelistPopup(UIScreenType::ProductionWorkerOfferPopup);
        _ui->WhitelistPopup(UIScreenType::TwoLinkedWorkersPopup);
        for (bool canBeTried = true; canBeTried;) {
            co_await Until([this] { return IsTriedOrBought() || !_blockers->IsBlocked(Blocker::Dispatcher); });
            if (IsTriedOrBought())
                co_return;

            ProductionWorkerTooltip& tooltip = *_worker->HireTooltip();
            const Task<> opening = _guide.PointAtTooltipAsync(
                tooltip, tooltip.PivotBuyButton(), [this] { return IsOfferOpen() || IsTriedOrBought(); }, token);
            co_await opening;

            canBeTried = _worker->IsDemoAvailable();
            if (auto* pair = _ui->GetScreen<TwoLinkedWorkersOfferPopup>(); pair && IsHis(pair->ReroutedFrom())) {
                // A pair is tried on the terms of its second worker, who may have been bought.
                canBeTried = canBeTried && pair->OffersFreeTry();
                if (canBeTried)
                    co_await PointAtFreeTryAsync(*pair, token);
            } else if (auto* own = _ui->GetScreen<ProductionWorkerOfferPopup>(); own && IsHis(own->OfferId())) {
                canBeTried = canBeTried && own->OffersFreeTry();
                if (canBeTried)
                    co_await PointAtFreeTryAsync(*own, token);
            }
            co_await Until([this] { return !IsOfferOpen(); });
        }
    }

    Task<> PointAtFreeTryAsync(auto& popup, CancellationToken token)
    {
        return _guide.PointInPopupAsync(popup, popup.PivotFreeButton(), token);
    }

    bool IsTriedOrBought() const { return _worker->IsDemoUsed() || _worker->IsHired(); }
    bool IsHis(const std::string& offerId) const { return offerId == _worker->Content().OfferId; }
    bool IsHis(const OfferConfig* offer) const { return offer && IsHis(offer->OfferID()); }

    bool IsOfferOpen() const
    {
        return _ui->HasOpenedScreen(UIScreenType::ProductionWorkerOfferPopup) ||
               _ui->HasOpenedScreen(UIScreenType::TwoLinkedWorkersPopup);
    }

    Inject<EntitySearchService> _entities;
    Inject<LevelCameraService> _camera;
    Inject<const LevelConfig> _level;
    Inject<BlockerService> _blockers;
    Inject<UIService> _ui;
    HireGuide _guide;
    Ref<ProductionWorkerEntity> _worker;
};

class StartDemoCleanerGroupWorkersStepProcessor final : public StepProcessor<StartDemoCleanerGroupWorkersStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        const GroupWorkersService& crew = _crews->Resolve(GroupWorkerIds::Cleaner);
        if (crew.FirstTryState().Value() != FirstTryState::Available || _features->IsFeatureEnabled(Feature))
            co_return;
        if (!crew.CanUpgradeWorkers()) {
            _features->EnableFeature(Feature);
            co_return;
        }

        co_await Until([this] { return _camera->CameraState() == CameraState::FollowPlayer; });
        const Ref<TooltipWithButtonAndMarker> tooltip = OpenStand().HireTooltip();
        _quests->TriggerMainQuest(_step);
        _blockers->Unblock(Blocker::Tutorial, _lineId);

        // A restored purchase of the whole crew takes the tooltip away.
        co_await Until([&] { return !tooltip || tooltip->GetAnimationState() == AnimationState::Shown; });
        _quests->MainQuest().value().Logic->ForceComplete();
        if (tooltip)
            co_await _guide.LeadToFreeTryAsync(tooltip, token);
    }

    void Skip(TutorialSkipReason) override { _features->EnableFeature(Feature); }
    void Restore() override { _features->EnableFeature(Feature); }

private:
    static constexpr FeatureType Feature = FeatureType::CleanerWorkers;

    const GroupWorkersStandEntity& OpenStand()
    {
        constexpr float StaySeconds = 2;
        const auto* stand = GroupWorkersStandEntity::FindOrNull(*_entities, GroupWorkerIds::Cleaner);
        if (!stand)
            throw std::runtime_error("This level has no stand of the cleaning crew");
        _features->EnableFeature(Feature);

        const Ref<SceneObject> view = stand->View()->Object();
        _camera->Focus(FocusCameraCommand(view->Position(), StaySeconds, [view, fx = _fx] {
            if (view)
                fx->ShowFXWithParent(ResourceMap::Shared_VFX::ProductionStationUpgrade, *view, view->Position());
        }));
        return *stand;
    }

    Inject<EntitySearchService> _entities;
    Inject<LevelCameraService> _camera;
    Inject<GroupWorkersServiceLocator> _crews;
    Inject<BlockerService> _blockers;
    Inject<FXService> _fx;
    Inject<FeaturesService> _features;
    Inject<QuestService> _quests;
    HireGuide _guide;
};

} // namespace

void RegisterWorkerSteps()
{
    RegisterStep<ShowFreeProductionWorkerStep, ShowFreeProductionWorkerStepProcessor>();
    RegisterStep<ShowPaidProductionWorkerStep, ShowPaidProductionWorkerStepProcessor>();
    RegisterStep<StartDemoCleanerGroupWorkersStep, StartDemoCleanerGroupWorkersStepProcessor>();
}

} // namespace Game
