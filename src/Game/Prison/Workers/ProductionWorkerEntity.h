#pragma once

#include "Game/Prison/Workers/BaseProductionWorkerLogic.h"
#include "Game/World/Levels/MapEntity.h"

namespace Game {

class FXService;
class GlobalSaveService;
struct ProductionWorkerInstanceSaveData;

/// The worker of one machine. He is hidden until the tutorial has shown him. From then on he stands at his spot, and
/// follows his logic if he is free or bought.
///
/// NOT BUILT YET: what a paid worker has besides, which is his hire tooltip, the free try, trials and the purchase.
class ProductionWorkerEntity final : public MapEntity {
public:
    /// Throws for a worker type that the content lacks.
    ProductionWorkerEntity(const ProductionWorkerConfig& config, Owned<BaseProductionWorkerLogic> logic);

    void Build() override;

    const std::string& WorkerType() const { return _config.Worker; }
    Vector3 SpawnPosition() const { return _config.SpawnPosition; }
    /// Null while he is hidden.
    ProductionWorkerView* View() const { return _view.Get(); }

    bool IsPurchased() const;
    /// Free or bought: he works for good.
    bool IsHired() const { return _content.IsFree || IsPurchased(); }
    bool IsDemoUsed() const;

    /// Places him if the tutorial has shown him before.
    void TryToRestore();
    /// Places him with a fanfare, now and at every later start. A skip also uses up his free try.
    void AppearFromTutorial(bool skip);

private:
    void AppearInternal();
    /// Does nothing while he works.
    void StartWorking();
    void PlayFx();
    void SaveState();

    Inject<const WorkersContent> _workersContent;
    Inject<GlobalSaveService> _saves;
    Inject<FXService> _fx;
    Inject<IAudioService> _audio;

    const ProductionWorkerConfig& _config;
    const ProductionWorkerContent& _content;
    std::shared_ptr<ProductionWorkerInstanceSaveData> _save;
    Owned<BaseProductionWorkerLogic> _logic;
    Ref<ProductionWorkerView> _view;
};

} // namespace Game
