#pragma once

#include "Engine/Core/Ref.h"

#include <string>

// Services for what is made outside the scopes: entities, views, popups. `T` may be only declared.

namespace Engine {

class Container;

/// Tells the types of services apart, also those that are only declared.
struct ServiceId {
    const void* tag;
    const std::type_info* pointerType;

    template <class T>
    static ServiceId Of()
    {
        return {&Tag<std::remove_const_t<T>>, &typeid(T*)};
    }

    std::string Name() const;

private:
    template <class T>
    static inline char Tag = 0;
};

/// The part of the three below that does not depend on the type.
class InjectBase {
protected:
    static Ref<Container> InnermostScope();
    static void* FromInnermost(ServiceId id);
    static void* FromRoot(ServiceId id);
    static void* From(const Ref<Container>& scope, ServiceId id);
};

/// Finds its service in the innermost scope when it is made: `Inject<InventoryService> _inventory;`.
template <class T>
class Inject : InjectBase {
public:
    T* operator->() const { return _service; }
    T& operator*() const { return *_service; }

private:
    T* _service = static_cast<T*>(FromInnermost(ServiceId::Of<T>()));
};

/// The same from the root scope, for what outlives the inner ones.
template <class T>
class RootInject : InjectBase {
public:
    T* operator->() const { return _service; }
    T& operator*() const { return *_service; }

private:
    T* _service = static_cast<T*>(FromRoot(ServiceId::Of<T>()));
};

/// Notes the innermost scope when it is made, but asks it only at first use: for a circle between services, or for a
/// service that one mode lacks. It throws when it is used after the end of that scope.
template <class T>
class LateInject : InjectBase {
public:
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!_service || !_scope)
            _service = static_cast<T*>(From(_scope, ServiceId::Of<T>()));
        return *_service;
    }

private:
    Ref<Container> _scope = InnermostScope();
    mutable T* _service = nullptr;
};

} // namespace Engine
