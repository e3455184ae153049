/*
 * Starts the SDK with chosen remote texts, lets the service initialize itself and compares its
 * getters, the filled features and the log with what was sent. The feature database is shared
 * between the fixture and the content provider, so a feature that is added before Initialize is
 * among those the service fills.
 */
#include "Game/Services/Features/RemoteDataService.h"

#include "Game/Data/Sections/ContentProvider.h"
#include "Game/Services/Features/RemoteConfigTest.h"
#include "Toolkit/HalvexTools/FeatureConfigDatabase.h"

namespace Game {
namespace {

struct NumberFeature : FeatureConfigContainerOf<int> {
    std::string name;

    bool FeatureEnabled() const override { return true; }
    std::string FeatureConfigName() const override { return name; }
    void RegisterToContainer(ContainerBuilder&) override {}
};

class RemoteDataServiceTest : public RemoteConfigTest {
protected:
    // The config starts at 1, so any other value afterwards must come from a remote text. The
    // returned reference lasts only as long as the database holds the feature.
    const NumberFeature& AddFeature(std::string name, bool fetchRemote = true)
    {
        const auto feature = std::make_shared<NumberFeature>();
        feature->name = std::move(name);
        feature->FetchRemote = fetchRemote;
        feature->config = 1;
        features->Configs.push_back(feature);
        return *feature;
    }

    std::shared_ptr<FeatureConfigDatabase> features = std::make_shared<FeatureConfigDatabase>();
    ContentProvider provider{.FeatureConfigDatabase = features};
    // Keeps a reference to the provider, which must therefore be declared before it.
    RemoteDataService service{provider};
};

TEST_F(RemoteDataServiceTest, RemoteTextsHoldAndTheShippedOnesStandInForThoseThatAreMissingOrBroken)
{
    const struct {
        const char* rubble;
        // An empty text counts as missing and logs nothing. A null, or an object without any
        // health, gives one error each, and the shipped list with its Crate takes over as a whole.
        int errors;
    } cases[] = {{"", 0}, {"null", 1}, {R"([{"ID": "Pebble", "MaxHealth": []}])", 1}};
    for (const auto& [rubble, errors] : cases) {
        SCOPED_TRACE(rubble);
        StartSdk({{"OffersAvailability", R"({"a": true, "b": false})"}, {"DestructibleObjectSettings", rubble}});

        // The same service is initialized in each round, so a round must replace what the one
        // before has left.
        service.Initialize();

        EXPECT_EQ(service.OffersAvailability(), (std::map<std::string, bool>{{"a", true}, {"b", false}}));
        EXPECT_EQ(service.DestructibleObjects().at(0).ID, "Crate");
        EXPECT_EQ(log.Take("The remote text 'DestructibleObjectSettings'"), errors);
    }
}

TEST_F(RemoteDataServiceTest, WithoutItsTextNoOfferIsOn)
{
    StartSdk({{"OffersAvailability", ""}});
    service.Initialize();
    EXPECT_TRUE(service.OffersAvailability().empty());
}

TEST_F(RemoteDataServiceTest, FeaturesTakeTheRemoteTextOfTheirName)
{
    StartSdk({{"Safe", "[oops"}, {"ExpeditionWorkers", "7"}});
    const NumberFeature& broken = AddFeature("Safe");
    // Not fetched, so its unknown name does no harm here. The same name throws below, where it is
    // to be fetched.
    const NumberFeature& local = AddFeature("Nowhere", false);
    const NumberFeature& empty = AddFeature("Mine");
    // Written in lower case on purpose: the text 'ExpeditionWorkers' must be found whatever the
    // case.
    const NumberFeature& remote = AddFeature("expeditionworkers");

    service.Initialize();

    EXPECT_EQ(remote.Config(), 7);
    EXPECT_THAT((std::array{broken.Config(), local.Config(), empty.Config()}), testing::Each(1));
    EXPECT_EQ(log.Take("The remote feature Safe"), 1);

    // The references taken above must not be used after this.
    features->Configs.clear();
    AddFeature("Nowhere");
    EXPECT_EQ(ErrorOf([&] { service.Initialize(); }), "Feature config not found in game config: Nowhere");
}

} // namespace

} // namespace Game
