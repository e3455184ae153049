/*
 * Plays the game into a late, busy state and leaves it saved. The tutorial is skipped first, then
 * the purse is filled, workers are bought, a craft, an air drop and an offer are launched, and an
 * expedition is made, before the tutorial plays on and a last restart loads the result.
 */
#include "Start/LastChapterFixture.h"

#include "Game/Data/Sections/CraftContent.h"
#include "Game/Economy/Shop/ExpeditionOffer/ExpeditionResourceOfferService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"

namespace Game {

void LastChapterFixture::StartInLastChapter(GameMode mode)
{
    StartAndLoad();
    SkipTutorialThrough("unlock_CaravanCar_Truck_1");
    FillPurse();
    Restart();

    UsePrison();
    GoTo();
    RunSeconds(30); // the crew gathers
    if (mode == GameMode::Level)
        GoHome();
    // Set after the purchases and the expedition, so that exactly this number is left whatever
    // they gave or took.
    SetBalance(InventoryItems::Gem, Gems);

    PlayTutorial();
    Restart();
    RunSeconds(2);
}

void LastChapterFixture::FillPurse()
{
    SetBalance(InventoryItems::Dollar, 5'000'000);
    for (const std::string_view item : InventoryItems::All) {
        if (item.starts_with("Res") || item.starts_with("AirDrop"))
            SetBalance(item, 25);
    }
}

void LastChapterFixture::UsePrison()
{
    RunSeconds(1); // the store lists its products
    for (const char* product : {"worker_chef", "worker_sawmill", "worker_loader", "workers_ore_and_wire_both",
                                "crew_cleaner_1", "crew_expedition_1"})
        Purchase(product);

    auto& workshop = Resolve<WorkshopCraftService>();
    // The first recipe will do; at() throws if the workshop has none.
    workshop.StartCraft(workshop.ActiveRecipes().at(0)->ResultResource, 0);
    Resolve<AirDropOrderService>().ForceOrder();
    Resolve<ExpeditionResourceOfferService>().ForceLaunch();
    RunSeconds(90);
}

} // namespace Game
