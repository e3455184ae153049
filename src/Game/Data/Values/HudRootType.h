/*
 * Gives each place of the HUD a fixed number and describes the names for reflection. The numbers
 * are explicit, with gaps at 1 and 6, so a new place can stand anywhere in the list without
 * shifting the others.
 */
#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe/enum.hpp>

namespace Game {

/// The places of the HUD.
enum class HudRootType {
    None = 0,
    PrisonersButton = 2,
    SettingsButton = 3,
    LevelProgressBar = 4,
    CurrencyCounter = 5,
    FlamethrowerButton = 7,
    HammerButton = 8,
    Quests = 9,
    TopNotification = 10,
    ShopButton = 11,
    NeedsRoomCounter = 12,
    HammerBoosterButton = 13,
    WorkshopButton = 14,
    ResourceCounters = 15,
    OfferButton = 16,
    MapButton = 17,
    MailButton = 18,
    FlamethrowerBoosterButton = 19,
    ExpeditionResourceOffer = 20
};
// A new place must be added here too, or reflection does not know it.
BOOST_DESCRIBE_ENUM(HudRootType, None, PrisonersButton, SettingsButton, LevelProgressBar, CurrencyCounter,
                    FlamethrowerButton, HammerButton, Quests, TopNotification, ShopButton, NeedsRoomCounter,
                    HammerBoosterButton, WorkshopButton, ResourceCounters, OfferButton, MapButton, MailButton,
                    FlamethrowerBoosterButton, ExpeditionResourceOffer)

} // namespace Game
