#pragma once

#include "Engine/Core/BaseDisposable.h"

#include <concepts>
#include <cstddef>
#include <typeinfo>

namespace Engine {

/// The part of `Ref` that does not depend on the type. It stands in its object's list as long as that lives.
class RefBase {
public:
    explicit operator bool() const { return !_link.IsAlone(); }
    void Reset() { _link.Leave(); }

protected:
    RefBase() = default;
    explicit RefBase(const BaseDisposable& object)
    {
        if (!object.Disposed())
            _link.JoinBefore(object._references);
    }
    RefBase(const RefBase& other) noexcept { *this = other; }
    RefBase& operator=(const RefBase& other) noexcept
    {
        if (!other)
            Reset();
        else if (this != &other)
            _link.JoinBefore(other._link);
        return *this;
    }

    [[noreturn]] static void ThrowEmpty(const std::type_info& type);

private:
    mutable Link _link;
};

/// Somebody else's object, which may end before you. The reference is empty from that moment on.
/// `T` may be an interface, or only declared. Main thread only.
template <class T>
class Ref : public RefBase {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T& object) : RefBase(LifetimeOf(object)), _object(&object) {}
    Ref(T* object) : Ref(object ? Ref(*object) : Ref()) {}

    template <class Derived>
    requires std::convertible_to<Derived*, T*> Ref(const Ref<Derived>& other) : RefBase(other), _object(other.Get()) {}

    /// Null when empty.
    T* Get() const { return *this ? _object : nullptr; }

    /// These two throw when empty.
    T* operator->() const { return &**this; }
    T& operator*() const
    {
        if (!*this)
            ThrowEmpty(typeid(T*));
        return *_object;
    }

    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* object) const { return Get() == object; }

private:
    T* _object = nullptr;
};

} // namespace Engine
