/*
 * Checks the two ways in which a feature's settings arrive: as a remote record laid over the
 * authored one, and as assets in a database read from JSON. `RentFeature` serves as the sample
 * container, and `ReadDatabase` wraps the given entries into a whole database text.
 */
#include "Toolkit/HalvexTools/FeatureConfigDatabase.h"

#include "Engine/Core/EngineTest.h"

namespace HalvexTools {

using Engine::ErrorOf;
using testing::HasSubstr;

BOOST_DEFINE_ENUM_CLASS(RentPeriod, Daily, Weekly)

struct RentSettings {
    int Rate = 0;
    RentPeriod Period = RentPeriod::Daily;
};
BOOST_DESCRIBE_STRUCT(RentSettings, (), (Rate, Period))

struct RentFeature : FeatureConfigContainerOf<RentSettings> {
    bool FeatureEnabled() const override { return Config().Rate > 0; }
    std::string FeatureConfigName() const override { return "Rent"; }
    void RegisterToContainer(Engine::ContainerBuilder&) override {}
};
BOOST_DESCRIBE_STRUCT(RentFeature, (FeatureConfigContainerOf<RentSettings>), ())

struct DiscountedRentFeature : RentFeature {};

// Takes the entries between the brackets, separated by commas. The type id is registered first
// because reading an entry depends on it.
static FeatureConfigDatabase ReadDatabase(const std::string& configs)
{
    RegisterJsonTypeId<RentFeature>("rent");
    return ConfigAssetJsonUtility::FromJson<FeatureConfigDatabase>(R"({"Configs": [)" + configs + "]}", "features");
}

TEST(FeatureConfigTest, AWellFormedRemoteRecordReplacesTheAuthoredOneIfThatIsAllowed)
{
    RentFeature rent;
    rent.config.Rate = 2;
    // The text itself is well formed; it is `SetRemoteConfig` that refuses, as `FetchRemote` is
    // still off.
    EXPECT_EQ(ErrorOf([&] { rent.SetRemoteConfigFromJson("{}"); }), "[configs] Remote config fetching is disabled");

    rent.FetchRemote = true;
    // `Rate` is valid but `Period` is not. The record is read completely before it is stored, so
    // the 9 never takes effect.
    EXPECT_THROW(rent.SetRemoteConfigFromJson(R"({"Rate": 9, "Period": []})"), Engine::JsonError);
    // The cast fails before the assignment, which leaves the earlier state as it was.
    EXPECT_THROW(rent.SetRemoteConfig(9), std::bad_any_cast);
    EXPECT_EQ(rent.Config().Rate, 2);

    rent.SetRemoteConfigFromJson(R"({"Rate": 9})");
    EXPECT_EQ(rent.Config().Rate, 9);
    EXPECT_EQ(std::any_cast<decltype(rent.config)>(rent.GetConfigAsObject()).Rate, 9);
    EXPECT_EQ(std::any_cast<decltype(rent.config)>(rent.GetLocalConfigAsObject()).Rate, 2);
    // A JSON null reads as an empty optional, which removes the remote record and brings the
    // authored 2 back.
    rent.SetRemoteConfigFromJson("null");
    EXPECT_EQ(rent.Config().Rate, 2);
}

TEST(FeatureConfigTest, AssetsAreReadByTheirTypeIdsAndWrittenBack)
{
    auto database = ReadDatabase(R"({"$id": "7", "$type": "rent", "config": {"Period": 1}}, {"$ref": "7"},
                                    {"$type": "rent", "ID": "Winter"})");
    // "$ref" yields the very object that "$id" marked, not an equal copy.
    EXPECT_EQ(database.Configs[0], database.Configs[1]);
    // Without an "ID" the type id serves as the name.
    EXPECT_EQ(database.Configs[0]->Name(), "rent");
    EXPECT_EQ(database.Configs[2]->Name(), "Winter");

    // Put in front to show that `Get` passes over a derived class and finds the exact one behind
    // it.
    database.Configs.insert(database.Configs.begin(), std::make_shared<DiscountedRentFeature>());
    const std::string written = ConfigAssetJsonUtility::ToJson(*database.Get<RentFeature>());
    EXPECT_THAT(written, testing::AllOf(HasSubstr(R"("$type": "rent")"), HasSubstr("Weekly")));
    // The enumerator was read from the number 1 and written as "Weekly"; reading it back shows
    // that both forms are understood.
    EXPECT_EQ(ReadDatabase(written).Get<RentFeature>()->Config().Period, RentPeriod::Weekly);
}

TEST(FeatureConfigTest, AnAssetWithoutAKnownTypeIdIsRefused)
{
    EXPECT_THAT(ErrorOf([] { ReadDatabase("{}"); }),
                HasSubstr("Missing $type property for ConfigAsset of type FeatureConfigContainer"));
    EXPECT_THAT(ErrorOf([] { ReadDatabase(R"({"$type": "tax"})"); }), HasSubstr("Undefined id: tax"));
    // A type id is not inherited: the registered base class doesn't help the derived one.
    EXPECT_EQ(ErrorOf([] { ConfigAssetJsonUtility::ToJson(DiscountedRentFeature()); }),
              "Type DiscountedRentFeature doesn't have a JsonTypeIdAttribute");
}

} // namespace HalvexTools
