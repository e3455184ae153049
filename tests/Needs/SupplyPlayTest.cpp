#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Map/SupplyRoomConfig.h"
#include "Game/Prison/Prisoners/NeedsUIPresenter.h"
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Support/NeedsFixture.h"

namespace Game {
namespace {

struct SupplyPlayTest : NeedsFixture {
    void OpenLaundry(int washerStage)
    {
        StartAndLoad();
        ClearTheWay();
        Upgrade(Showers, 1);
        Upgrade(Washer, washerStage);
    }

    int Items(const char* shelf) const { return Shelf(shelf).ItemsCount().Value(); }
    std::string TextOf(std::string_view path) const { return FindObjectOrNull(path)->GetComponent<Text>().GetText(); }
    size_t RobesReported() const
    {
        return Make<Lumeno::AnalyticsLog>(Data() / "Lumeno")->Read("supply_complete").size();
    }

    ProductionWorkerEntity& Worker() const
    {
        return Resolve<EntitySearchService>().GetEntity<ProductionWorkerEntity>(TargetType::ProductionWorker,
                                                                                "ShowerRoomWorker");
    }

    int WorkersLoad() const
    {
        return static_cast<int>(Worker().View()->ItemCarryingView().ItemsRoot().Children().size());
    }

    void RunUntilWorkerWaits()
    {
        RunUntil("he waits at his spot", [this] {
            return glm::distance(Worker().View()->Object().Position(), Worker().SpawnPosition()) < 0.2f &&
                   Items(LaundryShelf) == 8;
        });
    }
};

TEST_F(SupplyPlayTest, TheWardenMakesRobesCarriesThemOverAndThrowsTheRestAway)
{
    OpenLaundry(1);
    EXPECT_EQ(TextOf("NeedsRoomCounter/Text"), "<color=#FF7A70>0</color>/8");
    EXPECT_TRUE(FindObjectOrNull("NeedsRoomCounter/Notification"));
    EXPECT_EQ(Scene::Current().FindComponents<NeedsCounterView>().size(), 1u) << "Supply shelves have no counter";

    WalkTo(Unit(Washer).ActionPoint.Position);
    RunSeconds(3);
    TakePicture("washing");
    RunSeconds(9);
    EXPECT_EQ(Items(LaundryShelf), 8);
    EXPECT_EQ(RobesReported(), 8u) << "The machine stops at a full shelf";

    WalkTo(Shelf(LaundryShelf).Config().ItemProvider.Position);
    RunSeconds(2);
    TakePicture("taking");
    EXPECT_EQ(Hands().Items().Count(), 4);
    EXPECT_EQ(TextOf("CapacityText"), "4/8");

    Shelf(ShowerShelf).ReceiveItems(5);
    // At the end where its ring is not: wherever he sees how full it is, it takes.
    WalkTo(Shelf(ShowerShelf).Config().ItemProvider.Position);
    RunSeconds(2);
    TakePicture("filled");
    EXPECT_EQ(Shelf(ShowerShelf).AvailableProvidesCount(), 16);
    EXPECT_EQ(Hands().Items().Count(), 1) << "What does not fit stays in his hands";
    EXPECT_EQ(TextOf("NeedsRoomCounter/Text"), "<color=#FFFFFF>8</color>/8");
    EXPECT_FALSE(FindObjectOrNull("NeedsRoomCounter/Notification"));

    const auto& laundry = *Resolve<ConfigSearchService>().ConfigCache().SupplyRooms.front();
    const Vector3 trash = laundry.Stages[0].TrashBoxConfig[0].ItemReceiverConfig.Position;
    WalkTo(trash + Axis::Right * 1.5f);
    FillHands(CarryType::Pot, 1);
    while (!StepToward(trash) && Warden().CurrentSpeed() > 0)
        EXPECT_EQ(Hands().Items().Count(), 2) << "Nothing is thrown away in passing";
    WalkTo(trash);
    RunSeconds(1);
    TakePicture("trash");
    EXPECT_TRUE(Hands().Items().IsEmpty());
}

TEST_F(SupplyPlayTest, AShelfKeepsItsUsesOverARestartWhateverIsSaved)
{
    OpenLaundry(0);
    Shelf(ShowerShelf).ReceiveItems(2);
    Shelf(ShowerShelf).ProvideItem();
    RunFrames();
    KillAndRestart();
    EXPECT_EQ(Shelf(ShowerShelf).AvailableProvidesCount(), 3);
    EXPECT_EQ(Items(ShowerShelf), 2);

    for (const auto& [stored, items] : {std::pair(-7, 0), {1, 1}, {2147483647, 1073741824}}) {
        Quit();
        EditPreferences([stored = stored](Preferences& preferences) {
            preferences.SetString(PrefsKeys::SHELVES, fmt::format(R"({{"ShelvesState":{{"{}":{{"StoredValue":{}}}}}}})",
                                                                  ShowerShelf, stored));
        });
        StartAndLoad();
        EXPECT_EQ(Items(ShowerShelf), items);
    }
}

TEST_F(SupplyPlayTest, TheWorkerFillsBothShelvesAndIsBackAfterARestart)
{
    OpenLaundry(2);
    EXPECT_FALSE(Worker().View()) << "Until the tutorial shows him";
    WalkTo(Unit(Washer).ActionPoint.Position);
    RunSeconds(2);
    EXPECT_EQ(Items(LaundryShelf), 0) << "The machine is no longer the warden's";

    WalkTo({15, 0, 16});
    Worker().AppearFromTutorial(false);
    RunSeconds(6);
    TakePicture("at-the-machine");
    const SceneObject& body = Worker().View()->Object();
    EXPECT_GT(glm::dot(body.Forward(), Normalized(Flat(Unit(Washer).Position - body.Position()))), 0.95f)
        << "He faces it";
    RunUntil("he carries", [&] { return WorkersLoad() == 4; });
    RunSeconds(0.8);
    TakePicture("carrying");

    KillAndRestart();
    RunUntil("the showers are stocked", [&] { return Items(ShowerShelf) == 8; });
    RunUntilWorkerWaits();
    EXPECT_EQ(RobesReported(), 0u);
}

TEST_F(SupplyPlayTest, TheWorkerGoesOnWhenOthersMeddleWithHisShelves)
{
    OpenLaundry(2);
    Shelf(LaundryShelf).ReceiveItems(8);
    // Somebody who has nothing to give must not keep him from his turn.
    WalkTo(Shelf(ShowerShelf).Config().ItemReceiverConfig.Position);
    Worker().AppearFromTutorial(false);

    RunUntil("he has a robe", [&] { return WorkersLoad() == 1; });
    while (!Shelf(LaundryShelf).IsEmpty())
        Shelf(LaundryShelf).ProvideItem();
    RunUntil(
        "he has brought what he had", [&] { return Items(ShowerShelf) == 1; }, 10);

    RunUntil("he has a full load", [&] { return WorkersLoad() == 4; });
    Shelf(ShowerShelf).ReceiveItems(6);
    Shelf(LaundryShelf).ReceiveItems(3);
    RunUntilWorkerWaits();
    EXPECT_EQ(Items(ShowerShelf), 8);
    EXPECT_EQ(WorkersLoad(), 2) << "One was delivered, one put back, and the rest kept";

    for (int use = 0; use < 4; ++use)
        Shelf(ShowerShelf).ProvideItem();
    RunUntil(
        "he has brought the rest", [&] { return Items(ShowerShelf) == 8; }, 10);
    EXPECT_EQ(Items(LaundryShelf), 8);
}

} // namespace
} // namespace Game
