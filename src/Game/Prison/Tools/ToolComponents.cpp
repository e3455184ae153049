#include "Game/Prison/Tools/ToolComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/Prison/Tools/FlamethrowerPickupEntity.h"
#include "Game/Prison/Tools/GasStationEntity.h"
#include "Game/Prison/Tools/GasStationTooltip.h"
#include "Game/Prison/Tools/ToolButtonHuds.h"
#include "Game/Prison/Tools/ToolUpgradePopup.h"
#include "Game/Prison/Tools/ToolsUpgradePointEntity.h"
#include "Game/Prison/Tools/WorkbenchEntity.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

void RegisterToolComponents()
{
    RegisterComponent<BoosterPlaceView, ToolUpgradePopup, ToolsUpgradePointView, WorkbenchView>();
    RegisterComponent<FlamethrowerButtonHud, FlamethrowerButtonHudBoosterGet, HammerButtonHud,
                      HammerButtonHudBoosterGet>();
    RegisterComponent<FlamethrowerPickupView, GasStationTooltip, GasStationView>();
}

} // namespace Game
