#include "Support/MoneyLedger.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/FrameLoop.h"

#include <gtest/gtest.h>

namespace Game {

namespace {

/// A pile's timer ends with a frame, so a little late.
constexpr double LongestUnsaved = 1.05;

} // namespace

void MoneyLedger::Watch(BaseDisposable& run)
{
    EXPECT_EQ(_count(), _given.value_or(_count())) << "A restart has changed the money";
    _given = _count();
    _lastSecond.clear();
    FrameLoop::At(FramePoint::Commit).Subscribe(run, [this] { CloseFrame(); });
}

void MoneyLedger::WatchAfterKill(BaseDisposable& run)
{
    int64_t unsaved = 0;
    for (const Gift& gift : _lastSecond)
        unsaved += gift.dollars;
    EXPECT_LE(_count(), _given.value()) << "A kill has made money";
    EXPECT_GE(_count(), _given.value() - unsaved) << "A kill has lost more than the piles' last second";

    _given = _count();
    Watch(run);
}

void MoneyLedger::NoteGiftToPile(int dollars)
{
    _given.value() += dollars;
    _lastSecond.push_back({Clock::GameTime(), dollars});
}

void MoneyLedger::CloseFrame()
{
    const int64_t found = _count();
    EXPECT_EQ(found, *_given) << "in frame " << Clock::FrameNumber();
    _given = found; // one fault is told once

    while (!_lastSecond.empty() && _lastSecond.front().time < Clock::GameTime() - LongestUnsaved)
        _lastSecond.pop_front();
}

} // namespace Game
