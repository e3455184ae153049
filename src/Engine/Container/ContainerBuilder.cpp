/*
 * Turns a builder's registrations into a running scope: each registration is followed by its
 * exposures, and `Build` hands the whole registry over.
 */
#include "Engine/Container/ContainerBuilder.h"

#include <utility>

namespace Engine {

Owned<Container> ContainerBuilder::Build()
{
    // The exchange leaves this builder with an empty registry, so nothing is registered in two
    // scopes.
    auto scope = Owned<Container>::Adopt(new Container(_parent.Get(), std::exchange(_registry, {})));
    scope->Start();
    return scope;
}

void ContainerBuilder::Add(Container::Registration registration)
{
    _registry.registrations.push_back(std::move(registration));
}

void ContainerBuilder::AddSingleton(ServiceId id, void* (*make)(Container&), void (*free)(void*), Disposer dispose)
{
    Add({id, [make, free](Container& scope) { return std::shared_ptr<void>(make(scope), free); }, dispose});
}

void ContainerBuilder::AddInstance(ServiceId id, std::shared_ptr<const void> service)
{
    Add({id, [shared = std::const_pointer_cast<void>(service)](Container&) { return shared; }});
}

void ContainerBuilder::Expose(ServiceId id, void* (*cast)(void*))
{
    // `Add` must come first. An interface both named and derived, like `IInitializable` for an
    // entry point, arrives twice here; comparing the newest entry suffices, since `last` only
    // grows.
    const size_t last = _registry.registrations.size() - 1;
    std::vector<Container::Exposure>& exposures = _registry.exposures[id.tag];
    if (exposures.empty() || exposures.back().registration != last)
        exposures.push_back({last, cast});
}

} // namespace Engine
