#pragma once

#include "Game/Base/Prelude.h"

#include <string_view>

namespace Engine {
class SceneObject;
}

namespace Game {

struct Price;

/// Somebody to whom dropped money and goods fly.
class ICurrencyCollector {
public:
    /// Where they fly to.
    virtual SceneObject& Transform() const = 0;
    virtual void CollectDropItem(const Price& price, std::string_view analyticsPlacement) = 0;

protected:
    ~ICurrencyCollector() = default;
};

} // namespace Game
