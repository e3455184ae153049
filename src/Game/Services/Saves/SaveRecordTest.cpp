/*
 * Checks when an edit of a `SaveRecord` reaches the stored text: at the frame's save point, at a
 * pause, when the record goes, and before its key is used through `CustomPrefs`. The tests edit
 * `safe` and `wallet`, then look at the text with `Stored`, because asking `prefs` would itself
 * cause the write.
 */
#include "Game/Services/Saves/SaveRecord.h"

#include "Engine/Core/Waits.h"
#include "Game/Services/Saves/SavesFixture.h"

namespace Game {
namespace {

struct SaveRecordTest : SavesFixture {
    /// Behind the back of `CustomPrefs`, which would write an edit first.
    std::string Stored(std::string_view key) const { return preferences.GetString(key); }

    Task<> EmptySafeLate()
    {
        co_await Next(FramePoint::AfterLateUpdate);
        // The exchange leaves 0 in the safe and hands over the old 500, so both records are edited
        // in the same frame.
        wallet.Edit() += std::exchange(safe.Edit(), 0);
    }

    SaveRecord<int> safe{prefs, "Safe"};
    SaveRecord<int> wallet{prefs, "Wallet"};
};

TEST_F(SaveRecordTest, WhatATaskMovesAtTheLastMomentIsInThatFramesCommit)
{
    prefs.SetString("Safe", "500");
    std::string committed;
    FrameLoop::At(FramePoint::Commit).Subscribe(owner, [&] { committed = Stored("Safe") + " " + Stored("Wallet"); });

    EmptySafeLate().Forget();
    RunFrames();

    EXPECT_EQ(committed, "0 500");
}

TEST_F(SaveRecordTest, AnEditIsWrittenAtAPauseAtItsEndAndForWhoeverAsksForItsKey)
{
    safe.Edit() = 1;
    EXPECT_EQ(Stored("Safe"), "");
    // The second record loads its key through `prefs`, which first makes `safe` write its 1.
    EXPECT_EQ(SaveRecord<int>(prefs, "Safe").Read(), 1);

    // The temporary record ends with this statement, and its destructor writes.
    SaveRecord<int>(prefs, "Brief").Edit() = 2;
    EXPECT_EQ(Stored("Brief"), "2");

    safe.Edit() = 3;
    loop.SetPaused(true);
    EXPECT_EQ(Stored("Safe"), "3");

    safe.Edit() = 4;
    prefs.Dispose();
    EXPECT_EQ(Stored("Safe"), "4");
    safe.Edit() = 5;
    EXPECT_EQ(log.Take("after the saves have ended"), 1);
}

TEST_F(SaveRecordTest, ATextThatReplacesTheRecordIsNotOverwrittenByAnOlderEdit)
{
    safe.Edit() = 1;
    // This writes the pending 1 before it stores 7, so the next save point has nothing left to put
    // over the 7.
    prefs.SetString("Safe", "7");
    RunFrames();
    // The record still holds its own 1 until it is told to load again.
    safe.Reload();

    EXPECT_EQ(safe.Read(), 7);
}

TEST_F(SaveRecordTest, AMirrorRunsOnceAFrameAndItsFailureSparesTheOthers)
{
    int runs = 0;
    SaveRecord<int> broken{prefs, "Broken", [](int&) { throw std::runtime_error("no mirror"); }};
    SaveRecord<int> mirror{prefs, "Mirror", [&](int& record) { record = ++runs; }};
    // Two marks in one frame make one write, and the second frame has no edit, so `runs` stays at
    // 1.
    broken.MarkEdited();
    mirror.MarkEdited();
    mirror.MarkEdited();
    RunFrames(2);

    EXPECT_EQ(Stored("Mirror"), "1");
    EXPECT_EQ(log.Take("no mirror"), 1);
}

TEST_F(SaveRecordTest, NoTaskCanWaitForTheSavePoint)
{
    const auto wait = []() -> Task<> { co_await Next(FramePoint::Save); };
    EXPECT_THROW(wait().Result(), std::logic_error);
}

} // namespace
} // namespace Game
