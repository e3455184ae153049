#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class ModelView;
}

namespace Game {

class PlayerService;

/// Lets the warden show through the tall model of its object while he stands behind it.
class FadeBeforeWarden final : public Component {
private:
    void OnCreated() override;
    void LateUpdate() override;
    bool HidesWarden() const;

    BOOST_DESCRIBE_CLASS(FadeBeforeWarden, (Component), (), (), ())

    Inject<PlayerService> _player;
    Ref<ModelView> _model;
};

} // namespace Game
