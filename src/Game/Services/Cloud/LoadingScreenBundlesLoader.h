#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class ProgressReporter;

/// NOT BUILT YET. Downloads what a level needs. Until then all content is shipped.
class LoadingScreenBundlesLoader final {
public:
    Task<> DownloadRequiredBundlesAsync(std::vector<std::string> /*levelLabels*/, std::shared_ptr<ProgressReporter>,
                                        CancellationToken)
    {
        co_return;
    }
};

} // namespace Game
