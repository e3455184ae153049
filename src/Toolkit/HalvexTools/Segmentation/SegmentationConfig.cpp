/*
 * Finds segment definitions by version or id, and registers the feature's configuration with the
 * container.
 */
#include "Toolkit/HalvexTools/Segmentation/SegmentationConfig.h"

#include "Engine/Container/ContainerBuilder.h"

#include <algorithm>

namespace HalvexTools {

const SegmentDefinition& SegmentationConfig::DefaultDefinition() const
{
    // Takes the first match in list order: with the versions 2, 0, 0 it is the second entry.
    const auto found = std::ranges::find(Segments, 0, &SegmentDefinition::ConfigVersion);
    if (found == Segments.end())
        throw std::logic_error("Segmentation has no matching element for new players: one needs the ConfigVersion 0.");
    return *found;
}

const SegmentDefinition* SegmentationConfig::FindOrNull(const std::string& id) const
{
    // Id is optional: a definition without one equals no string, not even an empty one.
    const auto found = std::ranges::find_if(Segments, [&](const SegmentDefinition& each) { return each.Id == id; });
    return found != Segments.end() ? &*found : nullptr;
}

void SegmentationFeatureConfig::RegisterToContainer(Engine::ContainerBuilder& builder)
{
    builder.Instance<FeatureConfigContainer>(*this);
}

} // namespace HalvexTools
