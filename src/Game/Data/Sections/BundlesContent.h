#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct BundleDownloadRule {
    /// The segment of the main line after which the labels are fetched in the background.
    std::string DownloadAfterTutorialStep;
    std::vector<std::string> LoadLabels;
};
BOOST_DESCRIBE_STRUCT(BundleDownloadRule, (), (DownloadAfterTutorialStep, LoadLabels))

/// The section "Bundles": which asset labels are downloaded, and when.
struct BundlesContent {
    std::vector<BundleDownloadRule> Rules;
    float RetryDelaySeconds = 10;
};
BOOST_DESCRIBE_STRUCT(BundlesContent, (), (Rules, RetryDelaySeconds))

} // namespace Game
