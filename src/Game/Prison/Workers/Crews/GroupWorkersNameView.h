#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

/// The line of a stand's tooltip that says who is for hire. All crews share that tooltip.
class GroupWorkersNameView final : public Component {
public:
    void BuildView(std::string_view nameKey) { _crewName->SetValue(nameKey); }

private:
    Ref<LocalizedText> _crewName;
    BOOST_DESCRIBE_CLASS(GroupWorkersNameView, (Component), (), (), (_crewName))
};

} // namespace Game
