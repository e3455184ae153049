/*
 * Follows money and dropped items on open ground: how bills are stacked, saved across restarts and
 * picked up once and only once. The tests place a small pile of their own from config, feed it
 * with CreateMoney and send the player over it with StepTo. Placed entities do not outlive a
 * restart, so a test that goes on after one has to place them again. The last test mixes gifts,
 * purchases and kills, and lets a ledger compare the sums.
 */
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Map/StackOfMoneyConfig.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Prison/Zones/ItemPickupEntity.h"
#include "Game/World/Drops/DropItemService.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/MoneyLedger.h"
#include "Support/OpenGroundFixture.h"

#include <random>

namespace Game {

namespace {

struct MoneyPlayTest : OpenGroundFixture {
    MoneyPlayTest()
    {
        config.ID = "Pile";
        config.Position = config.FirstMoneyPosition = Middle + Vector3(3, 0, 0);
        config.AnimationType = ItemAnimationType::Arch;
        // Small on purpose: four bills make a floor and six are the most that are shown, so eight
        // bills already fill one floor, start a second and go past the limit.
        config.Rows = config.Cols = 2;
        config.MaxCountOfMoney = 6;
        config.TemplateLink = AssetLink<Template>("templates/Prison/Templates/Level/StackOfMoney.json");
        // From zero, a later balance is exactly what was collected.
        SetBalance(0);
    }

    StackOfMoneyEntity& PlacePile() { return Place<StackOfMoneyEntity>("Dollar", "test", config); }
    static std::vector<DropItemView*> Bills() { return Scene::Current().FindComponents<DropItemView>(); }

    StackOfMoneyConfig config;
};

/// A collector who may leave.
struct Worker final : BaseDisposable, ICurrencyCollector {
    explicit Worker(Vector3 position)
    {
        // Ties the scene object to the worker, so that resetting the worker takes the body away
        // too.
        body.EndWith(*this);
        body.SetPosition(position);
    }
    SceneObject& Transform() const override { return body; }
    void CollectDropItem(const Price& price, std::string_view) override { collected += price.value; }

