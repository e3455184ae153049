#include "Engine/Container/ContainerBuilder.h"

#include <utility>

namespace Engine {

Owned<Container> ContainerBuilder::Build()
{
    auto scope = Owned<Container>::Adopt(new Container(_parent.Get(), std::exchange(_registry, {})));
    scope->Start();
    return scope;
}

void ContainerBuilder::Add(Container::Registration registration)
{
    _registry.registrations.push_back(std::move(registration));
}

void ContainerBuilder::Expose(ServiceId id, void* (*cast)(void*))
{
    const size_t last = _registry.registrations.size() - 1;
    std::vector<Container::Exposure>& exposures = _registry.exposures[id.tag];
    if (exposures.empty() || exposures.back().registration != last)
        exposures.push_back({last, cast});
}

} // namespace Engine
