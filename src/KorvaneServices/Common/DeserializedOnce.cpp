/*
 * Holds the parts of the cache that need no template: storing a reading together with its type,
 * and refusing a request for another type.
 */
#include "KorvaneServices/Common/DeserializedOnce.h"

#include "Engine/Core/TypeName.h"
#include "KorvaneServices/Exceptions.h"

namespace KorvaneServices {

void DeserializedOnce::Keep(std::shared_ptr<void> value, const std::type_info& type) const
{
    // Storing null leaves the cache empty whatever `_type` says, as `Get` and `MayBe` test `_kept`
    // first.
    _kept = std::move(value);
    _type = &type;
}

void DeserializedOnce::ThrowInvalidCast(const std::type_info& wanted) const
{
    throw InvalidCastException("What was read as " + Engine::TypeName(*_type) + " is now asked for as " +
                               Engine::TypeName(wanted));
}

} // namespace KorvaneServices
