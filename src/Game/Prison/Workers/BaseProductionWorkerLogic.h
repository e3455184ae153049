#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Map/ProductionWorkerConfig.h"
#include "Game/Data/Sections/WorkersContent.h"

namespace Game {

class IAudioService;
class IVibrationService;
class ProductionWorkerView;

/// What one production worker does: a loop in which he walks between the points of his machine.
class BaseProductionWorkerLogic : public BaseDisposable {
public:
    /// Once, when he is placed. Whoever overrides it calls this one first.
    virtual void Init(ProductionWorkerView& view, const ProductionWorkerConfig& config,
                      const ProductionWorkerContent& content);
    /// Works until `StopWorkingCycle`, then walks home and ends. It may be run again after that.
    virtual Task<> StartAsync(CancellationToken token) = 0;

    bool IsWorking() const { return _isWorking; }
    void StartWorkingCycle() { _isWorking = true; }
    /// The loop ends at its next check.
    void StopWorkingCycle() { _isWorking = false; }

protected:
    ProductionWorkerView& View() const;
    const ProductionWorkerConfig& Config() const { return *_config; }
    const ProductionWorkerContent& Content() const { return *_content; }

    /// Throws if the content gives this worker another kind of logic.
    template <std::derived_from<ProductionWorkerLogicConfig> Record>
    const Record& LogicConfig() const
    {
        if (const auto* record = dynamic_cast<const Record*>(_content->Logic.get()))
            return *record;
        throw std::runtime_error("The Logic of the worker '" + _config->Worker + "' does not fit his machine.");
    }

    Task<> WalkToSpawnAsync(CancellationToken token);
    Task<> WalkToPickupAsync(CancellationToken token);
    Task<> WalkToDropoffAsync(CancellationToken token);
    /// The sound and the pulse of goods that change hands.
    void PlayTransferEffects();

    Inject<IAudioService> _audio;
    Inject<IVibrationService> _vibration;

private:
    Ref<ProductionWorkerView> _view;
    const ProductionWorkerConfig* _config = nullptr;
    const ProductionWorkerContent* _content = nullptr;
    bool _isWorking = false;
};

} // namespace Game
