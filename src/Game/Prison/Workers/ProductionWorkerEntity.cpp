#include "Game/Prison/Workers/ProductionWorkerEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Base/Lookup.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/ResourceMap/Shared_VFX/VFXWorkerUpgradeFree.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {

ProductionWorkerEntity::ProductionWorkerEntity(const ProductionWorkerConfig& config,
                                               Owned<BaseProductionWorkerLogic> logic)
    : MapEntity(TargetType::ProductionWorker, config.ID),
      _config(config),
      _content(GetEntry(_workersContent->ProductionWorkers, config.Worker, "Workers.ProductionWorkers")),
      _logic(*this, std::move(logic))
{
}

void ProductionWorkerEntity::Build()
{
    _save = _saves->GetProductionWorkerData(Id());
}

bool ProductionWorkerEntity::IsPurchased() const
{
    return _saves->GetProductionWorkerTypeData(WorkerType()).IsPurchased;
}

bool ProductionWorkerEntity::IsDemoUsed() const
{
    return _save->IsDemoUsed;
}

void ProductionWorkerEntity::TryToRestore()
{
    if (_save->IsShownByTutorial)
        AppearInternal();
}

void ProductionWorkerEntity::AppearFromTutorial(bool skip)
{
    if (!_save->IsShownByTutorial || (skip && !_save->IsDemoUsed)) {
        _save->IsShownByTutorial = true;
        _save->IsDemoUsed |= skip;
        SaveState();
    }
    AppearInternal();
    PlayFx();
    if (IsPurchased())
        StartWorking();
}

void ProductionWorkerEntity::AppearInternal()
{
    if (_view)
        return;
    _view = Instantiate<ProductionWorkerView>(*this, _content.TemplateLink,
                                              Pose{_config.SpawnPosition, _config.SpawnRotation});
    _view->BuildView(_content.MoveSpeed, _content.WorkerProducingTime);
    _logic->Init(*_view, _config, _content);
    if (IsHired())
        StartWorking();
}

void ProductionWorkerEntity::StartWorking()
{
    if (!_logic->IsWorking())
        _logic->StartAsync(Token()).Forget();
}

void ProductionWorkerEntity::PlayFx()
{
    SceneObject& body = _view->Object();
    _fx->ShowFXWithParent(ResourceMap::Shared_VFX::VFXWorkerUpgradeFree, body, body.Position(), body.Rotation());
    _audio->PlaySound(Sounds::CrewUpgrade);
}

void ProductionWorkerEntity::SaveState()
{
    _saves->SetProductionWorkerData(WorkerType(), _save);
}

} // namespace Game
