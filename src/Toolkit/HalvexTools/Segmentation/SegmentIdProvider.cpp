/*
 * Reads and writes the player's saved segment, and looks up its version in the configuration.
 */
#include "Toolkit/HalvexTools/Segmentation/SegmentIdProvider.h"

#include "Toolkit/HalvexTools/Segmentation/Segment.h"

namespace HalvexTools {

void SegmentIdProvider::Initialize()
{
    // A saved id is kept even if the configuration no longer has it; CurrentConfigVersion then
    // gives 0.
    if (!CurrentSegmentId().empty())
        return;
    const Segment first(_config.Config().DefaultDefinition());
    UpdateSegmentId(first.Id());
    UpdateConfigVersion(first.ConfigVersion());
}

int SegmentIdProvider::CurrentConfigVersion() const
{
    const std::string id = CurrentSegmentId();
    const SegmentDefinition* definition = id.empty() ? nullptr : _config.Config().FindOrNull(id);
    return definition ? definition->ConfigVersion : 0;
}

void SegmentIdProvider::UpdateSegmentId(const std::string& id)
{
    if (id != CurrentSegmentId())
        _saveService.SaveSegmentId(id);
}

} // namespace HalvexTools
