#include "Game/World/Gear/BaseBoosterService.h"

#include "Engine/Core/Timers.h"
#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_UI/ToolBoosterPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Gear/ToolBoosterPopup.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

/// A shorter rest of a run is not worth taking up again.
constexpr float ShortestResumedRun = 5;

const char* AnalyticsNameOf(BoosterUseType useType)
{
    switch (useType) {
    case BoosterUseType::Free: return "free";
    case BoosterUseType::RV: return "rv";
    case BoosterUseType::Hard: return "hard";
    case BoosterUseType::Iap: return "iap";
    }
    return "";
}

} // namespace

void BaseBoosterService::BuildLevel()
{
    if (IsForeverBoosterPurchased()) {
        LaunchService();
        return;
    }
    _inventory->OnBalanceChanged().SubscribeOnce(
        *this, [this](const InventoryChangeInfo&) { return IsForeverBoosterPurchased(); },
        [this](const InventoryChangeInfo&) { HandleForeverPurchase().Forget(); });

    if (IsFeatureEnabled())
        LaunchWhenUnlocked();
    else
        SetTimeLeft(0);
}

bool BaseBoosterService::IsForeverBoosterPurchased() const
{
    return _inventory->HasItem(_keys.ForeverInventoryItemId);
}

const ToolBoosterSaveData& BaseBoosterService::SaveData() const
{
    return _saves->ToolSaveData().*_keys.SaveData;
}

ToolBoosterSaveData& BaseBoosterService::EditSaveData()
{
    return _saves->Edit<ToolSaveData>().*_keys.SaveData;
}

void BaseBoosterService::SetTimeLeft(float seconds)
{
    EditSaveData().TimeLeft = seconds;
    _boosterTimeLeft.Set(seconds);
}

void BaseBoosterService::LaunchService()
{
    if (std::exchange(_isServiceLaunched, true))
        return;

    if (IsForeverBoosterPurchased()) {
        SwitchOn();
    } else {
        ResumeSavedRun();
        ReportRewardedOffer();
    }
    _onServiceLaunched.Emit();
}

void BaseBoosterService::ResumeSavedRun()
{
    const float timeLeft = SaveData().TimeLeft;
    if (timeLeft > ShortestResumedRun) {
        StartBooster(timeLeft);
    } else if (timeLeft > 0) {
        // That run is over too, or a restart just before its end would give the free one back.
        EditSaveData().WasFreeBoosterUsed = true;
        SetTimeLeft(0);
    }
}

void BaseBoosterService::StartBooster(float seconds)
{
    if (!IsFeatureEnabled() || IsForeverBoosterPurchased())
        return;

    SetTimeLeft(seconds);
    _isFinishWarningSoundPlayed = false;
    _countdown = Make<BaseDisposable>();
    Every(*_countdown, 1, [this] { CountDown(); });
    SwitchOn();
}

void BaseBoosterService::SwitchOn()
{
    _isBoosterActive = true;
    _onBoosterStarted.Emit();
}

void BaseBoosterService::CountDown()
{
    const float timeLeft = std::max(SaveData().TimeLeft - 1, 0.f);
    SetTimeLeft(timeLeft);
    if (timeLeft <= 0)
        EndBooster();
    else if (timeLeft <= FINISH_WARNING_SOUND_THRESHOLD && !std::exchange(_isFinishWarningSoundPlayed, true))
        _audio->PlaySound(Sounds::BoosterFinished);
}

void BaseBoosterService::EndBooster()
{
    _countdown.Reset();
    _isBoosterActive = false;
    SetTimeLeft(0);
    EditSaveData().WasFreeBoosterUsed = true;
    _onBoosterEnded.Emit();
    NotifyBoosterDeactivated();
}

void BaseBoosterService::ShowBoosterPopup(std::string source)
{
    ReportRewardedOffer();
    const auto build = [this, source = std::move(source)](ToolBoosterPopup& popup) {
        ToolBoosterPopupData data = CreatePopupData(source);
        data.OnBoosterUsed = [self = Ref<BaseBoosterService>(*this)](BoosterUseType useType) {
            self->HandleUse(useType);
        };
        data.IsBannerNeeded = true;
        data.AdsPlacement = _keys.AdsPlacement;
        data.GemCost = _adsContent->SkipRewardAdsPriceInGems;
        data.BoosterDuration = BoosterDuration();
        data.ToolBoosterRewardId = _keys.ForeverInventoryItemId;
        _toolBoosterPopup = popup;
        popup.BuildView(std::move(data));
    };
    _ui->Show<ToolBoosterPopup>(
        *this,
        {UIScreenType::ToolBoosterPopup, ResourceMap::Shared_UI::ToolBoosterPopup, MultiScreenStrategy::ShowOverlay},
        build);
}

void BaseBoosterService::HandleUse(BoosterUseType useType)
{
    ClosePopup();
    StartBooster(static_cast<float>(BoosterDuration()));
    EditSaveData().LastUseType = useType;
    Celebrate();
    ReportGet(useType);
    _onBoosterUsed.Emit();
}

Task<> BaseBoosterService::HandleForeverPurchase()
{
    // It has nothing left to sell.
    ClosePopup();
    if (_countdown)
        EndBooster();
    ReportGet(BoosterUseType::Iap);

    co_await Until([this] { return !_ui->HasOpenedScreen(UIScreenType::RewardClaimPopup); });
    Celebrate();
    SwitchOn();
}

void BaseBoosterService::ClosePopup()
{
    if (const Ref<ToolBoosterPopup> popup = std::exchange(_toolBoosterPopup, {}))
        popup->Close(false);
}

void BaseBoosterService::Celebrate()
{
    _audio->PlaySound(Sounds::AppearNewBooster);
    _onBoosterApplied.Emit();
}

void BaseBoosterService::ReportRewardedOffer() const
{
    Lumeno::trackRewardedOffer(_keys.AdsPlacement, "", Lumeno::LMEventLimit::Enabled);
}

void BaseBoosterService::ReportGet(BoosterUseType useType) const
{
    Lumeno::trackEvent(_keys.GetEvent, AnalyticsNameOf(useType), _analyticsContext->Json());
}

} // namespace Game
