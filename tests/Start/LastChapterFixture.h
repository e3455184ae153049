#pragma once

#include "Game/Base/GameMode.h"
#include "Support/ExpeditionFixture.h"

namespace Game {

/// For tests that need a save in which every feature has left something.
class LastChapterFixture : public ExpeditionFixture {
public:
    static constexpr int Gems = 815;

    /// With the tutorial at work on the caravan. Prisoners rest, some workers are hired, a craft, an air drop and an
    /// offer are under way, and he has been on an expedition, or still is.
    void StartInLastChapter(GameMode mode);

    /// Adds `--gtest_random_seed`, with which one can search on beyond what every run tries.
    static unsigned Seed(int number) { return number + 100'000u * GTEST_FLAG_GET(random_seed); }

private:
    void FillPurse();
    void UsePrison();
};

} // namespace Game
