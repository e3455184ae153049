/*
 * Times the reading and writing of JSON on a generated section of 520 buildings with 10 levels
 * each. The types are described to Boost, so that their fields can be found by name. Both
 * benchmarks build their data once, outside the timed loop, so only the conversion is measured.
 */
#include "Engine/Records/Json.h"
#include "Engine/Records/Kinds.h"

#include <benchmark/benchmark.h>

#include <map>

namespace Engine {
namespace {

enum class Currency { Dollar, Gem, Ticket };
BOOST_DESCRIBE_ENUM(Currency, Dollar, Gem, Ticket)

struct Price {
    Currency Id = Currency::Dollar;
    int Value = 0;
};
BOOST_DESCRIBE_STRUCT(Price, (), (Id, Value))

struct Condition {
    virtual ~Condition() = default;
};

struct StageCondition : Condition {
    std::string Building = "prison_cell_block_a";
    int Level = 3;
};
// The list of bases is empty, for Condition has no fields to describe.
BOOST_DESCRIBE_STRUCT(StageCondition, (), (Building, Level))

struct Stage {
    std::string Title;
    float Seconds = 0;
    bool Hidden = false;
    std::vector<Price> Cost;
    std::shared_ptr<Condition> Unlock;
};
BOOST_DESCRIBE_STRUCT(Stage, (), (Title, Seconds, Hidden, Cost, Unlock))

using Section = std::map<std::string, std::map<int, Stage>>;

/// A megabyte without any spaces.
Section MakeSection()
{
    // Unlock points to the base type, so the derived one is registered before a stage is written
    // or read. As an example of the stages below, building 3 at level 2 gets the title
    // upgrade_title_6, 2.5 seconds, and a cost of 3000 dollars and 2 gems.
    RegisterKind<Condition, StageCondition>();
    Section section;
    for (int building = 0; building < 520; ++building)
        for (int level = 0; level < 10; ++level)
            section["building_" + std::to_string(building)][level] = {
                .Title = "upgrade_title_" + std::to_string(building * level),
                .Seconds = 1.25f * level,
                .Cost = {{Currency::Dollar, 1500 * level}, {Currency::Gem, level}},
                .Unlock = std::make_shared<StageCondition>()};
    return section;
}

void ReadSection(benchmark::State& state)
{
    const std::string text = ToJson(MakeSection(), {.enumsByName = true});
    for (auto _ : state)
        benchmark::DoNotOptimize(FromJson<Section>(text, "section", ReadSettings::Sections()));
    state.counters["bytes"] = static_cast<double>(text.size());
}
BENCHMARK(ReadSection)->Unit(benchmark::kMillisecond);

void WriteSection(benchmark::State& state)
{
    const Section section = MakeSection();
    for (auto _ : state)
        benchmark::DoNotOptimize(ToJson(section));
}
BENCHMARK(WriteSection)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Engine
