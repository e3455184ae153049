#pragma once

#include "Game/Data/Map/BusStopConfig.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class BusStopView final : public StagedView {
    BOOST_DESCRIBE_CLASS(BusStopView, (StagedView), (), (), ())
};

/// Where the bus sets the prisoners down. Its stages are paid at a pay spot.
class BusStopEntity final : public StagedEntity {
public:
    explicit BusStopEntity(const BusStopConfig& config) : StagedEntity(TargetType::BusStop, config.ID), _config(config)
    {
    }

    void Build() override
    {
        CreateView<BusStopView>(_config.TemplateLink, {_config.Position, _config.Rotation});
        CreateStages({.stages = _config.Stages,
                      .initialStageIndex = _config.InitialStageIndex,
                      .currencyReceiverPlace = _config.CurrencyReceiverPlace});
    }

private:
    const BusStopConfig& _config;
};

} // namespace Game
