/*
 * Checks which tool the warden holds and which hits his swings report. The fixture loads the game
 * in its constructor, so each test starts in a running level and changes the hammer through the
 * services or the fixture.
 */
#include "Engine/Render/ParticleSystem.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Gear/ToolSkin.h"
#include "Game/World/Gear/ToolsView.h"
#include "Game/World/Player/PlayerView.h"
#include "Tools/RubbleFixture.h"

namespace Game {

namespace {

struct ToolsPlayTest : RubbleFixture {
    ToolsPlayTest() { StartAndLoad(); }

    // Looked up at each call, for an upgrade swaps the skin. It is null while he holds the
    // flamethrower.
    ToolSkin* HammerOrNull() const { return Warden().Object().GetComponentInChildrenOrNull<ToolSkin>(); }
};

} // namespace

TEST_F(ToolsPlayTest, TheWardenHoldsTheToolThatHeHasEarnedAndChosen)
{
    ToolsView& tools = Warden().ToolsView();
    // Levels outside the table end at its nearest entry: -1 gives the stick and 99 the last
    // hammer.
    for (const auto& [level, name] : {std::pair(-1, "Stick"), {3, "Hammer3"}, {99, "Hammer13"}}) {
        Resolve<HammerService>().UpgradeHammerToLevel(level);
        EXPECT_THAT(HammerOrNull()->Object().Name(), testing::EndsWith(name));
    }

    tools.SetHammerTrailEmitting(true);
    const auto& trail = HammerOrNull()->TrailRoot().GetComponentInChildren<ParticleSystem>();
    EXPECT_TRUE(trail.IsPlaying());

    tools.SetActiveTool(ToolType::Flamethrower);
    tools.SetFlamethrowerFireVisible(true);
    EXPECT_FALSE(HammerOrNull());
    EXPECT_FALSE(trail.IsPlaying());
    EXPECT_TRUE(FindObjectOrNull("FlamethrowerVFX"));
}

TEST_F(ToolsPlayTest, HisSwingsReportTheirHitsInTurn)
{
    DestroyerAnimationView& animation = Warden().AnimationView();
    std::vector<int> hits;
    const auto listener = Make<BaseDisposable>();
    animation.OnAttackTrigger().Subscribe(*listener, [&](int hit) { hits.push_back(hit); });
    animation.OnFailedAttackTrigger().Subscribe(*listener, [&] { hits.push_back(-1); });

    PutWardenAt(OpenGround);
    SetHammer(9);
    Put("Container", OpenGround + Vector3(0, 0, 2));
    RunSeconds(2.3);
    // Hammer 9 lands 1, 2, 3 and begins again at 1. Hammer 8 is too weak, which adds a single -1.
    SetHammer(8);
    RunSeconds(2);

    EXPECT_THAT(hits, testing::ElementsAre(1, 2, 3, 1, -1));
}

} // namespace Game
