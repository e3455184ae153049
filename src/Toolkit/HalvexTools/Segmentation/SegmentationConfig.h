#pragma once

#include "Engine/Records/JsonValue.h"
#include "Toolkit/HalvexTools/FeatureConfigContainer.h"

#include <map>

namespace HalvexTools {

struct SegmentDefinition {
    std::optional<std::string> Id;
    /// True for the players who belong here. Its language is that of the `IExpressionEvaluator`.
    std::string Expression;
    /// The segments that a player may move on to. Empty for all.
    std::vector<std::string> AllowedTransitions;
    bool AllowTransitions = true;
    int ConfigVersion = 0;
    std::map<std::string, Engine::JsonValue> Payload;
};
BOOST_DESCRIBE_STRUCT(SegmentDefinition, (),
                      (Id, Expression, AllowedTransitions, AllowTransitions, ConfigVersion, Payload))

struct SegmentationConfig {
    bool IsEnabled = false;
    /// Where several fit a player, the first wins.
    std::vector<SegmentDefinition> Segments;
    int ActiveDaysForAverageRewardVideo = 7;

    /// Where new players begin: the first of version 0. Throws if there is none.
    const SegmentDefinition& DefaultDefinition() const;
    const SegmentDefinition* FindOrNull(const std::string& id) const;
};
BOOST_DESCRIBE_STRUCT(SegmentationConfig, (), (IsEnabled, Segments, ActiveDaysForAverageRewardVideo))

class SegmentationFeatureConfig final : public FeatureConfigContainerOf<SegmentationConfig> {
public:
    bool FeatureEnabled() const override { return Config().IsEnabled; }
    std::string FeatureConfigName() const override { return "Segmentation"; }
    void RegisterToContainer(Engine::ContainerBuilder& builder) override;
};
BOOST_DESCRIBE_STRUCT(SegmentationFeatureConfig, (FeatureConfigContainerOf<SegmentationConfig>), ())

} // namespace HalvexTools
