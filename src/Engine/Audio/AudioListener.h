#pragma once

#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// The player's ears: what lies to its object's right is heard on the right. There is one: the last to be enabled.
/// Without any, sounds are heard from the origin, facing +z.
class AudioListener final : public Component {
public:
    static AudioListener* CurrentOrNull();

private:
    void OnEnabled() override;
    void OnDisabled() override;

    BOOST_DESCRIBE_CLASS(AudioListener, (Component), (), (), ())
};

} // namespace Engine
