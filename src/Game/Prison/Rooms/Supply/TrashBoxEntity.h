#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class Animator;
}

namespace Game {

struct TrashBoxConfig;

class TrashBoxView final : public Component {
public:
    /// What is thrown away flies into this.
    SceneObject& TrashRoot() const { return *_trashRoot; }
    void OpenLid();

private:
    Ref<SceneObject> _trashRoot;
    Ref<Animator> _animator;
    BOOST_DESCRIBE_CLASS(TrashBoxView, (Component), (), (), (_trashRoot, _animator))
};

/// Where a carrier gets rid of what nobody needs.
class TrashBoxEntity final : public BaseDisposable {
public:
    explicit TrashBoxEntity(const TrashBoxConfig& config);

    static void AddAll(BaseDisposable& owner, const std::vector<TrashBoxConfig>& boxes);
};

} // namespace Game
