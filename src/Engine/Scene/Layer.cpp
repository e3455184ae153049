/*
 * Keeps the names of the layers in one table, where a layer's index is its place.
 */
#include "Engine/Scene/Layer.h"

#include "Engine/Core/Suggestions.h"

#include <fmt/core.h>

#include <algorithm>
#include <array>
#include <stdexcept>

namespace Engine {
namespace {

std::array<std::string, Layer::Count> names{"Default"};

} // namespace

Layer Layer::Define(int index, std::string name)
{
    // `at` throws for an index outside 0 to 31, so the shifts in `LayerMask` stay within their 32
    // bits.
    names.at(index) = std::move(name);
    return {index};
}

Layer Layer::Named(std::string_view name)
{
    const auto found = std::ranges::find(names, name);
    // Layers without a name are stored as empty texts, so an empty name would match the first of
    // them.
    if (found != names.end() && !name.empty())
        return {static_cast<int>(found - names.begin())};

    std::vector<std::string> known(names.begin(), names.end());
    std::erase(known, "");
    throw std::runtime_error(fmt::format("There is no layer '{}'. {}", name, Suggest(name, known)));
}

const std::string& Layer::Name() const
{
    return names.at(index);
}

LayerMask LayerMask::Of(std::initializer_list<std::string_view> layers)
{
    LayerMask mask{0};
    for (const std::string_view name : layers)
        mask = mask.With(Layer::Named(name));
    return mask;
}

} // namespace Engine
