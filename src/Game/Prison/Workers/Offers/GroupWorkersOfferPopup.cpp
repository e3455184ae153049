/*
 * Fills the popup with a card for each small slot, a head with the way to try the crew, and one
 * card for the whole crew. Slots and levels are matched by index, so slot 0 shows the figures of
 * the first level, and the big card those of the last.
 */
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopup.h"

#include "Game/Data/Sections/ABTestsContent.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/ResourceMap/Shared_UI/GroupWorkersOfferSlotThreeInRow.h"

namespace Game {

void GroupWorkersOfferPopup::BuildContent(const OfferConfig& offerConfig)
{
    const auto& offer = dynamic_cast<const GroupWorkersOfferConfig&>(offerConfig);
    GroupWorkersService& crew = _crews->Resolve(offer.GroupWorkerId);
    const std::vector<WorkersLevel>& levels = crew.Content().Workers;
    // The loop below indexes the levels by slot, and `back()` needs at least one. Three slots with
    // two levels throw; two slots with three levels pass.
    if (levels.empty() || levels.size() < offer.SlotsSmall.size())
        throw std::out_of_range("The offer '" + offer.ID + "' sells more levels than its crew has");

    for (int index = 0; index < std::ssize(offer.SlotsSmall); ++index) {
        AddSlot(ResourceMap::Shared_UI::GroupWorkersOfferSlotThreeInRow, offer.SlotsSmall[index], &levels[index],
                crew.GetSlotState(index))
            .SetHeadCount(index + 1);
    }

    const bool isFreeTryLeft = crew.FirstTryState().Value() == FirstTryState::Available && crew.IsDemoEnabled();
    // The `Expedition` crew has trials whatever the test says.
    const bool hasTrials = crew.GroupType() == GroupWorkerIds::Expedition || _abTests->WorkersTrialEnabled;
    const GameTimer* cooldown = crew.TrialCooldownTimer().get();
    _demoSlot->BuildView(offer.LocalizedName, offer.Description,
                         ResolveDemoSlotMode(isFreeTryLeft, hasTrials, cooldown), cooldown, crew.Content().Trial,
                         [this, &crew](std::string_view source) {
                             // The popup is closed before the trial starts.
                             Close(false);
                             crew.StartTrial(source);
                         });
    _mainSlot->BuildView(offer.SlotBig, &levels.back());
}

} // namespace Game
