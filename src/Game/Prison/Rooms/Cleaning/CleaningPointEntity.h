#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Game/Data/Map/CleaningPointConfig.h"

#include <functional>

namespace Game {

class ActionPointEntity;
class AdsManagerService;
class CleaningPointClaimService;
class CleaningPointView;
class IAudioService;

/// A spot of a bed that gets dirty. While it is active, the warden or a cleaner removes the dirt by standing in it.
class CleaningPointEntity final : public BaseDisposable {
public:
    /// It begins clean. `activePoints` is the bed's count of its dirty points, which they all keep together.
    CleaningPointEntity(std::function<void()> onCleaningComplete, int& activePoints, std::string zoneId,
                        const CleaningPointConfig& config);

    /// Does nothing while it is dirty.
    void Activate();

private:
    void Deactivate();
    void OnInteractingChanged(bool isInteracting);
    void OnCleaningComplete();
    /// The action point dismisses its worker as it ends, and the view is gone by then.
    void BeforeDispose() override { _whileDirty.Reset(); }
    void OnDispose() override;

    Inject<IAudioService> _audio;
    Inject<AdsManagerService> _ads;
    Inject<CleaningPointClaimService> _claims;

    std::function<void()> _onCleaningComplete;
    int& _activePoints;
    std::string _zoneId;
    const CleaningPointConfig& _config;
    Owned<BaseDisposable> _whileDirty{*this};
    Owned<BaseDisposable> _cleaningSound{*this};
    Ref<CleaningPointView> _view;
    Owned<ActionPointEntity> _actionPoint{*this};
};

} // namespace Game
