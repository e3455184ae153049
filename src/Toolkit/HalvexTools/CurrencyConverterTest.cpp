/*
 * Builds a container from a feature database in JSON, replaces the rates afterwards and checks
 * which of them the converter uses.
 */
#include "Toolkit/HalvexTools/CurrencyConverter.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/EngineTest.h"
#include "Toolkit/HalvexTools/FeatureConfigDatabase.h"
#include "Toolkit/HalvexTools/FeatureConfigKinds.h"

namespace HalvexTools {
namespace {

using CurrencyConverterTest = Engine::EngineTest;

TEST_F(CurrencyConverterTest, ConvertsByTheFirstUsableRateOfTheRecordInForce)
{
    // Has to come before the reading, which looks up the "$type" among the registered kinds.
    RegisterFeatureConfigKinds();
    const auto database = ConfigAssetJsonUtility::FromJson<FeatureConfigDatabase>(
        R"({"Configs": [{"$type": "ExchangeRatesFeatureConfigContainer", "FetchRemote": true}]})", "the database");
    Engine::ContainerBuilder builder;
    database.Configs.at(0)->RegisterToContainer(builder);
    builder.Singleton<CurrencyConverter>();
    const auto scope = builder.Build();
    // Set after the container is built: the converter sees these rates, while the record
    // registered earlier keeps its empty list.
    database.Configs.at(0)->SetRemoteConfigFromJson(R"({"Rates": [
        {"currencyCode": "JPY", "rateToUsd": 150}, {"currencyCode": "JPY", "rateToUsd": 100},
        {"currencyCode": "USD", "rateToUsd": 2}, {"currencyCode": "", "rateToUsd": 2},
        {"currencyCode": "EUR", "rateToUsd": 0}, {"currencyCode": "GBP", "rateToUsd": -1}]})");
    const auto& converter = scope->Resolve<CurrencyConverter>();

    // The first JPY rate counts: 300 / 150 is 2, where the second would give 3.
    EXPECT_FLOAT_EQ(converter.ConvertToUsd(300, "JPY"), 2);
    // USD and the empty code return before the rates are searched. The others have no rate of
    // exactly that code, or none above zero.
    for (const char* code : {"USD", "", "jpy", "CHF", "EUR", "GBP"})
        EXPECT_EQ(converter.ConvertToUsd(300, code), 300) << code;
    EXPECT_THAT(scope->Resolve<ExchangeRatesCoreConfig>().Rates, testing::IsEmpty());
}

} // namespace
} // namespace HalvexTools
