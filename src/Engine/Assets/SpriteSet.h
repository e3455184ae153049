#pragma once

#include "Engine/Assets/Asset.h"

#include <map>

namespace Engine {

/// An authored atlas: sprites that load together and are found by name. Its file, "Items.atlas", is a JSON list of
/// their paths; the set and each sprite are named like their files. How sprites are packed for drawing is the canvas's
/// business.
class SpriteSet {
public:
    static std::shared_ptr<const SpriteSet> Load(const std::string& path);

    const std::string& Name() const { return _name; }

    /// Empty if it has none of that name.
    Asset FindSprite(const std::string& name) const;

private:
    std::string _name;
    std::map<std::string, Asset> _sprites;
};

} // namespace Engine
