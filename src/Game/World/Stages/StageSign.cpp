/*
 * Fills the sign from a stage's content; without a valid icon link the whole object is hidden,
 * though its parts are still set.
 */
#include "Game/World/Stages/StageSign.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

void StageSign::BuildView(const UpgradeV2Stage& stage)
{
    Object().SetActive(stage.IconLink.IsValid());
    _icon->SetSprite(stage.IconLink.Path());
    _arrow->SetActive(stage.IsImprovement);
    if (_title)
        _title->SetValue(stage.Title);
}

} // namespace Game
