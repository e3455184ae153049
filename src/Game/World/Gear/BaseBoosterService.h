#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Core/Task.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/Data/Saved/ToolSaveData.h"

#include <string_view>

namespace Game {

class AnalyticsContextService;
class FeaturesService;
class GlobalSaveService;
class IAudioService;
class InventoryService;
class ToolBoosterPopup;
class UIService;
struct AdsContent;
struct ToolBoosterPopupData;
struct ToolsContent;

/// Makes a tool stronger: for a while, paid in its popup, or for ever, once the player owns its item. The time runs
/// only while a mode does, and goes on in the next one or after a restart.
class BaseBoosterService : public BaseDisposable, public ILevelBuilder {
public:
    /// Seconds before the end.
    static constexpr float FINISH_WARNING_SOUND_THRESHOLD = 3;

    void BuildLevel() final;

    /// In the content.
    virtual bool IsFeatureEnabled() const = 0;
    /// The player can have it in this mode.
    bool IsServiceLaunched() const { return _isServiceLaunched; }
    bool IsBoosterActive() const { return _isBoosterActive; }
    bool IsForeverBoosterPurchased() const;
    const ReactiveProperty<float>& BoosterTimeLeft() const { return _boosterTimeLeft; }

    /// In place of a run that is under way. Does nothing if it is off in the content, or on for ever.
    void StartBooster(float seconds);

    /// `source` is for analytics: "gui" or "instant".
    void ShowBoosterPopup(std::string source);

    const Subject<>& OnServiceLaunched() const { return _onServiceLaunched; }
    /// Also when a run is taken up again, and for the booster that lasts for ever.
    const Subject<>& OnBoosterStarted() const { return _onBoosterStarted; }
    const Subject<>& OnBoosterEnded() const { return _onBoosterEnded; }
    /// The player has taken a run in the popup.
    const Subject<>& OnBoosterUsed() const { return _onBoosterUsed; }
    /// He has just got it, in whichever way: the moment for its effect.
    const Subject<>& OnBoosterApplied() const { return _onBoosterApplied; }

protected:
    struct Keys {
        ToolBoosterSaveData ToolSaveData::*SaveData;
        std::string_view AdsPlacement;
        std::string_view ForeverInventoryItemId;
        std::string_view GetEvent;
    };

    explicit BaseBoosterService(const Keys& keys) : _keys(keys) {}

    const ToolBoosterSaveData& SaveData() const;
    /// Does nothing the second time.
    void LaunchService();
    void ReportRewardedOffer() const;

    Inject<ToolsContent> _content;
    Inject<FeaturesService> _features;
    Inject<AnalyticsContextService> _analyticsContext;

private:
    /// Calls `LaunchService`, now or when the player has come far enough.
    virtual void LaunchWhenUnlocked() = 0;
    /// In seconds.
    virtual int BoosterDuration() const = 0;
    /// Its words and pictures. What both boosters share is filled in afterwards.
    virtual ToolBoosterPopupData CreatePopupData(const std::string& source) = 0;
    virtual void NotifyBoosterDeactivated() {}

    ToolBoosterSaveData& EditSaveData();
    void SetTimeLeft(float seconds);
    void ResumeSavedRun();
    void SwitchOn();
    void CountDown();
    void EndBooster();
    void HandleUse(BoosterUseType useType);
    Task<> HandleForeverPurchase();
    void ClosePopup();
    void Celebrate();
    void ReportGet(BoosterUseType useType) const;

    Inject<GlobalSaveService> _saves;
    Inject<AdsContent> _adsContent;
    Inject<IAudioService> _audio;
    Inject<UIService> _ui;
    Inject<InventoryService> _inventory;
    const Keys _keys;
    bool _isServiceLaunched = false;
    bool _isBoosterActive = false;
    bool _isFinishWarningSoundPlayed = false;
    Owned<BaseDisposable> _countdown{*this};
    Ref<ToolBoosterPopup> _toolBoosterPopup;
    ReactiveProperty<float> _boosterTimeLeft{*this, 0.f};
    Subject<> _onServiceLaunched{*this};
    Subject<> _onBoosterStarted{*this};
    Subject<> _onBoosterEnded{*this};
    Subject<> _onBoosterUsed{*this};
    Subject<> _onBoosterApplied{*this};
};

} // namespace Game
