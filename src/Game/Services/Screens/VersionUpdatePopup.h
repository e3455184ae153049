#pragma once

#include "Game/Services/Screens/UiPopup.h"
#include "Toolkit/HalvexTools/ApplicationVersionCheckTool.h"

namespace Game {

class LocalizedText;

/// Asks for an update. Only one that is not forced can be declined, and only that closes the popup.
class VersionUpdatePopup final : public UiPopup {
public:
    /// Without `onUpdate` there is no button for it, and the text says where else to find a forced one.
    void BuildView(ApplicationVersionCheckTool::UpdateType updateType, const std::function<void()>& onUpdate,
                   std::function<void()> onIgnore);

private:
    Ref<SceneObject> _choiceButtonsRoot;
    Ref<SceneObject> _noChoiceButtonRoot;
    Ref<LocalizedText> _description;
    Ref<Button> _noButton;
    std::vector<Ref<Button>> _updateButtons;

    BOOST_DESCRIBE_CLASS(VersionUpdatePopup, (UiPopup), (), (),
                         (_choiceButtonsRoot, _noChoiceButtonRoot, _description, _noButton, _updateButtons))
};

} // namespace Game
