/*
 * Checks two behaviours of offer content: what a group of conditions looks like after a trip from
 * JSON to records and back, and which text a slot's stat shows for each `UseValue`.
 */
#include "Game/Data/Sections/OffersContent.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Records/Json.h"
#include "Game/Data/Sections/OfferConditionConfigs.h"
#include "Game/Data/Sections/WorkersContent.h"

namespace Game {
namespace {

TEST(OffersContentTest, ConditionsAreReadByKindAndWrittenWithWhatApplies)
{
    // The kinds come first, because reading picks the class of each condition by its `$type`.
    RegisterOfferConditionKinds();
    auto group = FromJson<OfferConditionsGroup>(R"({"Type": "Any", "Conditions": [
        {"$type": "UpgradeOfferCondition", "Condition": {"UpgradeType": "PrisonLevel", "ID": "unused", "Level": 3}}]})",
                                                "a test", ReadSettings::Sections());
    // Enums go in as names and come out as numbers, and `ID` is left out, since it does not apply
    // to the prison's level.
    EXPECT_EQ(ToJson(group),
              R"({"Conditions":[{"$type":"UpgradeOfferCondition","Condition":{"UpgradeType":1,"Level":3}}],"Type":1})");

    EXPECT_FALSE(group.HasAlwaysLockedCondition());
    group.Conditions.push_back(std::make_shared<AlwaysLockedOfferCondition>());
    EXPECT_TRUE(group.HasAlwaysLockedCondition());
}

TEST(OffersContentTest, StatsShowTheValueOfTheirMode)
{
    const WorkersLevel level{.Speed = 2.5, .Capacity = 1200};
    // Each stat carries the text "own", so only the mode decides whether it shows. The value 9 has
    // no enumerator and must give an empty text, not an error.
    const std::pair<UseValue, const char*> cases[] = {{UseValue::RealSpeed, "2.5"},
                                                      {UseValue::RealCapacity, "1200"},
                                                      {UseValue::CustomValue, "own"},
                                                      {UseValue::NoValue, ""},
                                                      {UseValue{9}, ""}};
    for (const auto& [mode, value] : cases)
        EXPECT_EQ((OfferSlotStat{.Mode = mode, .Value = "own"}).ResolveValue(level), value);
}

} // namespace

} // namespace Game
