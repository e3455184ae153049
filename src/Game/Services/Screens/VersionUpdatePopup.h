#pragma once

#include "Game/Services/Screens/UiPopup.h"
#include "Toolkit/HalvexTools/ApplicationVersionCheckTool.h"

namespace Game {

/// Asks for an update. Only one that is not forced can be declined, and only that closes the popup.
class VersionUpdatePopup final : public UiPopup {
public:
    /// Without `onUpdate` there is no button for it.
    void BuildView(ApplicationVersionCheckTool::UpdateType updateType, const std::function<void()>& onUpdate,
                   std::function<void()> onIgnore);

private:
    Ref<SceneObject> _choiceButtonsRoot;
    Ref<SceneObject> _noChoiceButtonRoot;
    Ref<Button> _noButton;
    std::vector<Ref<Button>> _updateButtons;

    BOOST_DESCRIBE_CLASS(VersionUpdatePopup, (UiPopup), (), (),
                         (_choiceButtonsRoot, _noChoiceButtonRoot, _noButton, _updateButtons))
};

} // namespace Game
