#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Data/Map/RegistrationPlaceConfig.h"
#include "Game/World/Stages/UpgradableEntity.h"

#include <map>

namespace Game {

class PhotoCameraEntity;
class RegistratorView;

/// What one stage adds to a desk: cameras, decorations, perhaps a clerk.
class RegistrationPlaceStageEntity final : public BaseDisposable {
public:
    explicit RegistrationPlaceStageEntity(const RegistrationPlaceStageConfig& config);

    void SetIsNeedToInteractWithPlayer(bool isNeeded);
    const Ref<RegistratorView>& Registrator() const { return _registrator; }

private:
    std::vector<Ref<PhotoCameraEntity>> _photoCameras;
    Ref<RegistratorView> _registrator;
};

/// A desk of the registration room. Its newest stage decides who works its cameras: the warden, or a clerk.
class RegistrationPlaceEntity final : public UpgradableEntity {
public:
    explicit RegistrationPlaceEntity(const RegistrationPlaceConfig& config);

    void Build() override;

    const RegistrationPlaceConfig& Config() const { return _config; }
    /// The first clerk. Empty while there is none.
    Ref<RegistratorView> Registrator() const;

private:
    void CreateStage(int stageIndex);

    const RegistrationPlaceConfig& _config;
    std::map<int, Owned<RegistrationPlaceStageEntity>> _stageEntities;
};

} // namespace Game
