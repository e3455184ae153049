/*
 * Switches one photo camera between offered and taken, following what prisoners announce under its
 * ID. Setting out for it withdraws the offer, readiness activates the action point, and release
 * offers it again. A completed action point takes the photo and announces it through
 * `PhotoCameraCalls`. Beside that cycle, the lists of free and dirty cell places decide whether
 * the action point is blocked and which hint it shows.
 */
#include "Game/Prison/Rooms/Registration/PhotoCameraEntity.h"

#include "Game/Keys/LocalizationKeys.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Rooms/PlacesProperties.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Registration/PhotoCameraView.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Player/ActionPointEntity.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

PhotoCameraEntity::PhotoCameraEntity(const PhotoCameraConfig& config, bool isNeedToInteractWithPlayer) : _config(config)
{
    _view = Instantiate<PhotoCameraView>(*this, config.PhotoCameraTemplateLink, Pose{config.Position, config.Rotation});
    _view->BuildView(config.PhotoFlashTemplateLink);
    PopUp(_view->Object());
    // The calls below dereference `_actionPoint`, so it has to exist before them.
    CreateActionPoint();
    SetIsNeedToInteractWithPlayer(isNeedToInteractWithPlayer);

    // Ignores the count it is given and reads both lists again, so it doesn't matter which of them
    // changed.
    const auto refresh = [this](int) { OnAvailableCellPlacesChanged(); };
    _places->AvailableCellPlacesInfos.OnCountChanged().Subscribe(*this, refresh);
    // The hint must change when a full prison gets its first dirty bed.
    _places->NeedCleanCellsIds.OnCountChanged().Subscribe(*this, refresh);
    OnAvailableCellPlacesChanged();

    // Comes last because it puts the camera on offer, and a prisoner may set out for it at once.
    SetAvailable();
}

void PhotoCameraEntity::SetIsNeedToInteractWithPlayer(bool isNeeded)
{
    _actionPoint->SetNeedToInteractWithPlayer(isNeeded);
}

void PhotoCameraEntity::CreateActionPoint()
{
    _actionPoint = Make<ActionPointEntity>(
        _config.ActionPointConfig, [this] { OnActionComplete(); }, nullptr,
        [this] { Announce(PhotoCameraEvent::RegistrationBlocked); });
    _actionPoint->IsInteracting().Subscribe(*this, [this](bool isInteracting) { IsInteractingChanged(isInteracting); });
}

void PhotoCameraEntity::SetAvailable()
{
    // Replacing this object drops what the previous state listened to, so a camera on offer
    // doesn't react to readiness or release.
    _stateSubscriptions = Make<BaseDisposable>();
    _prisoners->OnPrisonerStartMoveToOccupiable.SubscribeTo(_config.ID, *_stateSubscriptions,
                                                            [this] { SetUnavailable(); });
    // Follows the subscription, so that a listener which sets out for the camera from inside this
    // call is already heard.
    _cameras->AvailablePhotoCameraPlaceInfo.AddIfMissing(&_config);
}

void PhotoCameraEntity::SetUnavailable()
{
    _stateSubscriptions = Make<BaseDisposable>();
    _prisoners->OnPrisonerReleasedOccupiable.SubscribeTo(_config.ID, *_stateSubscriptions, [this] { SetAvailable(); });
    _prisoners->OnPrisonerReadyForRegistration.SubscribeTo(_config.ID, *_stateSubscriptions,
                                                           [this] { _actionPoint->Activate(); });
    _cameras->AvailablePhotoCameraPlaceInfo.Remove(&_config);
}

void PhotoCameraEntity::OnAvailableCellPlacesChanged()
{
    // With no free place and one dirty bed the hint is `notific_registration_clean`; with no dirty
    // bed either it is `notific_registration_free`. The text is left alone while a place is free.
    _isBlocked = _places->AvailableCellPlacesInfos.IsEmpty();
    if (_isBlocked) {
        _actionPoint->SetUnlockText(_places->NeedCleanCellsIds.IsEmpty()
                                        ? LocalizationKeys::notific_registration_free
                                        : LocalizationKeys::notific_registration_clean);
    }
    _actionPoint->SetInteractingBlocked(_isBlocked);
}

void PhotoCameraEntity::IsInteractingChanged(bool isInteracting)
{
    if (!_isBlocked)
        Announce(isInteracting ? PhotoCameraEvent::StartInteractWithActionPoint
                               : PhotoCameraEvent::StopInteractWithActionPoint);
}

void PhotoCameraEntity::OnActionComplete()
{
    // Asks the list itself instead of `_isBlocked`. Without a free place there is no sound, no
    // flash and no announcement, so the prisoner isn't registered.
    if (_places->AvailableCellPlacesInfos.IsEmpty())
        return;
    // Only the sound depends on the player. A clerk's photo still flashes and is announced.
    if (_actionPoint->IsPlayerInteracting())
        _audio->PlaySound(Sounds::PhotoCameraShot, _config.Position);
    _view->TakePhoto();
    Announce(PhotoCameraEvent::TakeRegistrationPhoto);
}

void PhotoCameraEntity::OnDispose()
{
    // The offer goes first, so that whoever looks for another camera on hearing the notice can't
    // find this one. This also runs while the camera is taken and already off the list.
    _cameras->AvailablePhotoCameraPlaceInfo.Remove(&_config);
    _prisoners->OnOccupiableWithdrawn.Notify(_config.ID);
}

} // namespace Game
