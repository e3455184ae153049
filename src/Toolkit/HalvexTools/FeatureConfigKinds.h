#pragma once

namespace HalvexTools {

/// Lets a `FeatureConfigDatabase` hold the toolkit's own containers, by their class names.
void RegisterFeatureConfigKinds();

} // namespace HalvexTools
