#pragma once

#include "Engine/Animation/Tweens.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// For the template of a `NeedsRoomBlockedMarkerConfig`: it grows out of the floor, and sinks back into it. A room does
/// not put its marker up by itself.
class NeedsRoomBlockedMarkerView final : public Component {
public:
    void ShowAppear();
    /// Its object is off afterwards.
    void ShowDisappear();

private:
    float _showDuration = 0.3f;
    Ease _showEase = Ease::OutBack;
    float _hideDuration = 0.2f;
    Ease _hideEase = Ease::InBack;
    BOOST_DESCRIBE_CLASS(NeedsRoomBlockedMarkerView, (Component), (), (),
                         (_showDuration, _showEase, _hideDuration, _hideEase))
};

} // namespace Game
