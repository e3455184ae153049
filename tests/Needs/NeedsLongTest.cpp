#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Map/SupplyRoomConfig.h"
#include "Game/Data/Sections/PrisonersContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Prisoners/PrisonerCreatorService.h"
#include "Game/Prison/Rooms/Needs/NeedsRoomEntity.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/FullPrison.h"
#include "Support/MoneyLedger.h"
#include "Support/NeedsFixture.h"
#include "Support/StuckWatch.h"

#include <random>

namespace Game {
namespace {

constexpr int Minute = 60;
/// For the longest way through the prison, and a whole queue before an empty shelf.
constexpr double Patience = 4 * Minute;

using Visits = std::map<NeedsRoomType, int>;

/// Follows each visit of one room from the payment over the shelf to the place.
class RoomInspector final : public BaseDisposable {
public:
    RoomInspector(const NeedsRoomConfig& room, MoneyLedger& ledger, Visits& visits) : _room(room)
    {
        const auto& pile = _entities->GetEntity<StackOfMoneyEntity>(TargetType::ItemStack, room.StackOfMoneyConfig.ID);
        pile.OnValueChanged().Subscribe(*this, [this, &pile, &ledger, last = pile.TotalValue()]() mutable {
            const int added = std::max(pile.TotalValue() - std::exchange(last, pile.TotalValue()), 0);
            _justPaid += added;
            ledger.NoteGiftToPile(added);
        });

        const std::string& shelf = room.NeedsRoomStageConfigs.at(1).Shelves.at(0).ID;
        _entities->GetEntity<ShelfEntity>(TargetType::Shelf, shelf).OnItemProvided().Subscribe(*this, [this] {
            _paidVisits.insert(std::exchange(_justPaid, 0));
            EXPECT_LE(_paidVisits.size() + _takenPlaces.size(), 6u) << "Uses of " << _room.ID << " lead to no visit";
        });

        _prisoners->OnStartUsingNeedsPlace().Subscribe(*this, [this, &visits](const auto& info) {
            if (info.NeedsRoomType != _room.NeedsRoomType)
                return;
            ++visits[info.NeedsRoomType];
            EXPECT_TRUE(_takenPlaces.insert(info.NeedsPlaceID).second) << info.NeedsPlaceID << " holds two";
            EXPECT_TRUE(_paidVisits.extract(PriceFor(info.PrisonerID))) << "He has not paid once and taken one use";
        });
        _prisoners->OnFinishedUsingNeedsPlace().Subscribe(
            *this, [this](const auto& info) { _takenPlaces.erase(info.NeedsPlaceID); });
    }

private:
    int PriceFor(const std::string& prisonerId) const
    {
        const PrisonerSaveData& save = *_creator->Prisoners().at(prisonerId)->Context().Save;
        const auto& prices = _content->GetPrisoner(save).RewardForNeedsRooms;
        return std::ranges::find(prices, _room.NeedsRoomType, &PriceByNeedsContent::NeedsRoomType)->Price;
    }

    Inject<EntitySearchService> _entities;
    Inject<PrisonersProperties> _prisoners;
    Inject<PrisonerCreatorService> _creator;
    Inject<PrisonersContent> _content;
    const NeedsRoomConfig& _room;
    int _justPaid = 0;
    /// What those have paid who are between the shelf and their place.
    std::multiset<int> _paidVisits;
    std::set<std::string> _takenPlaces;
};

/// Watches one run of the game, and fails the test for what must never happen.
class Inspector final : public BaseDisposable {
public:
    Inspector(MoneyLedger& ledger, Visits& visits)
    {
        for (const auto& room : _entities->GetEntities<NeedsRoomEntity>(TargetType::NeedsRoom))
            AddDisposable(Make<RoomInspector>(room->Config(), ledger, visits));
        for (const auto& shelf : _entities->GetEntities<ShelfEntity>(TargetType::Shelf)) {
            shelf->ItemsCount().Subscribe(
                *this, [shelf](int items) { EXPECT_TRUE(items >= 0 && items <= 8) << shelf->Id() << ": " << items; });
        }

        _prisoners->ReceivePrisonerReleaseRewardTrigger.SubscribeWithSkip(
            *this, [&ledger](const Price& reward) { ledger.NoteGiftToPile(static_cast<int>(reward.value)); });
        FrameLoop::At(FramePoint::AfterLateUpdate).Subscribe(*this, [this, &ledger] {
            ledger.NoteGiftToPile(std::max(_safe.CurrentAmount() - std::exchange(_inSafe, _safe.CurrentAmount()), 0));
        });
        _safe.OnPlayerClaimed().Subscribe(*this, [this] { _inTheAir += std::exchange(_inSafe, 0); });
        _inventory->OnBalanceChanged().Subscribe(*this, [this](const InventoryChangeInfo& change) {
            if (change.Placement == "office")
                _inTheAir -= change.Change;
        });
    }

