#pragma once

#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class Image;
} // namespace Engine

namespace Game {

class LocalizedText;
struct UpgradeV2Stage;

/// The picture of a stage that is paid at a pay spot, if it has one. An arrow marks what makes better a thing that the
/// player has.
class StageSign final : public Component {
public:
    void BuildView(const UpgradeV2Stage& stage);

private:
    Ref<Image> _icon;
    Ref<SceneObject> _arrow;
    /// May be missing.
    Ref<LocalizedText> _title;
    BOOST_DESCRIBE_CLASS(StageSign, (Component), (), (), (_icon, _arrow, _title))
};

} // namespace Game
