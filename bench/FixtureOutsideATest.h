#pragma once

#include "Support/GameFixture.h"

namespace Game {

/// The hands and feet of the play tests, for a benchmark.
class FixtureOutsideATest : public GameFixture {
public:
    ~FixtureOutsideATest() override { TearDown(); }

private:
    void TestBody() override {}
};

} // namespace Game
