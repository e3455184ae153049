#pragma once

#include "KorvaneServices/Http/AnyRequest.h"

namespace KorvaneServices {

/// Keeps the last answer to a request, and its entity tag.
class IStaticCacheProvider {
public:
    virtual ~IStaticCacheProvider() = default;

    virtual OptionalText GetETag(const AnyRequest& request) const = 0;
    virtual OptionalText GetCachedValue(const AnyRequest& request) const = 0;
    virtual void SaveToCache(const AnyRequest& request, const HttpResponseBase& response) = 0;
};

} // namespace KorvaneServices
