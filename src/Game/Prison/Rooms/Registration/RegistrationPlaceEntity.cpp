/*
 * Builds a registration desk stage by stage and keeps the standing stages in a map by index. The
 * stages controller calls back to create or erase a stage; a stage owns its cameras, decorations
 * and perhaps a clerk. Each new stage also resets the cameras of the older ones, so that all
 * cameras of the desk share one mode.
 */
#include "Game/Prison/Rooms/Registration/RegistrationPlaceEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Prison/Rooms/Registration/PhotoCameraEntity.h"
#include "Game/Prison/Rooms/Registration/RegistratorView.h"
#include "Game/ResourceMap/Prison_Templates_Characters/CharacterRegistrator.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

RegistrationPlaceStageEntity::RegistrationPlaceStageEntity(const RegistrationPlaceStageConfig& config)
{
    // The stage owns the camera, and the list keeps a reference for later mode changes. The camera
    // refers to its config record, so the loop must not copy it.
    for (const PhotoCameraConfig& camera : config.PhotoCameras)
        _photoCameras.emplace_back(AddDisposable(Make<PhotoCameraEntity>(camera, !config.CreateRegistrator)));
    for (const RegistrationRoomDecorConfig& decor : config.Decors)
        PopUp(*Instantiate(*this, decor.TemplateLink, Pose{decor.Position, decor.Rotation}));

    if (config.CreateRegistrator) {
        _registrator =
            Instantiate<RegistratorView>(*this, ResourceMap::Prison_Templates_Characters::CharacterRegistrator,
                                         Pose{config.RegistratorPosition, config.RegistratorRotation});
    }
}

void RegistrationPlaceStageEntity::SetIsNeedToInteractWithPlayer(bool isNeeded)
{
    for (const Ref<PhotoCameraEntity>& camera : _photoCameras)
        camera->SetIsNeedToInteractWithPlayer(isNeeded);
}

RegistrationPlaceEntity::RegistrationPlaceEntity(const RegistrationPlaceConfig& config)
    : UpgradableEntity(TargetType::RegistrationPlace, config.ID), _config(config)
{
}

void RegistrationPlaceEntity::Build()
{
    // Erasing a map entry ends that stage together with its cameras, and each camera then
    // withdraws its offer.
    CreateStagesController({.stages = _config.StageConfigs,
                            .initialStageIndex = _config.InitialStageIndex,
                            .createStage = [this](int stageIndex) { CreateStage(stageIndex); },
                            .disposeStage = [this](int stageIndex) { _stageEntities.erase(stageIndex); },
                            .currencyReceiverPlace = _config.CurrencyReceiverPlace});
}

Ref<RegistratorView> RegistrationPlaceEntity::Registrator() const
{
    // The map runs in ascending order of index, so with clerks at stages 1 and 2 the one of stage
    // 1 is returned.
    for (const auto& [index, stage] : _stageEntities) {
        if (stage->Registrator())
            return stage->Registrator();
    }
    return nullptr;
}

void RegistrationPlaceEntity::CreateStage(int stageIndex)
{
    // A skip may lead to a stage that stands already.
    if (_stageEntities.contains(stageIndex))
        return;

    const RegistrationPlaceStageConfig& config = _config.StageConfigs.at(stageIndex);
    // Stage 0 without a clerk starts with cameras for the player; when stage 1 brings a clerk,
    // they receive false here. The new stage isn't in the map yet and gets the same value through
    // its constructor.
    for (const auto& [index, stage] : _stageEntities)
        stage->SetIsNeedToInteractWithPlayer(!config.CreateRegistrator);
    // The stage is made before `try_emplace` looks at the key, so the early return above is what
    // prevents a second set of cameras.
    _stageEntities.try_emplace(stageIndex, *this, Make<RegistrationPlaceStageEntity>(config));
}

} // namespace Game
