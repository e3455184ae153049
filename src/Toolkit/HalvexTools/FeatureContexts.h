#pragma once

#include <memory>
#include <string>
#include <vector>

// For settings that list their contexts themselves. See `FeatureBuilder::FeatureRegistration::WithContextConfig`.

namespace HalvexTools {

/// The settings of a feature in one context.
class IFeatureContextConfig {
public:
    virtual ~IFeatureContextConfig() = default;

    virtual std::string Id() const = 0;
};

template <std::derived_from<IFeatureContextConfig> TContextData>
class IFeatureContextsConfig {
public:
    virtual ~IFeatureContextsConfig() = default;

    virtual std::string DefaultContextId() const = 0;
    virtual const std::vector<std::shared_ptr<TContextData>>& ContextsData() const = 0;
};

template <std::derived_from<IFeatureContextConfig> TContextData>
class IFeatureContextConfigContainer {
public:
    virtual ~IFeatureContextConfigContainer() = default;

    /// Null if there is none.
    virtual std::shared_ptr<TContextData> GetContextById(const std::string& id) const = 0;
};

} // namespace HalvexTools
