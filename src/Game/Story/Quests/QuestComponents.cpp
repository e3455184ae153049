/*
 * Registers the component types of the quest card in one call. Their headers only forward-declare
 * many of the types that their references point to, so the full definitions are included here,
 * where the registration template is instantiated.
 */
#include "Game/Story/Quests/QuestComponents.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudAnimation.h"
#include "Game/Story/Quests/QuestHudLayout.h"
#include "Game/Story/Quests/QuestHudPanelStatusBar.h"
#include "Game/Story/Quests/QuestHudStatusBarLayouts.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void RegisterQuestComponents()
{
    // The helper components of the status panel are listed beside the card itself.
    RegisterComponent<QuestHud, QuestHudAnimation, QuestHudLayout, QuestHudPanelStatusBar,
                      QuestHudPanelStatusBarAnimationController, QuestHudStatusBarLayoutMessage,
                      QuestHudStatusBarLayoutResources, QuestHudStatusBarLayoutTimer,
                      QuestHudStatusPanelResourceCell>();
}

} // namespace Game
