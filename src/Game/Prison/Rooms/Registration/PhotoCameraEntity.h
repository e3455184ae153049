#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Prison/Rooms/PhotoCameraProperties.h"

namespace Game {

class ActionPointEntity;
class IAudioService;
class PhotoCameraView;
class PlacesProperties;
class PrisonersProperties;

/// Photographs one prisoner at a time: once he stands in front of it, its action point fills for the warden or a clerk.
/// It refuses to work while no bed is free.
class PhotoCameraEntity final : public BaseDisposable {
public:
    PhotoCameraEntity(const PhotoCameraConfig& config, bool isNeedToInteractWithPlayer);

    /// A clerk may always use it.
    void SetIsNeedToInteractWithPlayer(bool isNeeded);

private:
    void CreateActionPoint();
    void SetAvailable();
    void SetUnavailable();
    void OnAvailableCellPlacesChanged();
    void IsInteractingChanged(bool isInteracting);
    void OnActionComplete();
    void Announce(PhotoCameraEvent event) { _cameras->PhotoCameraCalls.Notify(event, _config.ID); }
    void OnDispose() override;

    Inject<PhotoCameraProperties> _cameras;
    Inject<PlacesProperties> _places;
    Inject<PrisonersProperties> _prisoners;
    Inject<IAudioService> _audio;

    const PhotoCameraConfig& _config;
    Ref<PhotoCameraView> _view;
    Owned<ActionPointEntity> _actionPoint{*this};
    Owned<BaseDisposable> _stateSubscriptions{*this};
    bool _isBlocked = false;
};

} // namespace Game
