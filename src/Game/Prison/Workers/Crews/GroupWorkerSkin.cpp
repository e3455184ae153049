/*
 * Builds whichever views lie on a skin and passes over those that are missing, so one class serves
 * crews with different views. A first skin starts afresh; a later one takes over the tool state
 * and the animator's pose from the skin before it. The accessors, in contrast, expect their view
 * to be there.
 */
#include "Game/Prison/Workers/Crews/GroupWorkerSkin.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Prison/Workers/Cleaners/CleanerWorkerAnimationView.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Gear/ToolsView.h"

namespace Game {

void GroupWorkerSkin::BuildView()
{
    // The prefix is needed: inside this class `ToolsView` alone names the member function.
    if (auto* tools = Object().GetComponentOrNull<Game::ToolsView>())
        tools->BuildView(/*isPlayer*/ false);
    if (auto* animation = Object().GetComponentOrNull<DestroyerAnimationView>())
        animation->BuildView(/*isPlayer*/ false);
    if (auto* animation = Object().GetComponentOrNull<CleanerWorkerAnimationView>())
        animation->BuildView();
}

void GroupWorkerSkin::BuildView(const GroupWorkerSkin& reference)
{
    // Inactive objects are searched too, so the old skin may be switched off when it is replaced.
    Animator& pose = reference.Object().GetComponentInChildren<Animator>(Search::IncludeInactive);
    if (auto* tools = Object().GetComponentOrNull<Game::ToolsView>())
        tools->BuildView(reference.ToolsView().State(), /*isPlayer*/ false);
    if (auto* animation = Object().GetComponentOrNull<DestroyerAnimationView>())
        animation->BuildView(pose, /*isPlayer*/ false);
    if (auto* animation = Object().GetComponentOrNull<CleanerWorkerAnimationView>())
        animation->BuildView(pose);
}

ToolsView& GroupWorkerSkin::ToolsView() const
{
    return Object().GetComponent<Game::ToolsView>();
}

DestroyerAnimationView& GroupWorkerSkin::AnimationView() const
{
    return Object().GetComponent<DestroyerAnimationView>();
}

CleanerWorkerAnimationView& GroupWorkerSkin::CleanerAnimationView() const
{
    return Object().GetComponent<CleanerWorkerAnimationView>();
}

} // namespace Game
