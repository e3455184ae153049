/*
 * Records which installers run, and in which order, as letters in one string: a small letter for
 * the shared part, a capital for the feature itself. `Build` sets up a fresh child scope under
 * `root` for each case, so only `root` and its `MailSwitch` are shared within a test.
 */
#include "Toolkit/HalvexTools/FeatureBuilder.h"

#include "Engine/Core/EngineTest.h"

namespace HalvexTools {
namespace {

using namespace Engine;

// Global because the builder makes the installers itself, without arguments, so they can't be
// handed a place to write to.
std::string installed;

template <char Letter>
struct Installer : IFeatureInstaller {
    void InstallShared(ContainerBuilder&) override { installed += static_cast<char>(std::tolower(Letter)); }
    void InstallFeature(ContainerBuilder&) override { installed += Letter; }
};
struct Quests : Installer<'Q'> {};
struct Mail : Installer<'M'> {};

struct MailSwitch {
    bool FeatureEnabled() const { return false; }
};

bool On()
{
    return true;
}

struct FeatureBuilderTest : EngineTest {
    FeatureBuilderTest()
    {
        ContainerBuilder builder;
        builder.Singleton<MailSwitch>();
        root = builder.Build();
    }

    void Build(const std::function<void(FeatureBuilder&)>& add)
    {
        // Several builds may run in one test, and each must start with an empty record.
        installed.clear();
        ContainerBuilder builder(root.Get());
        FeatureBuilder features(*root, builder);
        add(features);
        features.Build();
    }

    Owned<Container> root{owner};
};

} // namespace

TEST_F(FeatureBuilderTest, DependenciesComeFirstAndOnceAndAFeatureThatIsOffInstallsOnlyWhatIsShared)
{
    Build([](FeatureBuilder& features) {
        features.AddFeature<Quests>().DependsOn<Mail>().AddLambdaActivationRule(On);
        // The later rule replaces `On`, and `MailSwitch` says no.
        features.AddFeature<Mail>().AddLambdaActivationRule(On).AddConfigActivationRule<MailSwitch>();
        // Has no effect, as the first `Mail` counts; otherwise an "M" would appear.
        features.AddFeature<Mail>().AddLambdaActivationRule(On);
    });
    // `Quests` comes first but waits for `Mail`, which is off and adds only "m"; then follow "q"
    // and "Q".
    EXPECT_EQ(installed, "mqQ");
}

TEST_F(FeatureBuilderTest, AMistakeNamesTheFeature)
{
    const auto errorOf = [&](void (*add)(FeatureBuilder&)) { return ErrorOf([&] { Build(add); }); };

    EXPECT_EQ(errorOf([](FeatureBuilder& features) { features.AddFeature<Mail>(); }),
              "Feature 'Mail' has no activation rule.");
    // `Mail` has no rule here either, but dependencies are checked before the rule.
    EXPECT_EQ(errorOf([](FeatureBuilder& features) { features.AddFeature<Mail>().DependsOn<Quests>(); }),
              "Feature 'Mail' depends on 'Quests', which was not added.");
    // The walk goes from `Mail` to `Quests` and back to `Mail`, so the error names the feature at
    // which the circle closes.
    EXPECT_EQ(errorOf([](FeatureBuilder& features) {
                  features.AddFeature<Mail>().DependsOn<Quests>();
                  features.AddFeature<Quests>().DependsOn<Mail>();
              }),
              "Feature 'Mail' depends on itself.");
}

} // namespace HalvexTools