    int64_t CountDollars() const
    {
        int64_t dollars = int64_t{_inventory->GetBalance("Dollar")} + _safe.CurrentAmount() + _inTheAir;
        for (const auto& pile : _piles)
            dollars += pile->TotalValue();
        return dollars;
    }

    void MakeRound()
    {
        _watch.BeginLook();
        for (const auto& [id, prisoner] : _creator->Prisoners()) {
            const float rest = prisoner->Context().Save->TotalRestingTime;
            _watch.ExpectNotStuck(fmt::format("{} in {}", id, EnumName(prisoner->State())), Patience + rest);
        }
        for (const auto& worker : _entities->GetEntities<ProductionWorkerEntity>(TargetType::ProductionWorker)) {
            if (worker->View()) {
                const Vector3 at = worker->View()->Object().Position();
                _watch.ExpectNotStuck(fmt::format("{} at {:.0f}, {:.0f}", worker->Id(), at.x, at.z), Patience);
            }
        }
    }

private:
    Inject<EntitySearchService> _entities;
    Inject<PrisonersProperties> _prisoners;
    Inject<PrisonerCreatorService> _creator;
    Inject<InventoryService> _inventory;
    const SafeEntity& _safe = _entities->GetSingleEntity<SafeEntity>(TargetType::Safe);
    std::vector<Ref<StackOfMoneyEntity>> _piles = _entities->GetEntities<StackOfMoneyEntity>(TargetType::ItemStack);
    int _inSafe = _safe.CurrentAmount();
    int _inTheAir = 0;
    StuckWatch _watch;
};

/// The free workers do the work. The warden turns up here and there, and takes, brings or collects what he finds.
class NeedsLongTest : public NeedsFixture {
protected:
    void SetUp() override
    {
        extras.mode = [](ContainerBuilder& builder) { FixPrisonLevel(builder, FullPrisonLevel); };
        EditPreferences([](Preferences& preferences) {
            SaveFullPrison(preferences, 80);
            SaveNeedsInUse(preferences, /*roomStage*/ 1);
        });
        StartAndInspect();
    }

    void StartAndInspect()
    {
        StartAndLoad();
        _inspector = Prisoners().AddDisposable(Make<Inspector>(_ledger, _visits));
        _ledger.Watch(*_inspector);
    }

    void PlayTwoHours(const std::function<void()>& everySecond)
    {
        for (int second = 1; second <= 120 * Minute && !HasFailure(); ++second) {
            SCOPED_TRACE(fmt::format("in second {}", second));
            RunSeconds(1);
            _inspector->MakeRound();
            if (Below(4) == 0)
                Warden().Object().SetPosition(AnySpot());
            if (second % (10 * Minute) == 0)
                CloseTenMinutes(second / (10 * Minute));
            everySecond();
        }
        Quit();
    }

    size_t Below(size_t count) { return _chance() % count; }

private:
    const ConfigCache& Records() const { return Resolve<ConfigSearchService>().ConfigCache(); }

    Vector3 AnySpot()
    {
        std::vector spots{Safe().Config().ActionPointConfig.Position};
        for (const NeedsRoomConfig* room : Records().NeedsRooms) {
            spots.push_back(room->StackOfMoneyConfig.Position);
            spots.push_back(room->NeedsRoomStageConfigs[1].Shelves[0].ItemReceiverConfig.Position);
        }
        for (const SupplyRoomConfig* room : Records().SupplyRooms) {
            for (const ShelfConfig& shelf : room->Stages[0].Shelves)
                spots.push_back(shelf.ItemProvider.Position);
            spots.push_back(room->Stages[0].SupplyUnits.back().ActionPoint.Position);
            spots.push_back(room->Stages[0].TrashBoxConfig[0].ItemReceiverConfig.Position);
        }
        return spots[Below(spots.size())];
    }

    /// Every room has had its guests. One after the other gets its last stage.
    void CloseTenMinutes(size_t count)
    {
        const auto& rooms = Records().NeedsRooms;
        for (const NeedsRoomConfig* room : rooms)
            EXPECT_GT(std::exchange(_visits[room->NeedsRoomType], 0), 10) << room->ID << " has come to a halt";
        const NeedsRoomConfig& room = *rooms[count % rooms.size()];
        Upgrade(room.ID, static_cast<int>(room.NeedsRoomStageConfigs.size()) - 1);
    }

    std::mt19937 _chance{1};
    Visits _visits;
    Ref<Inspector> _inspector;
    MoneyLedger _ledger{[this] { return _inspector->CountDollars(); }};
};

TEST_F(NeedsLongTest, AllRoomsRunForTwoHours)
{
    PlayTwoHours([] {});
}

TEST_F(NeedsLongTest, AllRoomsRunForTwoHoursWithRestartsAndKills)
{
    PlayTwoHours([this] {
        if (Below(3 * Minute) != 0)
            return;
        RunFrames(static_cast<int>(Below(60)));
        if (Below(2) == 0)
            Kill();
        StartAndInspect();
    });
}

} // namespace
} // namespace Game
