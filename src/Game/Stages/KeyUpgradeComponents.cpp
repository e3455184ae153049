/*
 * Registers the component types of the key upgrade tooltip, its addons and its resource panel with
 * the scene system. A new component of this group has to be added to one of the two lists.
 * ProgressBarView and UITimerView have their headers included here but are not registered by this
 * function.
 */
#include "Game/Stages/KeyUpgradeComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Screens/ProgressBarView.h"
#include "Game/Stages/KeyUpgradeTooltip.h"
#include "Game/Stages/KeyUpgradeTooltipAddons.h"
#include "Game/Stages/KeyUpgradeTooltipResourcesPanel.h"
#include "Game/Stages/RequirementNotMetTooltip.h"
#include "Game/Stages/ResourcePanelView.h"
#include "Game/Widgets/UITimerView.h"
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
