#pragma once

#include "Engine/Core/BaseDisposable.h"

#include <concepts>
#include <typeinfo>

namespace Engine {

/// The part of `Owned` that does not depend on the type.
class OwnedBase : private Child {
public:
    explicit operator bool() const { return _lifetime != nullptr; }

    /// Ends the object now, and frees it when the frame has ended.
    void Reset();

protected:
    OwnedBase() = default;
    OwnedBase(BaseDisposable* owner, BaseDisposable* lifetime) : _owner(owner), _lifetime(lifetime) {}
    ~OwnedBase() { Reset(); }

    /// Must be empty.
    void TakeFrom(OwnedBase& other);
    BaseDisposable* Owner() const { return _owner; }

    [[noreturn]] static void ThrowEmpty(const std::type_info& type);

private:
    void End() final { Reset(); }

    BaseDisposable* _owner = nullptr;
    BaseDisposable* _lifetime = nullptr;
};

/// Your object. Letting go of it, or replacing it, ends it at once; its memory lasts until the frame has ended, for the
/// code that still runs in it. As a member or in a collection it is given its owner, and ends with that:
///
///     Owned<Cell> _cell{*this, Make<Cell>("A7")};
///     _guests.try_emplace(id, *this, Make<Guest>(id));
///
/// From then on it is empty, also in the owner's `OnDispose`. `T` may be an interface, or only declared.
template <class T>
class Owned final : public OwnedBase {
public:
    Owned() = default;
    explicit Owned(BaseDisposable& owner) : OwnedBase(&owner, nullptr) {}
    Owned(BaseDisposable& owner, Owned object) : Owned(owner) { Take(object); }

    /// Keeps the owner, and the turn among its children: a vector may move its elements.
    Owned(Owned&& other) noexcept : OwnedBase(other.Owner(), nullptr) { Take(other); }

    template <class Derived>
    requires std::convertible_to<Derived*, T*> Owned(Owned<Derived>&& other) { Take(other); }

    /// Keeps its own owner, whose newest child the object becomes.
    Owned& operator=(Owned&& other)
    {
        if (this == &other)
            return *this;

        // Taken first, for `other` may be a member of the object that ends now.
        Owned next = other.Owner() && other.Owner() == Owner() ? Owned(*Owner()) : Owned();
        next.Take(other);
        while (*this) // ending the old one may have brought another
            Reset();
        Take(next);
        return *this;
    }

    /// Takes over an object that was made with `new`. See `Make`.
    static Owned Adopt(T* object) { return Owned(object); }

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

private:
    explicit Owned(T* object) : OwnedBase(nullptr, &LifetimeOf(*object)), _object(object) {}

    template <class Other>
    void Take(Owned<Other>& other)
    {
        _object = other.Get();
        TakeFrom(other);
    }

    T* _object = nullptr;
};

template <class T, class... Args>
[[nodiscard]] Owned<T> Make(Args&&... args)
{
    return Owned<T>::Adopt(new T(std::forward<Args>(args)...));
}

/// Frees the objects that were let go of. The frame loop calls it; none of their code may be running.
void FreeEndedObjects();

} // namespace Engine
