#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"

#include <memory>
#include <unordered_map>
#include <vector>

namespace Engine {

/// An entry point: made with its scope, and started when all of them are made.
class IInitializable {
public:
    virtual ~IInitializable() = default;
    virtual void Initialize() = 0;
};

/// One scope of services: root, game or mode. `ContainerBuilder` makes it. What it lacks it takes from its parents; the
/// scope itself is a service too. Main thread only.
///
/// Its end ends the scopes inside it, then disposes the services that it has made, the last made first. Their memory
/// lasts until the frame has ended.
class Container final : public BaseDisposable {
public:
    /// The newest scope that has not ended. While a service is made, it is the scope of that service, so that it
    /// finds nothing that would end before it. Throws if there is none.
    static Container& Innermost();
    static Container* InnermostOrNull();

    Container* Parent() const { return _parent.Get(); }
    Container& Root();

    /// The last one registered in the nearest scope that has any. `T` may be only declared.
    template <class T>
    T& Resolve()
    {
        return *static_cast<T*>(Resolve(ServiceId::Of<T>()));
    }

    template <class T>
    T* ResolveOrNull()
    {
        return static_cast<T*>(ResolveOrNull(ServiceId::Of<T>()));
    }

    /// All that are registered as `T`: from this scope outward, each scope in its order of registration.
    template <class T>
    std::vector<T*> ResolveAll()
    {
        std::vector<T*> all;
        for (void* service : ResolveAll(ServiceId::Of<T>()))
            all.push_back(static_cast<T*>(service));
        return all;
    }

    void* Resolve(ServiceId id);

    /// Makes every service of this scope that is not made yet, so that a test finds what is miswired.
    void MakeAll();

    /// Ends the object before any service of this scope, as the scopes inside it do: for the owner of entities, which
    /// use services that were made after it.
    void EndFirst(BaseDisposable& object);

private:
    friend class ContainerBuilder;
    class Making;
    struct Memory;

    struct Registration {
        ServiceId id;
        std::function<std::shared_ptr<void>(Container&)> make;
        /// Null if the scope has nothing to end.
        void (*dispose)(void* service) = nullptr;
        void* service = nullptr;
    };

    /// A registration under one of its types.
    struct Exposure {
        size_t registration;
        void* (*cast)(void* service);
    };

    struct Registry {
        std::vector<Registration> registrations;
        std::unordered_map<const void*, std::vector<Exposure>> exposures;
    };

    Container(Container* parent, Registry registry);

    void Start();
    void BeforeDispose() override;

    void* ResolveOrNull(ServiceId id);
    std::vector<void*> ResolveAll(ServiceId id);
    void ResolveOwn(ServiceId id, std::vector<void*>& services);
    void* Get(Exposure exposure);

    Ref<Container> _parent;
    std::vector<Ref<BaseDisposable>> _endFirst;
    Registry _registry;
    std::vector<size_t> _toDispose;
    std::shared_ptr<Memory> _memory;
};

} // namespace Engine