    SceneObject& body = SceneObject::Create("Worker");
    float collected = 0;
};

} // namespace

TEST_F(MoneyPlayTest, APileFillsRowsThenColumnsThenFloorsAndThenItsBillsGrow)
{
    StackOfMoneyEntity& pile = PlacePile();
    for (int bill = 0; bill < 8; ++bill)
        pile.CreateMoney(10, Spot);
    RunSeconds(1.1);
    TakePicture("pile");

    std::set<std::array<int, 3>> places;
    for (const DropItemView* bill : Bills()) {
        // The distance from the first bill, divided by a bill's size and rounded, gives whole
        // steps along each axis. They are stored as row, column and floor, taken from z, x and y.
        const Vector3 place = glm::round((bill->Object().Position() - config.FirstMoneyPosition) / bill->Size());
        places.insert({static_cast<int>(place.z), static_cast<int>(place.x), static_cast<int>(place.y)});
    }
    // The first four bills fill the lower floor and two more start the next. Bills seven and eight
    // get no place of their own, yet the save below holds six bills worth 8 * 10 = 80.
    EXPECT_EQ(places, (decltype(places){{0, 0, 0}, {1, 0, 0}, {0, 1, 0}, {1, 1, 0}, {0, 0, 1}, {1, 0, 1}}));
    EXPECT_EQ(Preferences::Current().GetString("StackOfMoney"),
              R"({"StacksState":{"Pile":{"VisualItemsCount":6,"SavedMoneyAmount":80}}})");

    // Added right before the restart, with no time for a later save: 80 + 3 = 83 must still come
    // back.
    pile.CreateMoney(3, Spot);
    Restart();
    GoToOpenGround();
    EXPECT_EQ(PlacePile().TotalValue(), 83) << "Quitting saves the last second too";

    StepTo(config.Position);
    RunSeconds(1);
    EXPECT_EQ(Balance(), 83);
    EXPECT_TRUE(Bills().empty());
}

TEST_F(MoneyPlayTest, ABillThatIsTakenOnItsWayToThePileIsTakenOnce)
{
    StackOfMoneyEntity& pile = PlacePile();
    // He stands at the pile before the first bill is made, so bills can reach him while they are
    // still on their way. Forty bills of 1 must give exactly 40: more would mean one was taken
    // twice, less that one was lost.
    StepTo(config.Position);
    for (int bill = 0; bill < 40; ++bill) {
        pile.CreateMoney(1, config.Position + Vector3(0, 1, 0));
        RunFrames(7);
    }
    RunSeconds(1);
    EXPECT_EQ(Balance(), 40);
    EXPECT_EQ(pile.TotalValue(), 0);
}

TEST_F(MoneyPlayTest, WhatAWorkerLeavesUncollectedCanBePickedUpAgain)
{
    auto& drops = Resolve<DropItemService>();
    const DropItemData data{Spot, {"ResLog", 2}, "test"};
    Owned<Worker> worker = Make<Worker>(Spot + Vector3(4, 0, 0));

    drops.PickUpWithJumpAnimation(drops.CreateDropItemEntity(data, false), data, *worker);
    RunSeconds(2);
    EXPECT_EQ(worker->collected, 2);

    drops.PickUpWithJumpAnimation(drops.CreateDropItemEntity(data, false), data, *worker);
    // The worker goes while the item is still jumping towards him, so nobody collects it. The
    // balance of 2 at the end can only come from this second drop, since the first went into the
    // worker's own count.
    worker.Reset();
    RunSeconds(2);
    StepTo(Spot);
    RunSeconds(1);
    EXPECT_EQ(Balance("ResLog"), 2);
}

TEST_F(MoneyPlayTest, APickupHoldsOneOfTheItemThatIsAskedFor)
{
    static const ItemPickupConfig pickup{{"Pickup"}, Spot, {}};
    // Chosen before the pickup is placed, as its config names no item.
    Resolve<UpgradesService>().SetCurrentExpeditionItem("ExpeditionBolt");
    Place<ItemPickupEntity>(pickup);
    RunSeconds(1);
    TakePicture("pickup");

    StepTo(Spot);
    RunSeconds(1);
    EXPECT_EQ(Balance("ExpeditionBolt"), 1);
}

TEST_F(MoneyPlayTest, NoDollarComesFromNothingAndAKillLosesNone)
{
    constexpr int Price = 37;
    std::mt19937 chance(7);
    Ref<StackOfMoneyEntity> pile;
    Ref<StagedProbe> probe;
    // Example: 10 in hand, 7 in the pile, 5 paid on and two stages bought make 10 + 7 + 5 + 2 * 37
    // = 96. Buying only moves dollars between these places. Both Refs are empty until setUp has
    // run, so the ledger may watch only after it.
    MoneyLedger ledger([&] {
        const int partPaid = probe->Stages().CostTracker()->Spent().GetValueByIdOrZero("Dollar");
        return Balance() + pile->TotalValue() + partPaid + probe->Stage() * Price;
    });
    const auto setUp = [&] {
        pile = PlacePile();
        probe = Place<StagedProbe>(Offer(std::vector(200, Costing({{"Dollar", Price}}))));
        // Bound to the pile, so each run needs a subscription of its own. About one frame in eight
        // brings a gift of 1 to 10 dollars, and it is noted in the same frame in which the pile
        // gets it.
        FrameLoop::At(FramePoint::Input).Subscribe(*pile, [&] {
            probe->Stages().OnUpgradablesStagesChange();
            if (chance() % 8 != 0)
                return;
            const int gift = 1 + chance() % 10;
            pile->CreateMoney(gift, Middle);
            ledger.NoteGiftToPile(gift);
        });
    };

    setUp();
    ledger.Watch(*pile);
    for (int run = 0; run < 6 && !HasFailure(); ++run) {
        // Runs have seven or eight walks in turn. The seventh goes to the pile and the eighth to
        // Spot, so the kills strike at both places.
        for (int walk = 0; walk < 7 + run % 2; ++walk) {
            StepTo(walk % 2 == 0 ? config.Position : Spot);
            RunFrames(chance() % 50);
        }
        KillAndRestart();
        GoToOpenGround();
        setUp();
        ledger.Watch(*pile);
    }
    EXPECT_GT(probe->Stage(), 3) << "The play is meant to buy things";
    Quit();
}

} // namespace Game
