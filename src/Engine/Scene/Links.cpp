/*
 * Turns template texts like "Leaf:Open(0.5)" into callbacks, and calls them. `BindCallback` splits
 * the text, `LinkScope::Find` looks up the object, and the constructor of `Callback` checks the
 * name, so that a misspelt one fails while binding. The call itself searches the components anew,
 * and so reaches those that the object has by then.
 */
#include "Engine/Scene/Links.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Suggestions.h"
#include "Engine/Scene/ComponentTypes.h"

#include <charconv>
#include <stdexcept>

namespace Engine {
namespace {

SceneObject* FindBelowOrNull(SceneObject& object, std::string_view path)
{
    // The path is tried from this object before its children, and the first match in their order
    // wins.
    if (SceneObject* found = object.FindOrNull(path))
        return found;
    for (SceneObject* child : object.Children())
        if (SceneObject* found = FindBelowOrNull(*child, path))
            return found;
    return nullptr;
}

void CollectPaths(const SceneObject& object, const std::string& prefix, std::vector<std::string>& paths)
{
    for (const SceneObject* child : object.Children()) {
        paths.push_back(prefix + child->Name());
        CollectPaths(*child, paths.back() + "/", paths);
    }
}

CallbackArgument ParseArgument(std::string_view text)
{
    // `from_chars` leaves the value alone when it finds no number, so "true" keeps its 1. "2.5"
    // gives the integer 2 and the number 2.5.
    CallbackArgument argument{.integer = text == "true", .text = std::string(text)};
    std::from_chars(text.data(), text.data() + text.size(), argument.integer);
    std::from_chars(text.data(), text.data() + text.size(), argument.number);
    return argument;
}

void BindCallback(void* link, std::string_view text, const LinkScope& scope)
{
    const std::string_view target = text.substr(0, text.find('('));
    CallbackArgument argument;
    if (target.size() < text.size()) {
        if (!text.ends_with(')'))
            throw std::runtime_error(fmt::format("'{}' lacks a closing bracket", text));
        // In "Leaf:Open(0.5)" the target has 9 of 14 characters, so this takes 14 - 9 - 2 = 3 from
        // place 10: "0.5".
        argument = ParseArgument(text.substr(target.size() + 1, text.size() - target.size() - 2));
    }
    // Without a colon the object itself is meant. `npos + 1` wraps to 0 below, so the whole target
    // becomes the name.
    const size_t colon = target.find(':');
    SceneObject& object = scope.Find(colon == target.npos ? "." : target.substr(0, colon));
    *static_cast<Callback*>(link) = Callback(object, std::string(target.substr(colon + 1)), std::move(argument));
}

} // namespace

SceneObject& LinkScope::Find(std::string_view path) const
{
    if (path.starts_with('.')) {
        SceneObject& found = _object.Find(path);
        if (!found.IsBelow(_root))
            throw std::runtime_error(fmt::format("'{}' leads out of the template", path));
        return found;
    }
    // Searches outwards, from the object up to the root of the template, so that the nearest match
    // wins over one of the same name further away.
    for (SceneObject* from = &_object; from && from->IsBelow(_root); from = from->Parent())
        if (SceneObject* found = FindBelowOrNull(*from, path))
            return *found;

    std::vector<std::string> paths;
    CollectPaths(_root, "", paths);
    throw std::runtime_error(fmt::format("There is no object '{}'. {}", path, Suggest(path, paths)));
}

bool InvokeCallback(SceneObject& object, std::string_view name, const CallbackArgument& argument)
{
    bool found = false;
    // A copy, for a callback may add or destroy components.
    for (Component* component : std::vector(object.Components())) {
        // An earlier callback in this loop may have destroyed this component.
        const ComponentType* type = component->Disposed() ? nullptr : ComponentTypeOrNull(*component);
        if (const CallbackMethod* callback = type ? type->FindCallbackOrNull(name) : nullptr) {
            found = true;
            Guarded(name, [&] { callback->call(*component, argument); });
        }
    }
    return found;
}

Callback::Callback(SceneObject& object, std::string name, CallbackArgument argument)
    : _object(object), _name(std::move(name)), _argument(std::move(argument))
{
    std::vector<std::string> known;
    for (const Component* component : object.Components())
        if (const ComponentType* type = ComponentTypeOrNull(*component))
            for (const CallbackMethod& callback : type->callbacks)
                known.emplace_back(callback.name);
    if (std::ranges::find(known, _name) == known.end())
        throw std::runtime_error(
            fmt::format("No component of '{}' has a callback '{}'. {}", object.Path(), _name, Suggest(_name, known)));
}

void Callback::operator()() const
{
    // The object may have been destroyed since binding, and then the call does nothing.
    if (_object)
        InvokeCallback(*_object, _name, _argument);
}

Type Describe<Callback>::Make()
{
    Type type = Describing::Basics<Callback>(Type::Kind::Link);
    type.bind = BindCallback;
    return type;
}

} // namespace Engine
