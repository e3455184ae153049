#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

namespace Engine {

/// One of 32 groups of scene objects, by which cameras and physics queries choose. Layer 0 is "Default"; the game names
/// the others at its start.
struct Layer {
    static constexpr int Count = 32;

    int index = 0;

    static Layer Define(int index, std::string name);

    /// Throws for a name that was not defined.
    static Layer Named(std::string_view name);

    const std::string& Name() const;
    bool operator==(const Layer&) const = default;
};

struct LayerMask {
    uint32_t bits = ~0u;

    static LayerMask All() { return {}; }
    static LayerMask Of(std::initializer_list<std::string_view> names);

    bool Has(Layer layer) const { return bits >> layer.index & 1; }
    LayerMask With(Layer layer) const { return {bits | 1u << layer.index}; }
    LayerMask Without(Layer layer) const { return {bits & ~(1u << layer.index)}; }
    bool operator==(const LayerMask&) const = default;
};

} // namespace Engine
