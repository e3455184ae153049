/*
 * Plays an action point against a dummy character. `Open` makes and activates the point from
 * `config`, so the flags have to be set before it. The tests then put the warden on the spot, let
 * some seconds run, change his speed or take him away, and count completions and refusals. His
 * work takes about one second, which is what the stays are measured against.
 */
#include "Game/World/Player/ActionPointEntity.h"
#include "Engine/Scene/Scene.h"
#include "Game/World/Characters/CharacterFixture.h"
#include "Game/World/Player/ActionPointIndicatorView.h"

namespace Game {

namespace {

struct ActionPointEntityTest : CharacterFixture {
    ActionPointEntityTest()
    {
        config.TemplateLink = AssetLink<Template>("templates/Shared/Templates/ActionPoint.json");
    }

    void Open()
    {
        point = Make<ActionPointEntity>(
            config, [this] { ++completions; }, nullptr, [this] { ++refusals; });
        point->Activate();
    }

    ActionPointConfig config;
    Owned<ActionPointEntity> point{owner};
    Dummy& warden = AddDummy();
    int completions = 0;
    int refusals = 0;
};

} // namespace

TEST_F(ActionPointEntityTest, CompletesOnceAfterTheDetectorsTimeAndLetsHimGo)
{
    Open();
    Put(warden, {});
    RunSeconds(0.9);
    EXPECT_TRUE(warden.isWorking);
    EXPECT_TRUE(point->IsPlayerInteracting());
    EXPECT_EQ(completions, 0);

    RunSeconds(3);
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(warden.isWorking);

    // Without `KeepOnComplete` the point closed itself when the work was done, so it must be
    // activated again.
    point->Activate();
    RunSeconds(1.1);
    EXPECT_EQ(completions, 2) << "He need not step off and on again";
}

TEST_F(ActionPointEntityTest, FlagsDecideWhatCounts)
{
    struct {
        const char* name;
        std::vector<bool ActionPointConfig::*> flags;
        float speed;
        /// He comes twice, for this long.
        double stay;
        // Over both visits. Two stays of 0.7 give nothing if leaving resets, but 1.4 seconds in
        // all, and so one completion, if progress is kept. A stay of 2.3 holds two rounds, which
        // makes 4 for two visits, or one a visit where he must enter anew.
        int completions;
    } const cases[] = {
        {"leaving resets", {}, 0, 0.7, 0},
        {"progress is kept", {&ActionPointConfig::KeepProgressOnExit}, 0, 0.7, 1},
        {"it goes round again", {&ActionPointConfig::KeepOnComplete}, 0, 2.3, 4},
        {"he walks across", {&ActionPointConfig::InteractOnStop}, 1, 2.3, 0},
        {"he stops", {&ActionPointConfig::InteractOnStop}, 0, 2.3, 1},
        {"he did not walk in", {&ActionPointConfig::TriggerEnterRequired}, 0, 2.3, 0},
        {"once a visit", {&ActionPointConfig::TriggerEnterRequired, &ActionPointConfig::KeepOnComplete}, 1, 2.3, 2},
    };
    const ActionPointConfig plain = config;
    for (const auto& [name, flags, speed, stay, expected] : cases) {
        SCOPED_TRACE(name);
        // Each case starts from the untouched config, or the flags of the case before would still
        // be set.
        config = plain;
        for (const auto flag : flags)
            config.*flag = true;
        warden.speed = speed;
        completions = 0;
        Open();

        for (int visit = 0; visit < 2; ++visit) {
            Put(warden, {});
            RunSeconds(stay);
            TakeAway(warden);
        }

        EXPECT_EQ(completions, expected);
    }
}

TEST_F(ActionPointEntityTest, WhereAPointOpensUnderHisFeetHisFirstStepCountsAsWalkingIn)
{
    config.TriggerEnterRequired = config.InteractOnStop = config.KeepOnComplete = true;
    Put(warden, {});
    Open();
    // He stands still when the point opens, so he is only remembered, and standing there does no
    // work.
    RunSeconds(2);
    EXPECT_EQ(completions, 0);

    // His first step counts as the enter. `InteractOnStop` still holds the work back until he
    // stands again.
    warden.speed = 1;
    RunSeconds(0.1);
    warden.speed = 0;
    RunSeconds(1.1);
    EXPECT_EQ(completions, 1);

    // The completion dismissed him, and a step revives only somebody who was remembered as
    // standing since his enter.
    warden.speed = 1;
    RunSeconds(0.1);
    warden.speed = 0;
    RunSeconds(2);
    EXPECT_EQ(completions, 1) << "Now he must leave first";
}

TEST_F(ActionPointEntityTest, ABlockedPointRefusesAndGoesOnWhenItIsFreed)
{
    Open();
    point->SetInteractingBlocked(true);
    Put(warden, {});
    RunSeconds(2);
    EXPECT_EQ(refusals, 1);
    EXPECT_EQ(completions, 0);

    // He stayed listed while the point was blocked, so the next stay starts the work without a new
    // enter.
    point->SetInteractingBlocked(false);
    RunSeconds(1.1);
    EXPECT_EQ(completions, 1);
}

TEST_F(ActionPointEntityTest, APlayerWhoLosesHisRightInsideIsForgottenWhenHeLeaves)
{
    Open();
    Put(warden, {});
    point->SetNeedToInteractWithPlayer(false);
    RunSeconds(2);
    TakeAway(warden);

    EXPECT_EQ(completions, 0);
    EXPECT_FALSE(point->IsPlayerInteracting());
    EXPECT_FALSE(point->IsInteracting().Value());
}

TEST_F(ActionPointEntityTest, ItsCallbackMayDisposeIt)
{
    // With no time to work, the callback already runs within `Put`, while the view is still
    // handling the trigger.
    warden.seconds = 0;
    point = Make<ActionPointEntity>(config, [this] { point.Reset(); });
    point->Activate();

    Put(warden, {});

    EXPECT_FALSE(point);
    EXPECT_FALSE(warden.isWorking);
}

TEST_F(ActionPointEntityTest, TheIndicatorHidesAtTheFirstCompletionUntilThePointIsActivatedAnew)
{
    config.IsNeedToIndicator = config.KeepOnComplete = true;
    config.ActionPointIndicatorConfig.emplace().TemplateLink =
        AssetLink<Template>("templates/Shared/Templates/ActionPointIndicator.json");
    // A hidden indicator still exists, but its object is switched off, and the search passes over
    // it.
    const auto isShown = [] { return Scene::Current().FindComponentOrNull<ActionPointIndicatorView>() != nullptr; };
    Open();
    Put(warden, {});
    RunSeconds(0.8);
    EXPECT_TRUE(isShown());

    // By now 1.6 seconds have run: the work was done after about 1, and hiding takes 0.2 more. The
    // next round must not bring the bubble back.
    RunSeconds(0.8);
    EXPECT_FALSE(isShown());

    TakeAway(warden);
    // The point stayed open, and `Activate` does nothing on an active one, so it has to be closed
    // first.
    point->Deactivate();
    point->Activate();
    // Longer than the hiding that `Deactivate` began, which would switch the bubble off late if
    // `Show` had not cancelled it.
    RunSeconds(1);
    EXPECT_TRUE(isShown());
}

} // namespace Game
