/*
 * Registers the component types of the quest HUD, from the panel and its animation to the status
 * bar with its layouts.
 */
#include "Game/Quests/QuestComponents.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Quests/QuestHud.h"
#include "Game/Quests/QuestHudAnimation.h"
#include "Game/Quests/QuestHudLayout.h"
#include "Game/Quests/QuestHudPanelStatusBar.h"
#include "Game/Quests/QuestHudStatusBarLayouts.h"
#include "Game/Screens/LocalizedText.h"
#include "Game/Screens/ProgressBarView.h"
#include "Game/Widgets/UITimerView.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void RegisterQuestComponents()
{
    // The controller and the resource cell are components in their own right and need their own
    // entries. General widgets included above, such as the timer and the progress bar, are not
    // registered here.
    RegisterComponent<QuestHud, QuestHudAnimation, QuestHudLayout, QuestHudPanelStatusBar,
                      QuestHudPanelStatusBarAnimationController, QuestHudStatusBarLayoutMessage,
                      QuestHudStatusBarLayoutResources, QuestHudStatusBarLayoutTimer,
                      QuestHudStatusPanelResourceCell>();
}

} // namespace Game
