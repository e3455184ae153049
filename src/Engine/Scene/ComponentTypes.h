#pragma once

#include "Engine/Records/TypeOf.h"
#include "Engine/Scene/Links.h"
#include "Engine/Scene/SceneObject.h"

// A template can use a component that is described and registered:
//
//     class DoorView final : public Component {
//         void Open();
//         float _seconds = 0.3f;
//         Ref<SceneObject> _leaf;
//         BOOST_DESCRIBE_CLASS(DoorView, (Component), (), (), (_seconds, _leaf, Open))
//     };
//
//     void RegisterCellComponents() { RegisterComponent<DoorView, BedView>(); }
//
// Members are those of records, and `Ref`, `Callback`, `Layer` and `LayerMask`. Methods in the description
// are callbacks, which animation events and templates call by name; they take nothing, an int, a float or a text.

namespace Engine {

/// For a component that makes children of its own, like the nodes of a model. A template calls it when all members are
/// filled, and before it looks for what references name, so that they may name those children. No hook has run yet.
class IBuildsChildren {
public:
    virtual void BuildChildren() = 0;

protected:
    ~IBuildsChildren() = default;
};

struct CallbackMethod {
    const char* name;
    void (*call)(Component& component, const CallbackArgument& argument);
};

struct ComponentType {
    const Type* type;
    /// Where the `Component` lies inside it.
    size_t baseOffset;
    std::vector<CallbackMethod> callbacks;

    Owned<Component> Create() const;
    void* WholeOf(Component& component) const { return reinterpret_cast<char*>(&component) - baseOffset; }
    const CallbackMethod* FindCallbackOrNull(std::string_view name) const;
};

void AddComponentType(ComponentType type);

/// By the bare class name. The error names those that come closest.
const ComponentType& ComponentTypeNamed(std::string_view name);
const ComponentType* ComponentTypeOrNull(const Component& component);

namespace Describing {

template <class T, class Class, class Result>
void Call(T& component, Result (Class::*method)(), const CallbackArgument&)
{
    (void)(component.*method)();
}

template <class T, class Class, class Result, class Parameter>
void Call(T& component, Result (Class::*method)(Parameter), const CallbackArgument& argument)
{
    using Value = std::remove_cvref_t<Parameter>;
    if constexpr (std::is_same_v<Value, CallbackArgument>)
        (void)(component.*method)(argument);
    else if constexpr (std::is_floating_point_v<Value>)
        (void)(component.*method)(argument.number);
    else if constexpr (std::is_integral_v<Value> || std::is_enum_v<Value>)
        (void)(component.*method)(static_cast<Value>(argument.integer));
    else
        (void)(component.*method)(argument.text);
}

template <class T, auto Method>
void CallOn(Component& component, const CallbackArgument& argument)
{
    Call(static_cast<T&>(component), Method, argument);
}

template <class T, class Class>
void AddCallbacks(std::vector<CallbackMethod>& callbacks);

template <class T, template <class...> class List, class... Methods, template <class...> class BaseList, class... Bases>
void AddCallbacks([[maybe_unused]] std::vector<CallbackMethod>& callbacks, List<Methods...>, BaseList<Bases...>)
{
    (callbacks.push_back({Methods::name, CallOn<T, Methods::pointer>}), ...);
    (AddCallbacks<T, typename Bases::type>(callbacks), ...);
}

/// Those that `Class` describes, then those of its bases.
template <class T, class Class>
void AddCallbacks([[maybe_unused]] std::vector<CallbackMethod>& callbacks)
{
    using namespace boost::describe;
    if constexpr (Described<Class>)
        AddCallbacks<T>(callbacks, describe_members<Class, mod_any_access | mod_function>(),
                        describe_bases<Class, mod_any_access>());
}

template <class T>
ComponentType ComponentTypeOf()
{
    static_assert(Described<T>, "Describe the component with BOOST_DESCRIBE_CLASS, even if it has no members");
    static_assert(
        requires { new T(); }, "A template makes a component without arguments");
    ComponentType type{&TypeOf<T>(), BaseOf<T, Component>().offset, {}};
    AddCallbacks<T, T>(type.callbacks);
    return type;
}

} // namespace Describing

/// Makes components known to templates, under their bare class names. Harmless the second time. Main thread only.
template <class... T>
void RegisterComponent()
{
    (AddComponentType(Describing::ComponentTypeOf<T>()), ...);
}

/// By name.
template <>
struct StoredForm<Layer> {
    using Stored = std::string;
    static Layer Read(const std::string& name) { return Layer::Named(name); }
    static std::string Write(Layer layer) { return layer.Name(); }
};

/// A list of names. "*" stands for all layers, and "-Name" takes one out again.
template <>
struct StoredForm<LayerMask> {
    using Stored = std::vector<std::string>;
    static LayerMask Read(const Stored& names);
    static Stored Write(LayerMask mask);
};

} // namespace Engine
