#include "Game/Prison/Workers/BaseProductionWorkerLogic.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Settings/IVibrationService.h"

namespace Game {

void BaseProductionWorkerLogic::Init(ProductionWorkerView& view, const ProductionWorkerConfig& config,
                                     const ProductionWorkerContent& content)
{
    _view = view;
    _config = &config;
    _content = &content;
}

ProductionWorkerView& BaseProductionWorkerLogic::View() const
{
    return *_view;
}

Task<> BaseProductionWorkerLogic::WalkToSpawnAsync(CancellationToken token)
{
    return _view->NpcMoverView().MoveAndRotateAsync(_config->SpawnPosition, _config->SpawnRotation, token);
}

Task<> BaseProductionWorkerLogic::WalkToPickupAsync(CancellationToken token)
{
    return _view->NpcMoverView().MoveAndRotateAsync(_config->PickupPosition, _config->PickupRotation, token);
}

Task<> BaseProductionWorkerLogic::WalkToDropoffAsync(CancellationToken token)
{
    return _view->NpcMoverView().MoveAndRotateAsync(_config->DropoffPosition, _config->DropoffRotation, token);
}

void BaseProductionWorkerLogic::PlayTransferEffects()
{
    _audio->PlaySound(Sounds::ObjectTransfer, _view->Object().Position());
    _vibration->PlayVibration(HapticKind::LightImpact);
}

} // namespace Game
