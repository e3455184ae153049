#pragma once

#include "Engine/Canvas/Button.h"
#include "Game/Base/Prelude.h"

namespace Game {

class WorkshopCraftService;

/// Opens the workshop from anywhere. A gear turns on it while crafts run, and a mark replaces that when one is ready.
class WorkshopButtonView final : public Component {
public:
    void BuildView(WorkshopCraftService& crafts);
    SceneObject& MainButton() const { return _mainButton->Object(); }

private:
    void UpdateView(const WorkshopCraftService& crafts);

    Ref<Button> _mainButton;
    Ref<SceneObject> _gear;
    Ref<SceneObject> _notification;
    BOOST_DESCRIBE_CLASS(WorkshopButtonView, (Component), (), (), (_mainButton, _gear, _notification))
};

} // namespace Game
