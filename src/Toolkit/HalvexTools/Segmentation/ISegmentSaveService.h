#pragma once

#include <string>

namespace HalvexTools {

/// Keeps the player's segment between runs. A game that sorts its players brings one.
class ISegmentSaveService {
public:
    virtual ~ISegmentSaveService() = default;

    /// Empty while none is saved.
    virtual std::string LoadSegmentId() const = 0;
    virtual void SaveSegmentId(const std::string& id) = 0;
    virtual int LoadConfigVersion() const = 0;
    virtual void SaveConfigVersion(int version) = 0;

    virtual bool IsFeatureLocked(const std::string& featureName) const = 0;
    virtual int GetLockedConfigVersion(const std::string& featureName) const = 0;
    virtual void SetFeatureLock(const std::string& featureName, int configVersion) = 0;
    virtual void RemoveFeatureLock(const std::string& featureName) = 0;
};

} // namespace HalvexTools
