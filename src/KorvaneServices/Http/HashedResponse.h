#pragma once

#include "KorvaneServices/Common/KVSUtil.h"
#include "KorvaneServices/Exceptions.h"
#include "KorvaneServices/Http/HttpResponseBase.h"

namespace KorvaneServices {

/// An answer that can sum up its content, so that a caller sees whether anything has changed since the last.
class ICalcHashable {
public:
    virtual ~ICalcHashable() = default;

    virtual void CalculateHash() = 0;
};

/// For whatever has a `Hash`.
template <class Hashable>
bool HasHash(const Hashable& hashable)
{
    return hashable.Hash && !hashable.Hash->empty();
}

/// A list with a hash of the whole, and one in each element. No hash depends on another.
template <class Element>
class HashedResponse : public TypedResponse<std::vector<Element>>, public ICalcHashable {
public:
    void CalculateHash() override
    {
        if (!this->Result)
            throw KVSException("The server's answer holds no list");
        for (Element& element : *this->Result)
            element.Hash.reset();
        Hash = KVSUtil::CalculateHash(Engine::ToJson(*this->Result));
        for (Element& element : *this->Result)
            element.Hash = KVSUtil::CalculateHash(Engine::ToJson(element));
    }

    OptionalText Hash;
};

} // namespace KorvaneServices
