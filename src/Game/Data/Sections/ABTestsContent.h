#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The section "ABTests": the switches of experiments.
struct ABTestsContent {
    /// Paid workers can be tried for a limited time.
    bool WorkersTrialEnabled = false;
    /// Paid workers show once what they do. The expedition crew always does.
    bool WorkersDemoEnabled = true;
    bool WorkersTrialTooltipNotificationEnabled = true;
};
BOOST_DESCRIBE_STRUCT(ABTestsContent, (),
                      (WorkersTrialEnabled, WorkersDemoEnabled, WorkersTrialTooltipNotificationEnabled))

} // namespace Game
