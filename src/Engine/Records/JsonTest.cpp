#include "Engine/Records/Json.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Records/Curve.h"
#include "Engine/Records/Dates.h"
#include "Engine/Records/Decimal.h"
#include "Engine/Records/Gradient.h"
#include "Engine/Records/Kinds.h"

#include <tsl/ordered_map.h>

#include <random>
#include <set>

namespace Engine {
namespace {

using testing::HasSubstr;

enum class Mood : uint8_t { Calm = 1, Angry = 200 };
BOOST_DESCRIBE_ENUM(Mood, Calm, Angry)

struct Reward {
    virtual ~Reward() = default;
    int Weight = 1;
};
BOOST_DESCRIBE_STRUCT(Reward, (), (Weight))

struct Tagged {
    virtual ~Tagged() = default;
    std::string Tag;
};
BOOST_DESCRIBE_STRUCT(Tagged, (), (Tag))

struct Money : Tagged, Reward {
    bool IsSomething() const { return Amount != 0; }
    int64_t Amount = 0;
};
BOOST_DESCRIBE_STRUCT(Money, (Tagged, Reward), (Amount))

struct Jackpot : Money {
    std::vector<std::shared_ptr<Reward>> Extras;
};
BOOST_DESCRIBE_STRUCT(Jackpot, (Money), (Extras))

struct Needs {
    int Food = 1;
    int Sleep = 1;
};
BOOST_DESCRIBE_STRUCT(Needs, (), (Food, Sleep))

class Prisoner {
public:
    void AfterRead() { doubled = 2 * _price; }

