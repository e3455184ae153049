/*
 * Plays twenty minutes of game time at random for each seed and keeps account of every dollar on
 * the way. The ledger counts through CountDollars, which adds up the balance, what was paid for
 * stages and what lies in piles, and it is told of each reward for a release. A play is a series
 * of errands, each a walk to a chosen goal that may end half way, with a restart or a kill after
 * every few. The ledger's watch and the reward subscription hang on the prisoners of one run, so
 * both are set up again after each start.
 */
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomPopup.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Support/FullPrison.h"
#include "Support/MoneyLedger.h"
#include "Support/PrisonFixture.h"

#include <random>

namespace Game {

namespace {

/// Its rewards, times a cell's multiplier, are no whole dollars.
constexpr int PrisonLevel = 6;
/// By then he has bought nearly all.
constexpr double PlaySeconds = 20 * 60;

/// A player without a plan, in the first block. He runs errands by touches, and drops many of them half way.
class MoneyLongTest : public PrisonFixture, public testing::WithParamInterface<unsigned> {
protected:
    void SetUp() override
    {
        extras.mode = [](ContainerBuilder& builder) { FixPrisonLevel(builder, PrisonLevel); };
        OpenPrison();
        _ledger.Watch(Prisoners());
        NoteRewards();
    }

    // From 0 to count - 1. The count must not be 0, as it is a divisor.
    size_t Below(size_t count) { return _chance() % count; }

    void RunErrand()
    {
        const Vector3 goal = ChooseGoal();
        bool isThere = false;
        // Up to 899 frames, and with 0 he does not move at all. When they run out before the goal
        // is reached, the errand is cut short.
        for (size_t frames = Below(900); frames > 0 && !isThere; --frames)
            isThere = StepToward(goal);
        LiftFinger();
        // Paying and collecting are often cut short too.
        RunFrames(static_cast<int>(Below(Below(2) == 0 ? 30 : 240)));

        // The coin is tossed only if the popup is there, so how many numbers are drawn depends on
        // the play itself.
        if (FindOrNull<UpgradeRoomPopup>() && Below(2) == 0) {
            Tap("CreateButton");
            RunFrames(static_cast<int>(Below(90)));
        }
    }

    void StartAgain(bool isKilled)
    {
        if (isKilled)
            KillAndRestart();
        else
            Restart();
        _ledger.Watch(Prisoners());
        NoteRewards();
    }

    /// With what is paid towards their next stages.
    int64_t PaidForStages() const
    {
        auto& upgrades = Resolve<UpgradesService>();
        double paid = 0;
        // Stages already reached count with their full price, the next one with what its tracker
        // holds. At stage index 2 with 5 dollars paid on, that is the prices of stages 0 and 1
        // plus 5.
        for (const std::string& id : ForSale) {
            for (int stage = 0; stage < upgrades.GetStageIndex(id); ++stage)
                paid += Resolve<UpgradesV2Content>().GetStage(id, stage).UpgradePrice->GetValueByIdOrZero("Dollar");
            paid += upgrades.GetCostTracker(id)->Spent().GetValueByIdOrZero("Dollar");
        }
        return static_cast<int64_t>(paid);
    }

private:
    // Whatever a play can pay for has to be listed here, since CountDollars sees paid money only
    // through this list.
    inline static const std::vector<std::string> ForSale = {Desk,         "1_RegistrationPlace_2", Cell, OtherCell,
                                                            "1_1_Cell_3", "1_1_CleanerStation_1"};

    const ConfigCache& Records() const { return Resolve<ConfigSearchService>().ConfigCache(); }

    void NoteRewards()
    {
        // The cast drops the cents: a reward of 12.5 is noted as 12 dollars.
        Prisoners().ReceivePrisonerReleaseRewardTrigger.SubscribeWithSkip(
            Prisoners(), [this](const Price& reward) { _ledger.NoteGiftToPile(static_cast<int>(reward.value)); });
    }

    int64_t CountDollars() const
    {
        int64_t dollars = Resolve<InventoryService>().GetBalance("Dollar") + PaidForStages();
        for (const auto& pile : Resolve<EntitySearchService>().GetEntities<StackOfMoneyEntity>(TargetType::ItemStack))
            dollars += pile->TotalValue();
        return dollars;
    }

    Vector3 ChooseGoal()
    {
        // Each goal has a chance of one in four. The first two are fixed spots, while the others
        // depend on the state of the prison.
        switch (Below(4)) {
        case 0: return Records().RegistrationRooms[0]->StackOfMoneyConfig.Position;
        case 1: return Records().RegistrationPlaces[0]->StageConfigs[1].PhotoCameras[0].ActionPointConfig.Position;
        case 2: return DirtOrAnyBed();
        default: return ReleasePaySpot(ForSale[Below(ForSale.size())]);
        }
    }

    Vector3 DirtOrAnyBed()
    {
        // The first bed that needs cleaning wins, and it is the last one added at that moment. If
        // none does, the list holds every bed of the first zone and one is drawn at random.
        std::vector<Vector3> beds;
        for (const CellConfig& cell : Records().Zones[0]->Cells) {
            for (const CellStageConfig& stage : cell.CellStages) {
                for (const CellPlaceConfig& bed : stage.CellPlaces) {
                    beds.push_back(bed.CleaningPoints[0].InteractionPosition);
                    if (Resolve<PlacesProperties>().NeedCleanCellsIds.Contains(bed.ID))
                        return beds.back();
                }
            }
        }
        return beds[Below(beds.size())];
    }

    /// In the tutorial's stead. A spot that is out of view is there after the next start.
    Vector3 ReleasePaySpot(const std::string& id)
    {
        auto& upgrades = Resolve<UpgradesService>();
        // The present stage index is passed, so it is always the next purchase that is put on
        // offer.
        upgrades.UnlockStageByTutorial({id, upgrades.GetStageIndex(id)});
        return Resolve<EntitySearchService>().GetEntityById(id).Stages().CurrencyReceiverPosition();
    }

    // Seeded by the test's parameter. One more or one fewer draw anywhere shifts all later choices
    // of a seed.
    std::mt19937 _chance{GetParam()};
    MoneyLedger _ledger{[this] { return CountDollars(); }};
};

} // namespace

TEST_P(MoneyLongTest, EveryDollarOfARandomPlayIsAccountedFor)
{
    // What the prison counts as paid at the start is taken off at the end, so only the play's own
    // purchases matter.
    const int64_t paidBefore = PaidForStages();
    for (double played = 0; played < PlaySeconds && !HasFailure();) {
        // One to forty errands make a run, and three of four runs end in a kill. The run's time is
        // added before the restart, because it is summed run by run.
        for (size_t errands = 1 + Below(40); errands > 0; --errands)
            RunErrand();
        played += Clock::GameTime();
        StartAgain(/*isKilled*/ Below(4) != 0);
    }
    EXPECT_GT(PaidForStages() - paidBefore, 1000) << "The play is meant to earn and buy";
    Quit();
}

// The end of the range is left out, so the seeds are 1 to 6.
INSTANTIATE_TEST_SUITE_P(Seeds, MoneyLongTest, testing::Range(1u, 7u));

} // namespace Game
