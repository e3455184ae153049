/*
 * Registers the listed containers as kinds of `ConfigAsset`; a further class joins by being added
 * there.
 */
#include "Toolkit/HalvexTools/FeatureConfigKinds.h"

#include "Toolkit/HalvexTools/CurrencyConverter.h"
#include "Toolkit/HalvexTools/Segmentation/SegmentationConfig.h"

namespace HalvexTools {

void RegisterFeatureConfigKinds()
{
    Engine::RegisterKind<ConfigAsset, SegmentationFeatureConfig, ExchangeRatesFeatureConfigContainer>();
}

} // namespace HalvexTools
