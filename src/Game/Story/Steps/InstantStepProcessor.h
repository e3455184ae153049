#pragma once

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

/// For a step that takes no time, and does the same when it is skipped.
template <class Step>
class InstantStepProcessor : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

    Task<> ProcessAsync(CancellationToken) final
    {
        Apply();
        co_return;
    }

    void Skip(TutorialSkipReason) final { Apply(); }

private:
    virtual void Apply() = 0;
};

} // namespace Game
