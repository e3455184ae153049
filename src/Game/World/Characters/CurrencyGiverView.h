#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <boost/describe/class.hpp>

namespace Game {

/// Goes with a character who pays.
class CurrencyGiverView final : public Component {
public:
    /// Where his bills start.
    Vector3 SpawnPosition() const { return _spawnPosition->Position(); }

private:
    Ref<SceneObject> _spawnPosition;
    BOOST_DESCRIBE_CLASS(CurrencyGiverView, (Component), (), (), (_spawnPosition))
};

/// The frame in which one thrown bill flies: its z points at the target, and it leans a little, so that the arcs of
/// many bills fan out.
class DropItemHolderView final : public Component {
public:
    void BuildView(Vector3 spawnPoint, Vector3 target);

private:
    /// The least and the greatest lean.
    Vector2 _rotationAngleX{};
    BOOST_DESCRIBE_CLASS(DropItemHolderView, (Component), (), (), (_rotationAngleX))
};

} // namespace Game
