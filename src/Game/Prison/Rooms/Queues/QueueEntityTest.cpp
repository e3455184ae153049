/*
 * Drives a `QueueEntity` only through the two announcements prisoners make and reads back what
 * `PlacesProperties` then offers. The fixture builds a queue from a string of letters, and the
 * tests call `Take` and `Leave` in the order real prisoners would: the new position is taken
 * before the old one is released. Offers are compared as one string, newcomers' places before the
 * bar and moves inside the queue after it.
 */
#include "Game/Prison/Rooms/Queues/QueueEntity.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Scene/Scene.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"

namespace Game {
namespace {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

struct QueueEntityTest : EngineTest {
    QueueEntityTest()
    {
        Start<Scene>();
        // The positions get both property objects by injection, so the container must hold the
        // very instances that the tests notify and read.
        ContainerBuilder builder;
        builder.Instance(prisoners);
        builder.Instance(places);
        owner.AddDisposable(builder.Build());
    }

    /// Each letter is a position, from the front.
    void BuildQueue(std::string_view ids)
    {
        const AssetLink<Template> nothing("templates/Prison/Templates/Level/Queue.json");
        config.TemplateLink = nothing;
        for (size_t index = 0; index < ids.size(); ++index) {
            // The positions keep references to these records, so the vector must be complete
            // before the queue is made. For "FMT", M gets F as next and T as previous. F has no
            // next, and T has no previous because `substr` at the end of the text gives an empty
            // view.
            QueuePositionConfig& position = config.QueuePositions.emplace_back();
            position.ID = ids[index];
            position.NextPosID = index > 0 ? ids.substr(index - 1, 1) : "";
            position.PreviousPosID = ids.substr(index + 1, 1);
            position.NumberInQueue = static_cast<int>(index);
            position.TemplateLink = nothing;
        }
        queue = Make<QueueEntity>(std::nullopt, config);
    }

    void Take(const std::string& id) { prisoners.OnPrisonerStartMoveToOccupiable.Notify(id); }
    void Leave(const std::string& id) { prisoners.OnPrisonerReleasedOccupiable.Notify(id); }

    /// What newcomers may take, a bar, and what those in the queue may move up to.
    std::string Offers() const
    {
        std::string offers;
        for (const AvailableQueuePlaceInfo& place : places.AvailableQueuePlaceInfo)
            offers += place.Config->ID;
        offers += '|';
        for (const QueuePositionConfig* position : places.AvailableQueuePlaceInfoInsideQueue)
            offers += position->ID;
        return offers;
    }

    std::string OffersAfterPause()
    {
        // Long enough for a freed position to be offered again. `Offers` alone shows the moment
        // before that pause has passed.
        RunSeconds(0.35);
        return Offers();
    }

    PrisonersProperties& prisoners = Start<PrisonersProperties>();
    PlacesProperties& places = Start<PlacesProperties>();
    // Declared before `queue`, which refers to it and so must be destroyed first.
    QueueConfig config;
    Owned<QueueEntity> queue{owner};
};

TEST_F(QueueEntityTest, ItFillsFromTheFrontAndMovesUpOneByOne)
{
    BuildQueue("FMT");
    for (const std::string next : {"F", "M", "T"}) {
        EXPECT_EQ(OffersAfterPause(), next + "|");
        Take(next);
    }

    // The gap travels backwards: F is offered to the one at M, then M to the one at T. T has
    // nobody behind it, so once free it goes to newcomers, left of the bar.
    Leave("F");
    EXPECT_EQ(Offers(), "|");
    EXPECT_EQ(OffersAfterPause(), "|F");
    Take("F");
    Leave("M");
    EXPECT_EQ(OffersAfterPause(), "|M");
    Take("M");
    Leave("T");
    EXPECT_EQ(OffersAfterPause(), "T|");
}

TEST_F(QueueEntityTest, APartlyFilledQueueTakesNewcomersAgainOnceItIsEmpty)
{
    BuildQueue("FMT");
    Take("F");
    Take("M");
    Leave("F");
    RunSeconds(0.35);
    Take("F");
    // M is now free with nobody behind it to move up, and F is still taken. Neither M nor T may be
    // offered until F is left too.
    Leave("M");
    EXPECT_EQ(OffersAfterPause(), "|");

    Leave("F");
    EXPECT_EQ(OffersAfterPause(), "F|");
}

TEST_F(QueueEntityTest, ThoseWhoWaitForItLineUpWhileItIsBuilt)
{
    std::vector<std::string> taken;
    // Subscribed before the queue exists, so each position is taken from inside the notice that
    // offers it, while the constructor still runs.
    places.AvailableQueuePlaceInfo.OnAdd().Subscribe(owner, [&](const AvailableQueuePlaceInfo& place) {
        taken.push_back(place.Config->ID);
        Take(place.Config->ID);
    });

    BuildQueue("FMNT");

    EXPECT_THAT(taken, ElementsAre("F", "M", "N", "T"));
    EXPECT_EQ(OffersAfterPause(), "|");
}

TEST_F(QueueEntityTest, AQueueThatEndsWithdrawsItsOffersAndTellsWhoStandsInIt)
{
    BuildQueue("FMNT");
    Take("F");
    Take("M");
    Take("N");
    Leave("F");
    ASSERT_EQ(OffersAfterPause(), "T|F");
    std::vector<std::string> withdrawn;
    prisoners.OnOccupiableWithdrawn.SubscribeWithSkip(owner, [&](const std::string& id) { withdrawn.push_back(id); });

    queue.Reset();

    EXPECT_EQ(OffersAfterPause(), "|");
    // The notice goes out for every position, including F and T, which are free at that moment.
    EXPECT_THAT(withdrawn, UnorderedElementsAre("F", "M", "N", "T"));
}

} // namespace
} // namespace Game
