#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/OfferConditionConfigs.h"
#include "Game/Economy/Shop/Offers/OfferConditionHandler.h"

namespace Game {

class ExpeditionGasService;
class ICurrentGameMode;

/// A delay that has begun runs to its end, even if gas comes back meanwhile.
class GasEndedOfferConditionHandler final : public EventOfferConditionHandler {
public:
    using Config = GasEndedOfferCondition;

    explicit GasEndedOfferConditionHandler(const Config& config);

    void ResetHandler() override;

private:
    void HandleGasChanged();

    const Config& _config;
    Inject<ICurrentGameMode> _mode;
    LateInject<ExpeditionGasService> _tank; // the prison has none
    bool _isDelayRunning = false;
};

} // namespace Game
