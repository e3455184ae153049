#pragma once

#include "Toolkit/HalvexTools/FeatureConfigContainer.h"

namespace HalvexTools {

struct FeatureConfigDatabase {
    std::vector<std::shared_ptr<FeatureConfigContainer>> Configs;

    /// The first container of exactly that class, or null.
    template <class T>
    std::shared_ptr<T> Get() const
    {
        for (const auto& container : Configs)
            if (container && typeid(*container) == typeid(T))
                return std::static_pointer_cast<T>(container);
        return nullptr;
    }
};
BOOST_DESCRIBE_STRUCT(FeatureConfigDatabase, (), (Configs))

} // namespace HalvexTools
