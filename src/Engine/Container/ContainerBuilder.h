#pragma once

#include "Engine/Container/Container.h"

namespace Engine {

template <class... Interfaces>
struct Contracts {
};

/// Gathers the registrations of one scope, in their order:
///
///     ContainerBuilder builder(&parent);
///     builder.Singleton<TimerService>();
///     builder.Singleton<AudioService, IAudioService>();
///     builder.Instance(settings);
///     _scope = builder.Build();
///
/// A service is registered as itself and as each interface named. Whatever is an `IInitializable` is an entry point.
/// A namespace can declare `Contracts<A, B> ContractsOf(const void*)`: whatever derives from one of those is registered
/// as it without being told.
class ContainerBuilder {
public:
    explicit ContainerBuilder(Container* parent = nullptr) : _parent(parent) {}

    /// For registrations that depend on what the outer scopes hold.
    Container* Parent() const { return _parent.Get(); }

    /// Made when somebody first asks for it. Its constructor names what it needs, as references. If it has a `Dispose`,
    /// that is called at the end of the scope.
    template <class Service, class... Interfaces>
    void Singleton()
    {
        // Plain functions: a scope's file has dozens of these lines, and must stay quick to compile.
        AddSingleton(ServiceId::Of<Service>(), New<Service>, Delete<Service>, DisposerOf<Service>());
        ExposeAs<Service, Interfaces...>();
    }

    /// A singleton that needs more than services. `make` takes the scope, and gives a `std::shared_ptr<Service>`.
    template <class Service, class... Interfaces, class Make>
    void Factory(Make make)
    {
        Add({ServiceId::Of<Service>(),
             [make](Container& scope) -> std::shared_ptr<void> { return std::shared_ptr<Service>(make(scope)); },
             DisposerOf<Service>()});
        ExposeAs<Service, Interfaces...>();
    }

    /// Something that exists already. The scope shares it, and does not dispose it. `Instance<IWallet>(fake)`.
    template <class... Interfaces, class Service>
    void Instance(std::shared_ptr<Service> service)
    {
        AddInstance(ServiceId::Of<Service>(), std::move(service));
        ExposeAs<std::remove_const_t<Service>, Interfaces...>();
    }

    /// The same for something that outlives the scope.
    template <class... Interfaces, class Service>
    requires(!requires { typename Service::weak_type; }) void Instance(Service& service)
    {
        AddInstance(ServiceId::Of<Service>(), std::shared_ptr<const void>(std::shared_ptr<void>(), &service));
        ExposeAs<std::remove_const_t<Service>, Interfaces...>();
    }

    /// Makes all entry points, then starts them, in their order. The scope is the innermost from now on. If one of them
    /// throws, the scope ends and the error goes to the caller.
    [[nodiscard]] Owned<Container> Build();

private:
    using Disposer = void (*)(void*);

    /// Stands for any argument of a constructor. The conversion tells which service is wanted.
    template <class Service>
    struct Argument {
        Container& scope;

        template <class T>
        requires(!std::is_same_v<std::remove_cv_t<T>, Service>) // or it would find the copy constructor
        operator T&() const
        {
            return scope.Resolve<T>();
        }
    };

    template <class Service, class... Arguments>
    static Service* Construct(Container& scope, Arguments... arguments)
    {
        constexpr size_t mostArguments = 40;
        static_assert(sizeof...(Arguments) < mostArguments,
                      "A service must not be abstract, and its public constructor takes only references to services");
        if constexpr (std::is_constructible_v<Service, Arguments...>)
            // Braces, for they have the services made from left to right.
            return new Service{arguments...};
        else if constexpr (sizeof...(Arguments) < mostArguments)
            return Construct<Service>(scope, arguments..., Argument<Service>{scope});
    }

    template <class Service>
    static void* New(Container& scope)
    {
        return Construct<Service>(scope);
    }

    template <class Service>
    static void Delete(void* service)
    {
        delete static_cast<Service*>(service);
    }

    template <class Service>
    static Disposer DisposerOf()
    {
        if constexpr (requires(Service & service) { service.Dispose(); })
            return [](void* service) { static_cast<Service*>(service)->Dispose(); };
        return nullptr;
    }

    template <class Service, class Interface>
    static void* Cast(void* service)
    {
        Interface* exposed = static_cast<Service*>(service);
        return exposed;
    }

    template <class Service, class... Interfaces>
    void ExposeAs()
    {
        Expose(ServiceId::Of<Service>(), Cast<Service, Service>);
        (Expose(ServiceId::Of<Interfaces>(), Cast<Service, Interfaces>), ...);
        ExposeIfDerived<Service, IInitializable>();
        if constexpr (requires(Service * service) { ContractsOf(service); })
            ExposeContracts<Service>(decltype(ContractsOf(std::declval<Service*>()))());
    }

    template <class Service, class... Interfaces>
    void ExposeContracts(Contracts<Interfaces...>)
    {
        (ExposeIfDerived<Service, Interfaces>(), ...);
    }

    template <class Service, class Interface>
    void ExposeIfDerived()
    {
        if constexpr (std::is_convertible_v<Service*, Interface*>)
            Expose(ServiceId::Of<Interface>(), Cast<Service, Interface>);
    }

    void Add(Container::Registration registration);
    void AddSingleton(ServiceId id, void* (*make)(Container&), void (*free)(void*), Disposer dispose);
    void AddInstance(ServiceId id, std::shared_ptr<const void> service);

    /// The last registration, once for each type.
    void Expose(ServiceId id, void* (*cast)(void*));

    Ref<Container> _parent;
    Container::Registry _registry;
};

} // namespace Engine
