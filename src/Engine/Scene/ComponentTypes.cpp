/*
 * Finds component types by name for templates, and by the class of a living component for
 * callbacks. `typesById` points into the entries of `typesByName`, which works because a
 * `std::map` never moves its entries. The stored form of layer masks is here too.
 */
#include "Engine/Scene/ComponentTypes.h"

#include "Engine/Core/Suggestions.h"

#include <fmt/core.h>

#include <algorithm>
#include <map>
#include <stdexcept>
#include <typeindex>
#include <unordered_map>

namespace Engine {
namespace {

std::map<std::string, ComponentType, std::less<>> typesByName;
std::unordered_map<std::type_index, const ComponentType*> typesById;

} // namespace

Owned<Component> ComponentType::Create() const
{
    // `create` gives the address of the whole object, and its `Component` part may begin further
    // in. `WholeOf` goes the other way.
    return Owned<Component>::Adopt(reinterpret_cast<Component*>(static_cast<char*>(type->create()) + baseOffset));
}

const CallbackMethod* ComponentType::FindCallbackOrNull(std::string_view name) const
{
    const auto found = std::ranges::find(callbacks, name, &CallbackMethod::name);
    return found == callbacks.end() ? nullptr : &*found;
}

void AddComponentType(ComponentType added)
{
    const Type& type = *added.type;
    // A name that is taken keeps its first entry. The same type again passes the check below,
    // while another type of that name throws.
    const ComponentType& known = typesByName.try_emplace(type.Name(), std::move(added)).first->second;
    if (known.type != &type)
        throw std::logic_error(fmt::format("Two components are called '{}'", type.Name()));
    typesById[*type.id] = &known;
}

const ComponentType& ComponentTypeNamed(std::string_view name)
{
    if (const auto found = typesByName.find(name); found != typesByName.end())
        return found->second;
    std::vector<std::string> names;
    for (const auto& [known, type] : typesByName)
        names.push_back(known);
    throw std::runtime_error(fmt::format("No component '{}' is registered. {}", name, Suggest(name, names)));
}

const ComponentType* ComponentTypeOrNull(const Component& component)
{
    // `typeid` gives the actual class, so a class derived from a registered one is not found
    // unless it is registered itself.
    const auto found = typesById.find(typeid(component));
    return found == typesById.end() ? nullptr : found->second;
}

LayerMask StoredForm<LayerMask>::Read(const Stored& names)
{
    LayerMask mask{0};
    // The order counts: "*", "-Default" gives all layers but 0, while "-Default", "*" gives all.
    for (const std::string& name : names) {
        if (name == "*")
            mask = LayerMask::All();
        else
            mask = name.starts_with('-') ? mask.Without(Layer::Named(name.substr(1))) : mask.With(Layer::Named(name));
    }
    return mask;
}

StoredForm<LayerMask>::Stored StoredForm<LayerMask>::Write(LayerMask mask)
{
    if (mask == LayerMask::All())
        return {"*"};
    Stored names;
    for (Layer layer; layer.index < Layer::Count; ++layer.index)
        if (mask.Has(layer) && !layer.Name().empty())
            names.push_back(layer.Name());
    return names;
}

} // namespace Engine
