/*
 * Takes a piece from full health to its end: damage lowers the health, and progress, stage,
 * rewards and the final burn-down follow from it. Blows come in through ApplyDamage(), which gives
 * feedback, remembers who struck and hands on to ApplyHealthChange(); at no health that leads to
 * HandleDestruction(). View and tooltip are spawned separately, so the code checks for them before
 * use. `_stage` is the last stage taken over from the health, and ApplyHealthChange() counts
 * rewards from it before it moves on.
 */
#include "Game/World/Destruction/DestructibleObjectEntity.h"

#include "Engine/Core/Random.h"
#include "Engine/Core/Rounding.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_UI/DestructibleObjectTooltips.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Settings/IVibrationService.h"
#include "Game/World/Characters/IDestroyer.h"
#include "Game/World/Destruction/DestructibleObjectTooltip.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Destruction/FlammableDropService.h"
#include "Game/World/Drops/DropItemService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Guide/TutorialArrowsService.h"

#include <tsl/ordered_map.h>

namespace Game {

namespace {

constexpr double BurnPulsePause = 0.5;
constexpr float LongestPulseDelay = 0.1f;

/// A piece sounds like what it holds most of. Of equals, the first.
std::string HitSoundOf(const DestructibleObjectData& data, const InventoryContent& content)
{
    // Keeps the order in which items come in, stage rewards first, which settles a tie. Each list
    // counts once, however many stages there are: 2 wood for a stage, then 3 stone and 2 wood at
    // the end, make 4 wood against 3 stone, so wood is heard.
    tsl::ordered_map<std::string, int64_t> totals;
    for (const auto* rewards : {&data.RewardForStage, &data.RewardForDestroy})
        for (const ResourceReward& reward : *rewards)
            totals[reward.ResourceItem] += reward.Count;

    const auto most = std::max_element(totals.begin(), totals.end(),
                                       [](const auto& a, const auto& b) { return a.second < b.second; });
    // Without any rewards `most` is the end, and the common sound is used, as it is for an item
    // that is unknown or has no sound of its own.
    const InventoryItem* item = most == totals.end() ? nullptr : content.GetItemInfo(most->first);
    return item && !item->HitSound.empty() ? item->HitSound : std::string(Sounds::HitCommon);
}

} // namespace

// Keeps a reference to `config`, which must outlive the entity. The initializers lean on the order
// of members in the header: `_remoteData` comes before `_data`, and `_data` before `_health`.
DestructibleObjectEntity::DestructibleObjectEntity(const DestructibleObjectConfig& config)
    : MapEntity(TargetType::DestructibleObject, config.ID),
      _config(config),
      _data(_remoteData->GetDestructibleObject(config.OriginalObjectID)),
      _health(_data.MaxHealth),
      _burnPulses(BurnPulsePause)
{
}

void DestructibleObjectEntity::SpawnView()
{
    _view = Instantiate<DestructibleObjectView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    _view->BuildView(*this, Progress());
    // StageCount() asks the view, so the stage can only be worked out once `_view` is set. It is
    // taken over without effects or rewards.
    _stage = StageByHealth();
    _view->SetStage(_stage);
}

void DestructibleObjectEntity::SpawnTooltip()
{
    _tooltip = Instantiate<DestructibleObjectTooltip>(*this, ResourceMap::Shared_UI::DestructibleObjectTooltips,
                                                      _uiRoots->IngameDestructibleObjectsRoot());
    _tooltip->BuildView(_data, _config.Position);
    _tooltip->UpdateProgress(Progress());
}

bool DestructibleObjectEntity::IsBlockedObjectsDestroyed() const
{
    return _tracker->IsAllDestroyed(_config.ObjectsDestroyedConditionInfo);
}

bool DestructibleObjectEntity::IsDestroyable() const
{
    return _health > 0 && (_data.IsFlammable || (IsBlockedObjectsDestroyed() && !IsTooHard()));
}

bool DestructibleObjectEntity::IsTooHard() const
{
    // An equal level is enough: a hammer of level 3 breaks what asks for 3.
    return _hammer->Level() < _data.MinLevelTool;
}

int DestructibleObjectEntity::StageCount() const
{
    return _view ? _view->StageCount() : 1;
}

int DestructibleObjectEntity::StageByHealth() const
{
    // With 100 health and 4 stages, a stage is 25 wide: at 60 health, 40 / 25 = 1.6 gives stage 1.
    // At no health the quotient is 4, which the clamp brings back to the last stage, 3.
    const float healthOfAStage = _data.MaxHealth / static_cast<float>(StageCount());
    return std::clamp(FloorToInt((_data.MaxHealth - _health) / healthOfAStage), 0, StageCount() - 1);
}

void DestructibleObjectEntity::PlayShowEffect()
{
    if (_view)
        _view->HighlightStage();
}

void DestructibleObjectEntity::ApplyDamage(const DamageInfo& info)
{
    if (_isDestructionLaunched || !IsBlockedObjectsDestroyed())
        return;

    // Too weak a hammer brings the negative feedback but does not end the blow; whether health is
    // lost rests on `info.Damage` alone.
    if (info.IsMainTarget && IsTooHard())
        PlayNegativeFeedback();
    if (info.Damage > 0)
        PlayDamageFeedback(info);

    _lastDestroyer = info.Destroyer;
    // Takes no more than is left and never heals: with 30 health, 50 damage takes 30 and -5 takes
    // nothing.
    _health -= std::clamp(info.Damage, 0.f, _health);
    ApplyHealthChange();
}

void DestructibleObjectEntity::Destroy(IDestroyer& destroyer)
{
    // Pay() needs to know who gets the goods, so this must be set before HandleDestruction().
    _lastDestroyer = destroyer;
    _health = 0;
    HandleDestruction();
}

void DestructibleObjectEntity::SilentDestroy()
{
    // Goes round HandleDestruction(), so nothing is paid, no destroyer is needed and End() does
    // not wait for DESTROY_DELAY.
    _health = 0;
    RecordDestruction();
    End();
}

void DestructibleObjectEntity::PlayNegativeFeedback()
{
    if (_view)
        _view->PlayStageNegativeFeedback();
    if (_tooltip)
        _tooltip->ShowCondition();
    _onAnyHit.Emit();
    if (!_data.IsFlammable)
        _audio->PlaySound(Sounds::HitIncorrect);
}

void DestructibleObjectEntity::PlayDamageFeedback(const DamageInfo& info)
{
    if (_view)
        _view->PlayStageHit();
    if (_tooltip)
        _tooltip->NumbersTooltip().ShowNumbers(info.Damage, info.IsCritical);
    _onAnyHit.Emit();
    if (!_data.IsFlammable)
        _audio->PlaySound(HitSoundOf(_data, *_inventoryContent));
    if (info.Destroyer.IsPlayer())
        Vibrate();
}

void DestructibleObjectEntity::Vibrate()
{
    // Only flammable pieces ask the throttle, so blows on other pieces are not held back by it.
    if (_data.IsFlammable && !_burnPulses.TryPass())
        return;
    const HapticKind kind = _data.IsFlammable ? HapticKind::LightImpact : HapticKind::MediumImpact;
    After(*this, Random::Range(0.f, LongestPulseDelay), [this, kind] { _vibration->PlayVibration(kind); });
}

void DestructibleObjectEntity::ApplyHealthChange()
{
    if (_health <= 0) {
        HandleDestruction();
        return;
    }
    ShowProgress();
    // Must come before ShowStageByHealth(), which moves `_stage` on; the other way round no stage
    // would look new and none would be paid for.
    PayStageRewardsUpTo(StageByHealth());
    ShowStageByHealth();
    // The exchange stands last, so the flag is set only when the threshold is reached, and later
    // hits start no second burn.
    if (_data.IsFlammable && Progress() <= AUTO_BURN_HEALTH_THRESHOLD && !std::exchange(_isAutoBurning, true))
        AutoBurn().Forget();
}

void DestructibleObjectEntity::ShowProgress()
{
    if (_tooltip)
        _tooltip->UpdateProgress(Progress());
    if (_view)
        _view->OnProgressUpdated(Progress());
}

void DestructibleObjectEntity::ShowStageByHealth()
{
    const int stage = StageByHealth();
    if (std::exchange(_stage, stage) == stage || !_view)
        return;
    _view->SetStage(stage);
    if (!_data.IsFlammable) {
        _view->PlayStageEffect();
        _view->PlayStageHit();
    }
}

Task<> DestructibleObjectEntity::AutoBurn()
{
    // Fixed at the start, so the rest goes in the same time whatever its size: 20 health gives a
    // rate of 200 a second, and a frame of 0.02 s takes 4.
    const float rate = _health / AUTO_BURN_DURATION;
    while (_health > 0) {
        co_await NextFrame();
        _health = std::max(0.f, _health - rate * Clock::Delta());
        ShowProgress();
        ShowStageByHealth();
    }
    // A hit may have finished the piece in the meantime; RecordDestruction() then turns this
    // second call away.
    HandleDestruction();
}

void DestructibleObjectEntity::HandleDestruction()
{
    if (!RecordDestruction())
        return;
    ShowProgress();
    After(*this, DESTROY_DELAY, [this] { End(); });
    // Pays for the stages between `_stage` and the last one: of 4 stages, a piece at stage 1 gives
    // 2 more stage rewards before the one for its end.
    PayStageRewardsUpTo(StageCount() - 1);
    Pay(_data.RewardForDestroy);
}

bool DestructibleObjectEntity::RecordDestruction()
{
    if (std::exchange(_isDestructionLaunched, true))
        return false;
    // In this order, so that the arrow can pass on to a piece that this one has freed.
    _tracker->AddDestroyedObject(_config);
    _arrows->HideArrow(Id());
    return true;
}

void DestructibleObjectEntity::End()
{
    _onDestroyed.Emit();
    Dispose();
}

void DestructibleObjectEntity::PayStageRewardsUpTo(int stage)
{
    for (int left = _stage; left < stage; ++left)
        Pay(_data.RewardForStage);
}

void DestructibleObjectEntity::Pay(const std::vector<ResourceReward>& rewards)
{
    const char* placement = _modes->GameMode() == GameMode::Level ? "destructible_object" : "expeditions";
    for (const auto& [item, count] : rewards) {
        const Price price{item, static_cast<float>(count)};
        if (_data.IsFlammable)
            _flammableDrops->AddFrameDamageData(Id(), price, _lastDestroyer.Get());
        else
            _drops->DropLoot({_config.Position, price, placement}, *_lastDestroyer);
    }
}

} // namespace Game
