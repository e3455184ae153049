#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"

#include <concepts>
#include <functional>
#include <optional>
#include <vector>

namespace Game {

class CurrencyReceiverConditionHelper;

/// What all stage records have in common, taken from a list of any kind of them.
struct StageConfigs : std::vector<BaseStageConfig> {
    template <std::derived_from<BaseStageConfig> Stage>
    StageConfigs(const std::vector<Stage>& stages) : std::vector<BaseStageConfig>(stages.begin(), stages.end())
    {
    }
};

/// What a `StagesControllerEntity` needs from the object that it serves. All after `createStage` may be left out.
struct StagesSetup {
    StageConfigs stages;
    int initialStageIndex = 0;
    std::function<void(int)> createStage{};

    /// For a stage with `DisposeOnUpgrade`, when it is left.
    std::function<void(int)> disposeStage{};

    /// At the start, for each stage that lies behind the object, before that is built again or left out.
    std::function<void(int)> stagePassed{};

    /// The owner takes over when a stage is paid, and calls `FinishUpgrade` with this flag when it is done.
    std::function<void(bool isManualUpgrade)> upgradeReady{};

    std::optional<CurrencyReceiverPlaceConfig> currencyReceiverPlace{};

    /// Without one, the pay spot is never locked.
    Ref<CurrencyReceiverConditionHelper> conditionHelper{};
};

} // namespace Game
