/*
 * Compares the money counted at each frame's commit point with the count before, so dollars may
 * move but their sum must not change.
 */
#include "Support/MoneyLedger.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/FrameLoop.h"

#include <gtest/gtest.h>

namespace Game {

void MoneyLedger::Watch(BaseDisposable& run)
{
    // The first call has nothing to compare with, so it passes.
    EXPECT_EQ(_count(), _given.value_or(_count())) << "A restart has changed the money";
    _given = _count();
    FrameLoop::At(FramePoint::Commit).Subscribe(run, [this] { CloseFrame(); });
}

void MoneyLedger::NoteGiftToPile(int dollars)
{
    _given.value() += dollars;
}

void MoneyLedger::CloseFrame()
{
    const int64_t found = _count();
    EXPECT_EQ(found, *_given) << "in frame " << Clock::FrameNumber();
    _given = found; // one fault is told once
}

} // namespace Game
