#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Game {

class PlayerService;

/// For a round pin over the world, whose tail ends at the middle of its lower edge. The warden shows through.
class FadesOverWarden final : public Component {
private:
    void LateUpdate() override;
    bool HidesWarden() const;

    Inject<PlayerService> _player;
    float _alpha = 1;

    BOOST_DESCRIBE_CLASS(FadesOverWarden, (Component), (), (), ())
};

} // namespace Game
