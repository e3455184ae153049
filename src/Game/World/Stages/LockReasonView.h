#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class Button;
}

namespace Game {

class LocalizedText;
struct OpeningGoal;

/// Tells what must be done before something opens, and leads there if that can be done now.
class LockReasonView final : public Component {
public:
    void BuildView(const OpeningGoal& goal);

private:
    Ref<LocalizedText> _text;
    Ref<Button> _findIcon;
    BOOST_DESCRIBE_CLASS(LockReasonView, (Component), (), (), (_text, _findIcon))
};

} // namespace Game
