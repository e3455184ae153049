/*
 * Takes a cleaning point from clean to dirty and back. Activate raises the bed's shared count,
 * offers the point to the cleaners and shows the dirt; OnCleaningComplete undoes this through
 * Deactivate and then tells the owner. _whileDirty is both the dirty flag and the owner of the
 * subscription that lasts as long as the dirt.
 */
#include "Game/Prison/Rooms/Cleaning/CleaningPointEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Rooms/Cleaning/CleaningPointView.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Player/ActionPointEntity.h"

namespace Game {

CleaningPointEntity::CleaningPointEntity(std::function<void()> onCleaningComplete, int& activePoints,
                                         std::string zoneId, const CleaningPointConfig& config)
    : _onCleaningComplete(std::move(onCleaningComplete)),
      _activePoints(activePoints),
      _zoneId(std::move(zoneId)),
      _config(config)
{
    _view = Instantiate<CleaningPointView>(*this, config.TemplateLink, Pose{config.Position, config.Rotation});
    _actionPoint = Make<ActionPointEntity>(config.ActionPointConfig, [this] { OnCleaningComplete(); });
}

void CleaningPointEntity::Activate()
{
    if (_whileDirty)
        return;
    _whileDirty = Make<BaseDisposable>();
    ++_activePoints;
    _actionPoint->IsInteracting().Subscribe(*_whileDirty, [this](bool is) { OnInteractingChanged(is); });
    _actionPoint->Activate();
    _claims->Activate(_zoneId, _config);
    _view->SetCleaningRequired(true);
}

void CleaningPointEntity::Deactivate()
{
    _whileDirty.Reset();
    // The subscription has just ended with _whileDirty, so the foam and the sound are stopped by
    // hand.
    OnInteractingChanged(false);
    --_activePoints;
    _claims->Deactivate(_zoneId, _config);
    _view->SetCleaningRequired(false);
}

void CleaningPointEntity::OnInteractingChanged(bool isInteracting)
{
    _view->SetBeingCleaned(isInteracting);
    if (isInteracting)
        _cleaningSound = _audio->PlaySoundDisposable(Sounds::CleaningProcess, _config.Position);
    else
        _cleaningSound.Reset();
}

void CleaningPointEntity::OnCleaningComplete()
{
    // An action point that stays on completes again and again.
    if (!_whileDirty)
        return;

    // Lowers the count before it is tested below. With two dirty points, the first one cleaned
    // leaves 1 and shows no ad, while the second leaves 0 and shows one, provided the player is in
    // the spot and not just a cleaner.
    Deactivate();
    _audio->PlaySound(Sounds::CleaningComplete, _config.Position);
    _view->ShowCleaned();
    _onCleaningComplete();
    if (_actionPoint->IsPlayerInteracting() && _activePoints <= 0)
        _ads->ShowInterstitial(AdsPlacements::INTERSTITIAL_CELL_CLEANED);
}

void CleaningPointEntity::OnDispose()
{
    // Withdraws the point, so that the service does not keep offering one whose entity has ended.
    _claims->Deactivate(_zoneId, _config);
}

} // namespace Game
