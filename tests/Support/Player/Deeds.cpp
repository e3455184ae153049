/*
 * Builds the list of all that the test player can do, in the order in which he tries it. A deed
 * whose TryMove gives false passes the turn on, so its place in the list is its priority, and
 * moving one changes what he does when several could act. They share one body and one lead, and
 * three of them also work with the chains.
 */
#include "Support/Player/Deeds/BreakRubble.h"
#include "Support/Player/Deeds/Build.h"
#include "Support/Player/Deeds/BuyBesides.h"
#include "Support/Player/Deeds/CarryGoods.h"
#include "Support/Player/Deeds/CloseAd.h"
#include "Support/Player/Deeds/ClosePopup.h"
#include "Support/Player/Deeds/CrossDump.h"
#include "Support/Player/Deeds/DoChores.h"
#include "Support/Player/Deeds/FollowFinger.h"
#include "Support/Player/Deeds/FollowLead.h"
#include "Support/Player/Deeds/MeetWorker.h"
#include "Support/Player/Deeds/OrderDrops.h"
#include "Support/Player/Deeds/RunStations.h"
#include "Support/Player/Deeds/SeekRawGoods.h"
#include "Support/Player/Deeds/StayNearLead.h"
#include "Support/Player/Deeds/Travel.h"
#include "Support/Player/Deeds/UseWorkshop.h"
#include "Support/Player/Deeds/Watch.h"

namespace Game {

// The deeds keep references to the body and the lead, so both must outlive the returned list,
// which owns the deeds.
std::vector<std::unique_ptr<Deed>> MakeDeeds(PlayerBody& body, Lead& lead, Chains& chains)
{
    std::vector<std::unique_ptr<Deed>> deeds;

    // On the screen.
    deeds.push_back(std::make_unique<Deeds::CloseAd>(body, lead));
    deeds.push_back(std::make_unique<Deeds::FollowFinger>(body, lead));
    deeds.push_back(std::make_unique<Deeds::Travel>(body, lead, chains));
    deeds.push_back(std::make_unique<Deeds::Craft>(body, lead));
    deeds.push_back(std::make_unique<Deeds::ClosePopup>(body, lead));
    deeds.push_back(std::make_unique<Deeds::Watch>(body, lead));

    // On the map.
    deeds.push_back(std::make_unique<Deeds::CrossDump>(body, lead));
    deeds.push_back(std::make_unique<Deeds::CarryGoods>(body, lead));
    deeds.push_back(std::make_unique<Deeds::OpenWorkshop>(body, lead));
    deeds.push_back(std::make_unique<Deeds::OrderDrops>(body, lead));
    // While its quest is noted it makes a move at every turn, so no deed below it gets one until
    // the quest's title changes.
    deeds.push_back(std::make_unique<Deeds::BreakRubble>(body, lead));
    deeds.push_back(std::make_unique<Deeds::MeetWorker>(body, lead));
    deeds.push_back(std::make_unique<Deeds::RunStations>(body, lead, chains));
    deeds.push_back(std::make_unique<Deeds::SeekRawGoods>(body, lead, chains));
    deeds.push_back(std::make_unique<Deeds::Build>(body, lead));
    deeds.push_back(std::make_unique<Deeds::FollowLead>(body, lead));

    // While he can't do what is asked.
    deeds.push_back(std::make_unique<Deeds::BuyBesides>(body, lead));
    deeds.push_back(std::make_unique<Deeds::RefillShelves>(body, lead));
    deeds.push_back(std::make_unique<Deeds::DoChores>(body, lead));
    // Stands last, so it takes a turn from no other deed.
    deeds.push_back(std::make_unique<Deeds::StayNearLead>(body, lead));
    return deeds;
}

} // namespace Game
