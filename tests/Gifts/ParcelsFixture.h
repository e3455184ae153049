/*
 * Gives tests a game in which parcels soon lie about the world, and ways to price and visit them.
 * StartWithParcels hooks its content in before the game loads, so it has to run before the other
 * helpers. A test then names a cost through AskFor, lets time pass, finds the parcels that were
 * set down with Parcels, and hands one of their positions to StopOn.
 */
#pragma once

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Sections/InstantOffersContent.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Story/InstantOffers/InstantOfferActionPointEntity.h"
#include "Support/ShopFixture.h"

#include <map>

namespace Game {

class ParcelsFixture : public ShopFixture {
public:
    /// With parcels from the first second on, one of them always of money, and without the tutorial.
    void StartWithParcels()
    {
        // The capture copies the earlier hook before the assignment replaces it. It runs first, so
        // what it registers stays and the edited section follows it.
        extras.game = [others = extras.game](ContainerBuilder& builder) {
            others(builder);
            const auto content = std::make_shared<InstantOffersContent>(
                FromJson<InstantOffersContent>(Content::Read("sections/InstantOffers.json"), "The shipped section"));
            content->TimeBeforeSpawnDynamicInstantOffer = content->TimeBeforeSpawnStaticInstantOffer = 1;
            content->ShowAfterTutorialStep = "show_chapter_4";
            content->StaticConditions["StaticOffer_Entrance"] = {.ShowAfterTutorialStep = "show_chapter_4",
                                                                 .RewardType = "Dollar"};
            builder.Instance(content);
        };
        StartAndLoad();
        SkipTutorialThrough("show_chapter_4");
    }

    /// As if the last quest had.
    void AskFor(const Cost& cost) { Resolve<CostHistoryService>().CreateQuestCostData(cost); }

    /// By the end of their names: "Dynamic_ResLog".
    std::map<std::string, Vector3> Parcels() const
    {
        std::map<std::string, Vector3> parcels;
        // The size of the literal counts its closing null, 13 in all, which also removes the
        // underscore: "InstantOffer_Dynamic_ResLog" becomes "Dynamic_ResLog".
        for (const auto* view : Scene::Current().FindComponents<InstantOfferActionPointView>())
            parcels.emplace(view->Object().Name().substr(std::size("InstantOffer")), view->Object().Position());
        return parcels;
    }

    void StopOn(Vector3 parcel)
    {
        RunUntil("the parcel's popup opens", [&] {
            // The direction is worked out again at each check, and no step is made while steering
            // is not possible.
            if (CanSteer())
                StepToward(parcel);
            return IsOpen(UIScreenType::InstantOffer);
        });
        LiftFinger();
        RunUntilOpen(UIScreenType::InstantOffer);
    }
};

} // namespace Game
