/*
 * Gives the popups of worker offers their common parts: adding a small card, choosing the mode of
 * the demo card, and telling the player that a locked card cannot be had yet. AddSlot wires each
 * card to that message, so derived popups need not handle it.
 */
#include "Game/Prison/Workers/Offers/WorkersOfferPopupBase.h"

#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/Shared_UI/GroupWorkersUnavailableSlotMessage.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

GroupWorkersOfferPopupSlotSmall& WorkersOfferPopupBase::AddSlot(const AssetLink<Template>& look,
                                                                const OfferSlotInfoSmall& slotInfo,
                                                                const WorkersLevel* level, OfferSlotState state)
{
    const auto slot = Instantiate<GroupWorkersOfferPopupSlotSmall>(*this, look, *_slotsRoot);
    slot->BuildView(slotInfo, level, state, [this] { HandleLockedSlotClicked(); });
    return *slot;
}

// The order of the tests is the rule. A free try wins even if trials are switched off, and a
// cooldown matters only once trials are on: false, true and a running timer give Cooldown.
DemoSlotMode WorkersOfferPopupBase::ResolveDemoSlotMode(bool isFreeTryLeft, bool hasTrials,
                                                        const GameTimer* cooldownTimer)
{
    if (isFreeTryLeft)
        return DemoSlotMode::FirstTry;
    if (!hasTrials)
        return DemoSlotMode::None;
    return cooldownTimer ? DemoSlotMode::Cooldown : DemoSlotMode::Trial;
}

void WorkersOfferPopupBase::HandleLockedSlotClicked()
{
    const auto message = Instantiate<PendraAnimator>(*this, ResourceMap::Shared_UI::GroupWorkersUnavailableSlotMessage,
                                                     *_unavailableMessageRoot);
    // Every click makes a message of its own, which destroys its object when the animation ends.
    message->BuildSequence(*this, "Show").OnComplete(*message, [message] { message->Object().Destroy(); });
}

} // namespace Game
