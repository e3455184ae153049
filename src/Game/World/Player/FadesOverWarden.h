#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// For a pin over the world. The warden shows through.
class FadesOverWarden final : public Component {
private:
    void LateUpdate() override;
    bool HidesWarden() const;

    float _alpha = 1;

    BOOST_DESCRIBE_CLASS(FadesOverWarden, (Component), (), (), ())
};

} // namespace Game