    std::optional<std::string> Name = "Nobody";
    std::vector<int> Cells{7};
    Needs Daily{5, 5};
    Mood StartMood = Mood::Calm;
    bool Legacy = false;
    int doubled = 0;

private:
    int _price = 0;
    BOOST_DESCRIBE_CLASS(Prisoner, (), (Name, Cells, Daily, StartMood, Legacy), (), (_price))
};

} // namespace

template <>
inline constexpr Stored StoredAs<&Prisoner::StartMood> = {.name = "mood", .byName = true};
template <>
inline constexpr Stored StoredAs<&Prisoner::Legacy> = {.neverWritten = true};
template <>
inline constexpr Stored StoredAs<&Money::Amount> = {.writtenIf = If<&Money::IsSomething>};

namespace {

template <class T>
std::string Rewritten(std::string_view text, const ReadSettings& read = {}, const WriteSettings& write = {})
{
    return ToJson(FromJson<T>(text, "test", read), write);
}

template <class T>
void ExpectKept(std::string_view text)
{
    EXPECT_EQ(Rewritten<T>(text), text);
    EXPECT_EQ(ToJson(DeepCopy(FromJson<T>(text, "test"))), text);
}

template <class T>
std::string ErrorOfReading(std::string_view text, const ReadSettings& settings = {})
{
    return ErrorOf([&] { FromJson<T>(text, "File", settings); });
}

struct JsonTest : testing::Test {
    JsonTest() { RegisterKind<Reward, Money, Jackpot>(); }
};

TEST_F(JsonTest, WritesWhatItRead)
{
    ExpectKept<std::vector<float>>(R"([37.0,0.1,-1e-07,3.4028235e+38,"NaN","-Infinity"])");
    ExpectKept<std::vector<int64_t>>("[-9223372036854775808,9007199254740993]");
    ExpectKept<uint64_t>("18446744073709551615");
    ExpectKept<std::vector<bool>>("[true,false]");
    ExpectKept<std::set<std::string>>(R"(["a\n\"\\\u0001","é€😀"])");
    ExpectKept<tsl::ordered_map<std::string, std::optional<int>>>(R"({"z":1,"a":null})");
    ExpectKept<std::map<int, Mood>>(R"({"-1":200,"4":0})");
    ExpectKept<std::map<Mood, bool>>(R"({"Calm":true,"3":false})");
    ExpectKept<JsonValue>(R"({"b":[1,2.0,"x",null,{}],"a":[]})");
    ExpectKept<Prisoner>(R"({"Name":null,"Cells":[],"Daily":{"Food":2,"Sleep":3},"mood":"Angry","_price":4})");
    ExpectKept<std::vector<Decimal>>(R"([0.3,-12.5,"123456789.123456789"])");
    ExpectKept<std::vector<UtcTime>>(R"(["0001-01-01T00:00:00Z","2024-02-29T23:59:50.25Z"])");
    ExpectKept<OffsetTime>(R"("2024-03-09T17:05:00.2500000-03:30")");
}

TEST_F(JsonTest, EveryFloatComesBackExactly)
{
    std::mt19937 random(1);
    std::vector<float> numbers;
    while (numbers.size() < 20'000)
        if (const auto number = std::bit_cast<float>(static_cast<uint32_t>(random())); std::isfinite(number))
            numbers.push_back(number);
    EXPECT_EQ(FromJson<std::vector<float>>(ToJson(numbers), "test"), numbers);
}

TEST_F(JsonTest, ABrokenCharacterDoesNotSpoilTheDocument)
{
    EXPECT_EQ(FromJson<std::string>(ToJson(std::string("a\xC3(\xED\xA0\x80")), "test"), "a\uFFFD(\uFFFD\uFFFD\uFFFD");
}

TEST_F(JsonTest, ModesDifferInNullsNamesAndStrictness)
{
    const auto text = R"({"Name": null, "Cells": null, "Daily": {"Food": "2"}, "price": 4.0, "Legacy": true, "X": 1})";

    const auto save = FromJson<Prisoner>(text, "test", ReadSettings::Saves());
    EXPECT_TRUE(save.Legacy);
    EXPECT_EQ(save.doubled, 8);
    EXPECT_EQ(ToJson(save, WriteSettings::HttpBodies()),
              R"({"Cells":[],"Daily":{"Food":2,"Sleep":1},"mood":"Calm","_price":4})");
    EXPECT_EQ(Rewritten<Prisoner>(text, ReadSettings::Sections()),
              R"({"Name":"Nobody","Cells":[7],"Daily":{"Food":2,"Sleep":1},"mood":"Calm","_price":0})");
    EXPECT_THAT(ErrorOfReading<Prisoner>(text, ReadSettings::Authored()), HasSubstr("Daily.Food is \"2\""));
    EXPECT_EQ(Rewritten<JsonValue>(R"({"a":[1,{}]})", {}, {.indented = true}), "{\n  \"a\": [\n    1,\n    {}\n  ]\n}");
}

TEST_F(JsonTest, KindsAreToldApartAtEveryLevelOfAHierarchy)
{
    ExpectKept<std::vector<std::unique_ptr<Reward>>>(
        R"([{"Weight":2},null,{"$type":"Jackpot","Tag":"big","Weight":3,"Amount":9,)"
        R"("Extras":[{"$type":"Money","Tag":"","Weight":4}]}])");
    ExpectKept<std::shared_ptr<Money>>(R"({"$type":"Jackpot","Tag":"","Weight":1,"Extras":[]})");
    EXPECT_EQ(FromJson<std::unique_ptr<Reward>>(R"({"Weight": 6, "$type": "Jackpot"})", "test")->Weight, 6);
}

TEST_F(JsonTest, SharedObjectsKeepTheirIdentityOnRequest)
{
    const auto shared = std::make_shared<Needs>();
    const std::string text = ToJson(std::vector{shared, shared}, {.identities = true});
    EXPECT_EQ(text, R"([{"$id":"1","Food":1,"Sleep":1},{"$ref":"1"}])");
    const auto read = FromJson<std::vector<std::shared_ptr<Needs>>>(text, "test", ReadSettings::ConfigAssets());
    EXPECT_EQ(read.at(0), read.at(1));

    const std::shared_ptr<Money> jackpot = std::make_shared<Jackpot>();
    EXPECT_THAT(ToJson(jackpot, {.identities = true}), testing::StartsWith(R"({"$type":"Jackpot","$id":"1",)"));
}

TEST_F(JsonTest, ReadsAPropertyAlsoUnderItsStorageName)
{
    const auto read =
        FromJson<std::shared_ptr<Needs>>(R"({"<Food>Stored": 3, "Sleep": 4})", "test", ReadSettings::ConfigAssets());
    EXPECT_EQ(read->Food, 3);
    EXPECT_EQ(read->Sleep, 4);
}

TEST_F(JsonTest, ReadsAuthoredForms)
{
    EXPECT_EQ(FromJson<std::vector<Vector3>>(R"([[1, 2, 3], {"y": 2}, 4])", "test"),
              (std::vector<Vector3>{{1, 2, 3}, {0, 2, 0}, {4, 4, 4}}));
    for (const Color color :
         FromJson<std::vector<Color>>(R"(["#FF3300", "#ff3300FF", [1, 0.2, 0], {"r": 1, "g": 0.2}])", "test"))
        EXPECT_EQ(color, (Color{1, 0.2f, 0, 1}));
    for (const std::string& text : {std::string("90"), std::string("[0, 90, 0]"), ToJson(Euler({0, 90, 0}))})
        EXPECT_TRUE(Approximately(FromJson<Quaternion>(text, "test") * Axis::Forward, Axis::Right)) << text;

    const auto curve = FromJson<Curve>("[[0, 0], [2, 4], [3, 0, 0], [5, 1, 0]]", "test");
    for (const auto& [time, value] : {std::pair{-1.f, 0.f}, {0.5f, 1.f}, {2.f, 4.f}, {3.5f, 0.15625f}, {9.f, 1.f}})
        EXPECT_FLOAT_EQ(curve.Evaluate(time), value) << time;
    EXPECT_EQ(FromJson<Curve>(ToJson(curve), "test"), curve);

    const auto gradient = FromJson<Gradient>(R"([[0, "#000000"], [2, "#FFFFFF00"]])", "test");
    EXPECT_EQ(gradient.Evaluate(1), (Color{0.5f, 0.5f, 0.5f, 0.5f}));
    EXPECT_EQ(FromJson<Gradient>(ToJson(gradient), "test"), gradient);

    EXPECT_EQ((FromJson<Decimal>("0.1", "test") * 3 + 30).ToString(), "30.3");
    EXPECT_EQ(FromJson<UtcTime>(R"("2024-03-09T00:30+0100")", "test"),
              FromJson<UtcTime>(R"("2024-03-08T23:30:00")", "test"));
}

TEST_F(JsonTest, AnErrorNamesThePlaceAndWhatWouldFit)
{
    const std::pair<std::string, const char*> cases[] = {
        {ErrorOfReading<std::vector<Prisoner>>(R"([{}, {"Cells": [1, 3000000000]}])"),
         "File: [1].Cells[1] is 3000000000, but should be a whole number of 32 bits"},
        {ErrorOfReading<Prisoner>(R"({"mood": "Sad"})"), "File: mood: 'Sad' is no Mood. There is: Calm, Angry."},
        {ErrorOfReading<Prisoner>(R"({"mood": 256})"), "File: mood is 256"},
        {ErrorOfReading<Prisoner>("null"), "File is null, but should be an object"},
        {ErrorOfReading<Needs>(R"({"Fod": 1})", ReadSettings::Authored()), "no member 'Fod'. There is: Food, Sleep."},
        {ErrorOfReading<Jackpot>(R"({"Extras": [{"$type": "Hug"}]})"),
         "Extras[0]: The \"$type\" 'Hug' is no kind of Reward. There is: Jackpot, Money."},
        {ErrorOfReading<std::map<int, int>>(R"({"one": 1})"), "'one' should be a whole number"},
        {ErrorOfReading<std::vector<UtcTime>>(R"(["2023-02-29"])"), "File: [0]: '2023-02-29' should be a date"},
        {ErrorOfReading<Color>(R"("#12345G")"), "A colour is"},
        {ErrorOfReading<Curve>("[[1, 0], [0, 0]]"), "order of their times"},
        {ErrorOfReading<float>("1e39"), "below 3.4e38"},
        {ErrorOfReading<std::vector<float>>(R"([1, "Infinity"])", ReadSettings::Authored()),
         "[1] is \"Infinity\", but should be a finite number"},
        {ErrorOfReading<Needs>("{\"Food\": 1\n \"Sleep\": 2}"), "line 2, column 2: expected ',' or '}'"},
        {ErrorOfReading<Needs>(""), "line 1, column 1: expected a value"},
        {ErrorOfReading<JsonValue>(std::string(100'000, '[') + std::string(100'000, ']')), "less nesting"},
    };
    for (const auto& [error, expected] : cases)
        EXPECT_THAT(error, HasSubstr(expected));
}

} // namespace
} // namespace Engine
