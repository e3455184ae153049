/*
 * Makes services on demand and ends them in reverse. A request goes to the nearest scope that
 * registers the type, and Get makes the service there once and keeps it. A stack of Making objects
 * records whose constructor runs, which finds circles, names the askers in errors and tells which
 * scope is innermost. Disposing ends what is inside the scope, then its services; their memory is
 * held apart, so that it can outlast the scope.
 */
#include "Engine/Container/Container.h"

#include "Engine/Core/Log.h"

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

Ref<Container> newest;

} // namespace

/// Frees the services in the opposite order of their making, and before those of the parent, whichever scope goes
/// first.
struct Container::Memory {
    // A vector's own destructor promises no order, so this empties it from the back. The link to
    // the parent goes after that, when the members are destroyed.
    ~Memory()
    {
        while (!services.empty())
            services.pop_back();
    }

    std::shared_ptr<Memory> parent;
    std::vector<std::shared_ptr<void>> services;
};

/// Stands on the stack for each service whose constructor runs.
class Container::Making {
public:
    Making(Container& scope, const Registration& registration) : _scope(scope), _registration(registration)
    {
        // If A needs B and B needs A, the third Making finds A, and the error says that A is asked
        // for by A > B. Throwing before _innermost is set leaves the stack as it was.
        for (const Making* making = _outer; making; making = making->_outer)
            if (&making->_registration == &registration)
                throw std::logic_error(fmt::format("{} needs itself{}. Break the circle with a LateInject.",
                                                   registration.id.Name(), WhoAsks()));
        _innermost = this;
    }
    Making(const Making&) = delete;
    ~Making() { _innermost = _outer; }

    static Container* ScopeOrNull() { return _innermost ? &_innermost->_scope : nullptr; }
    static std::string WhoAsks() { return _innermost ? ", asked for by " + _innermost->Chain() : ""; }

private:
    std::string Chain() const { return (_outer ? _outer->Chain() + " > " : "") + _registration.id.Name(); }

    static inline const Making* _innermost = nullptr;
    const Making* const _outer = _innermost;
    Container& _scope;
    const Registration& _registration;
};

Container::Container(Container* parent, Registry registry)
    : _parent(parent), _registry(std::move(registry)), _memory(std::make_shared<Memory>())
{
    if (parent) {
        _memory->parent = parent->_memory;
        parent->EndFirst(*this);
    }
}

void Container::EndFirst(BaseDisposable& object)
{
    // Objects that are already gone are dropped here, so that the list does not grow with each
    // scope that came and went.
    std::erase(_endFirst, nullptr);
    _endFirst.emplace_back(object);
}

Container* Container::InnermostOrNull()
{
    Container* making = Making::ScopeOrNull();
    return making ? making : newest.Get();
}

Container& Container::Innermost()
{
    if (Container* scope = InnermostOrNull())
        return *scope;
    throw std::logic_error("There is no scope of services. A test builds one with a ContainerBuilder.");
}

Container& Container::Root()
{
    return _parent ? _parent->Root() : *this;
}

void Container::Start()
{
    newest = this;
    std::vector<void*> entryPoints;
    // Makes all entry points of this scope before the first is initialized. Those of the parents
    // are left out.
    ResolveOwn(ServiceId::Of<IInitializable>(), entryPoints);
    // Initialize may end this very scope, and then the rest are not started.
    for (void* entryPoint : entryPoints)
        if (!Disposed())
            static_cast<IInitializable*>(entryPoint)->Initialize();
}

void Container::BeforeDispose()
{
    // The exchange empties the list first, so that an object that adds to it while it ends does
    // not disturb the loop.
    for (const Ref<BaseDisposable>& object : std::exchange(_endFirst, {}))
        if (object)
            object->Dispose();

    // A service that ends may still ask for another, and so have it made.
    while (!_toDispose.empty()) {
        const Registration& last = _registry.registrations[_toDispose.back()];
        // Taken off before the call, since disposing may add new services at the back, which are
        // then next.
        _toDispose.pop_back();
        Guarded("Disposing " + last.id.Name(), [&] { last.dispose(last.service); });
    }
    if (newest == this)
        newest = _parent;
}

void* Container::Resolve(ServiceId id)
{
    if (void* service = ResolveOrNull(id))
        return service;
    throw std::logic_error(fmt::format("Nobody provides {}{}", id.Name(), Making::WhoAsks()));
}

void* Container::ResolveOrNull(ServiceId id)
{
    if (id.tag == ServiceId::Of<Container>().tag)
        return this;
    if (const auto found = _registry.exposures.find(id.tag); found != _registry.exposures.end())
        return Get(found->second.back());
    return _parent ? _parent->ResolveOrNull(id) : nullptr;
}

std::vector<void*> Container::ResolveAll(ServiceId id)
{
    std::vector<void*> services;
    for (Container* scope = this; scope; scope = scope->Parent())
        scope->ResolveOwn(id, services);
    return services;
}

void Container::MakeAll()
{
    // The cast changes nothing, as only the making matters here.
    for (size_t registration = 0; registration < _registry.registrations.size(); ++registration)
        Get({registration, [](void* service) { return service; }});
}

void Container::ResolveOwn(ServiceId id, std::vector<void*>& services)
{
    if (const auto found = _registry.exposures.find(id.tag); found != _registry.exposures.end())
        for (const Exposure exposure : found->second)
            services.push_back(Get(exposure));
}

void* Container::Get(Exposure exposure)
{
    Registration& registration = _registry.registrations[exposure.registration];
    if (!registration.service) {
        if (Disposed())
            throw std::logic_error(registration.id.Name() + " is asked for, but its scope has ended");
        const Making making(*this, registration);
        // Services that this one asks for in its constructor are finished and stored first, so
        // they are disposed after it.
        std::shared_ptr<void> service = registration.make(*this);
        if (!service)
            throw std::logic_error(registration.id.Name() + " is registered as null");
        registration.service = service.get();
        _memory->services.push_back(std::move(service));
        if (registration.dispose)
            _toDispose.push_back(exposure.registration);
    }
    // A base class can lie at another address within the object, so the pointer is converted for
    // the type asked for.
    return exposure.cast(registration.service);
}

} // namespace Engine
