#include "Game/World/Stages/KeyUpgradeComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipAddons.h"
#include "Game/World/Stages/KeyUpgradeTooltipResourcesPanel.h"
#include "Game/World/Stages/RequirementNotMetTooltip.h"
#include "Game/World/Stages/ResourcePanelView.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void RegisterKeyUpgradeComponents()
{
    RegisterComponent<KeyUpgradeTooltip, KeyUpgradeTooltipResourcesPanel, RequirementNotMetTooltip,
                      ResourcePanelView>();
    RegisterComponent<KeyUpgradeTooltipAirdropAddonView, KeyUpgradeTooltipCarAddonView, KeyUpgradeTooltipToolAddonView,
                      VisualStage>();
}

} // namespace Game
