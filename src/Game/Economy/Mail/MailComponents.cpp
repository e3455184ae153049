/*
 * Registers the component classes of the mail in one call, the reward cell included; a new one
 * belongs in the same list.
 */
#include "Game/Economy/Mail/MailComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Mail/MailButtonHud.h"
#include "Game/Economy/Mail/MailItem.h"
#include "Game/Economy/Mail/MailLetterPopup.h"
#include "Game/Economy/Mail/MailPopup.h"

namespace Game {

void RegisterMailComponents()
{
    RegisterComponent<MailButtonHud, MailPopup, MailItem, MailLetterPopup, MailLetterRewardCell>();
}

} // namespace Game
