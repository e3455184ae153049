/*
 * Runs particle systems in a started scene for some simulated seconds, then looks at their
 * particles or at whether they still play. Effects are written as JSON with just the members that
 * matter, so the expected numbers also rest on the defaults of the rest.
 */
#include "Engine/Render/ParticleSystem.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Records/Json.h"
#include "Engine/Scene/Scene.h"

namespace Engine {
namespace {

class ParticleSystemTest : public EngineTest {
public:
    static ParticleSystem& Add(std::string_view effect, SceneObject* parent = nullptr)
    {
        return SceneObject::Create("Effect", parent)
            .AddComponent<ParticleSystem>(FromJson<ParticleEffect>(effect, "effect"));
    }

    Scene& scene = Start<Scene>();
};

TEST_F(ParticleSystemTest, SendsAsManyAsTheEffectSays)
{
    // The counts fit a default round of one second. Looping for 2.5 seconds gives 7 + 7 + 5 = 19,
    // as the third round has not reached its second burst, and 10.5 x 2.5 = 26.25 gives 26 whole
    // particles.
    const struct {
        const char* members;
        size_t afterTwoAndAHalfSeconds;
    } cases[] = {
        {R"("Bursts": [{"Count": 5}, {"Time": 0.7, "Count": 2}])", 7},
        {R"("Bursts": [{"Count": 5}, {"Time": 0.7, "Count": 2}], "Loops": true)", 19},
        {R"("Rate": 10.5)", 10},
        {R"("Rate": 10.5, "Loops": true)", 26},
        {R"("Rate": 1000, "MostParticles": 30)", 30},
    };
    for (const auto& [members, count] : cases) {
        // The lifetime of 9 outlasts the run, so no particle dies before the count. Doubled braces
        // are fmt's way to write single ones.
        ParticleSystem& system = Add(fmt::format(R"({{"Lifetime": 9, {}}})", members));
        system.Play();
        RunSeconds(2.5);
        EXPECT_EQ(system.Particles().size(), count) << members;
    }
}

TEST_F(ParticleSystemTest, PlayingAndStoppingReachTheChildren)
{
    ParticleSystem& parent = Add("{}");
    ParticleSystem& child = Add(R"({"Rate": 30, "Loops": true})", &parent.Object());

    parent.Play();
    RunSeconds(2);
    parent.Stop();
    RunSeconds(0.5);
    // The last particles outlive the stop by 0.5 seconds but not by 1.1, which brackets the
    // default lifetime.
    EXPECT_TRUE(child.IsPlaying());
    RunSeconds(0.6);
    EXPECT_FALSE(child.IsPlaying());

    parent.Play();
    RunSeconds(0.5);
    parent.StopAndClear();
    EXPECT_FALSE(child.IsPlaying());

    // As a pool does it: nothing of the last use may show in the next.
    parent.Play();
    RunSeconds(0.5);
    parent.Object().SetActive(false);
    // Waking up does not start the child, because `_playsWhenEnabled` is false unless the effect's
    // owner sets it.
    parent.Object().SetActive(true);
    EXPECT_FALSE(child.IsPlaying());
}

TEST_F(ParticleSystemTest, ShardsFlyUpFromTheObjectAndComeToRestOnTheGround)
{
    ParticleSystem& system =
        Add(R"({"Bursts": [{"Count": 20}], "Lifetime": 5, "Speed": 4, "Gravity": 10, "Bounces": true})");
    system.Object().SetPosition({30, 1, 0});

    system.Play();
    RunSeconds(0.3);
    ASSERT_EQ(system.Particles().size(), 20u);
    // A shard sent straight up from 1 is at 1 + 4 x 0.3 - 5 x 0.09 = 1.75 by now. The lower bound
    // leaves room for slanted ones.
    for (const auto& particle : system.Particles())
        EXPECT_GT(particle.position.y, 1.4f);

    RunSeconds(3);
    for (const auto& particle : system.Particles()) {
        EXPECT_NEAR(particle.position.y, 0, 0.01f);
        EXPECT_NEAR(particle.position.x, 30, 3);
    }
}

TEST_F(ParticleSystemTest, AnEffectThatCannotRunIsRefused)
{
    // The error comes while the system is being added, before anything plays.
    EXPECT_THAT(ErrorOf([] { Add(R"({"Duration": 0, "Loops": true})"); }), testing::HasSubstr("Duration is 0"));
    EXPECT_THAT(ErrorOf([] { Add(R"({"Bursts": [{"Time": 2}]})"); }), testing::HasSubstr("would never come"));
}

} // namespace
} // namespace Engine
