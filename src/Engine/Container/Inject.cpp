/*
 * Looks up services for code that no scope constructs: it picks the innermost scope or its root,
 * and throws if there is none.
 */
#include "Engine/Container/Inject.h"

#include "Engine/Container/Container.h"
#include "Engine/Core/TypeName.h"

#include <stdexcept>

namespace Engine {

std::string ServiceId::Name() const
{
    // The type info is that of `T*`, because `typeid` refuses a `T` that is only declared.
    return TypeName(*pointerType);
}

Ref<Container> InjectBase::InnermostScope()
{
    return Container::InnermostOrNull();
}

void* InjectBase::FromInnermost(ServiceId id)
{
    return From(InnermostScope(), id);
}

void* InjectBase::FromRoot(ServiceId id)
{
    const Ref<Container> innermost = InnermostScope();
    return From(innermost ? &innermost->Root() : nullptr, id);
}

void* InjectBase::From(const Ref<Container>& scope, ServiceId id)
{
    if (!scope)
        throw std::logic_error(id.Name() + " is asked for, but there is no scope: it has ended, or none was built");
    return scope->Resolve(id);
}

} // namespace Engine
