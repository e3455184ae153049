#pragma once

#include "Toolkit/HalvexTools/Segmentation/SegmentIdProvider.h"

namespace HalvexTools {

/// Lets a feature keep the version of the configuration under which it began, when the player changes segments.
class SegmentConfigLockService {
public:
    SegmentConfigLockService(ISegmentSaveService& saveService, const ISegmentIdProvider& segmentIdProvider)
        : _saveService(saveService), _segmentIdProvider(segmentIdProvider)
    {
    }

    void Lock(const std::string& feature)
    {
        _saveService.SetFeatureLock(feature, _segmentIdProvider.CurrentConfigVersion());
    }
    void Unlock(const std::string& feature) { _saveService.RemoveFeatureLock(feature); }
    bool IsLocked(const std::string& feature) const { return _saveService.IsFeatureLocked(feature); }
    int GetLockedConfigVersion(const std::string& feature) const
    {
        return _saveService.GetLockedConfigVersion(feature);
    }

private:
    ISegmentSaveService& _saveService;
    const ISegmentIdProvider& _segmentIdProvider;
};

} // namespace HalvexTools
