#pragma once

#include "Engine/Records/TypeOf.h"
#include "Engine/Scene/SceneObject.h"

// The members of a component that lead to something else in the same template: `Ref` and `Callback`.

namespace Engine {

/// From where a link looks for its target: the object of its component, inside one copy of a template.
class LinkScope {
public:
    LinkScope(SceneObject& object, SceneObject& root) : _object(object), _root(root) {}

    /// A path begins at a child of the object, or else at any depth below it. If there is none, the same is tried from
    /// each parent, up to the root. "." is the object itself, ".." its parent.
    SceneObject& Find(std::string_view path) const;

private:
    SceneObject& _object;
    SceneObject& _root;
};

/// A callback takes the one that fits its parameter, or this whole record.
struct CallbackArgument {
    int integer = 0;
    float number = 0;
    std::string text;
};

/// Calls the callback of that name on each of the object's components that describes one, enabled or not. Says whether
/// there was any. An error in it goes to the log.
bool InvokeCallback(SceneObject& object, std::string_view name, const CallbackArgument& argument = {});

/// A call that a template names: "Open" on the component's own object, "Gate/Door:Open" on another, "SetSpeed(2.5)" or
/// "Play(click)" with an argument. It does nothing if it is empty, or its object has ended.
class Callback {
public:
    Callback() = default;
    /// Throws if no component of the object has that callback.
    Callback(SceneObject& object, std::string name, CallbackArgument argument = {});

    explicit operator bool() const { return static_cast<bool>(_object); }
    void operator()() const;

private:
    Ref<SceneObject> _object;
    std::string _name;
    CallbackArgument _argument;
};

template <>
struct Describe<Callback> {
    static Type Make();
};

/// `T` is `SceneObject`, or a class, base class or interface of a component. It must be complete where the component
/// that holds the reference is registered.
template <class T>
struct Describe<Ref<T>> {
    static Type Make()
    {
        Type type = Describing::Basics<Ref<T>>(Type::Kind::Link);
        type.pointee = &typeid(T);
        type.bind = [](void* link, std::string_view path, const LinkScope& scope) {
            if constexpr (std::is_same_v<std::remove_const_t<T>, SceneObject>)
                *static_cast<Ref<T>*>(link) = scope.Find(path);
            else
                *static_cast<Ref<T>*>(link) = scope.Find(path).GetComponent<T>();
        };
        return type;
    }
};

} // namespace Engine
