#pragma once

#include "Toolkit/HalvexTools/Segmentation/ISegmentSaveService.h"

namespace HalvexTools {

class SegmentationFeatureConfig;

/// The saved segment, for those who need it before any expression can be evaluated.
class ISegmentIdProvider {
public:
    virtual ~ISegmentIdProvider() = default;

    virtual std::string CurrentSegmentId() const = 0;
    /// Zero without a saved segment, or if the configuration no longer has it.
    virtual int CurrentConfigVersion() const = 0;
    virtual void UpdateSegmentId(const std::string& id) = 0;
    virtual void UpdateConfigVersion(int version) = 0;
};

class SegmentIdProvider final : public ISegmentIdProvider {
public:
    SegmentIdProvider(ISegmentSaveService& saveService, const SegmentationFeatureConfig& config)
        : _saveService(saveService), _config(config)
    {
    }

    /// Puts a new player into the default segment.
    void Initialize();

    std::string CurrentSegmentId() const override { return _saveService.LoadSegmentId(); }
    int CurrentConfigVersion() const override;
    void UpdateSegmentId(const std::string& id) override;
    void UpdateConfigVersion(int version) override { _saveService.SaveConfigVersion(version); }

private:
    ISegmentSaveService& _saveService;
    const SegmentationFeatureConfig& _config;
};

} // namespace HalvexTools
