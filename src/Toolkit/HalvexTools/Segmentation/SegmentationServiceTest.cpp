#include "Toolkit/HalvexTools/Segmentation/SegmentationService.h"

#include "Engine/Core/EngineTest.h"
#include "Toolkit/HalvexTools/Segmentation/SegmentConfigLockService.h"

namespace HalvexTools {
namespace {

using namespace Engine;
using testing::ElementsAre;

/// Its whole language: "name>number".
struct FakeEvaluator final : IExpressionEvaluator {
    static std::string NameIn(const std::string& expression) { return expression.substr(0, expression.find('>')); }

    void StoreExpression(const std::string& id, const std::string& expression) override { stored[id] = expression; }
    bool HasExpression(const std::string& id) const override { return stored.contains(id); }
    std::set<std::string> ExtractParamNames(const std::string& expression) const override
    {
        return {NameIn(expression)};
    }
    bool Evaluate(const std::string& id, const ParamValues& values) override
    {
        const std::string& expression = stored.at(id);
        return values.at(NameIn(expression)).AsNumber() > std::stod(expression.substr(expression.find('>') + 1));
    }

    std::map<std::string, std::string> stored;
};

struct FakeSaves final : ISegmentSaveService {
    std::string LoadSegmentId() const override { return id; }
    void SaveSegmentId(const std::string& given) override { id = given; }
    int LoadConfigVersion() const override { return version; }
    void SaveConfigVersion(int given) override { version = given; }
    bool IsFeatureLocked(const std::string& feature) const override { return locks.contains(feature); }
    int GetLockedConfigVersion(const std::string& feature) const override { return locks.at(feature); }
    void SetFeatureLock(const std::string& feature, int given) override { locks[feature] = given; }
    void RemoveFeatureLock(const std::string& feature) override { locks.erase(feature); }

    std::string id;
    int version = -1;
    std::map<std::string, int> locks;
};

struct SegmentationServiceTest : EngineTest {
    SegmentationServiceTest()
    {
        config.config = FromJson<SegmentationConfig>(R"({"Segments": [
            {"Id": "payer", "Expression": "spent>0", "ConfigVersion": 3, "AllowTransitions": false},
            {"Id": "fan", "Expression": "ads>10", "ConfigVersion": 2, "Payload": {"pause": 90}},
            {"Id": "viewer", "Expression": "ads>0", "ConfigVersion": 1},
            {"Id": "new", "Expression": "unknown>0", "AllowedTransitions": ["viewer", "payer"]}]})",
                                                     "the segments");
    }

    SegmentationService& StartRun()
    {
        auto& service = Start<SegmentationService>(saves, evaluator, config, provider);
        service.Initialize();
        service.OnSegmentChanged().Subscribe(
            owner, [this](const Segment* from, const Segment* to) { moves.push_back(from->Id() + ">" + to->Id()); });
        return service;
    }

    SegmentationFeatureConfig config;
    FakeEvaluator evaluator;
    FakeSaves saves;
    SegmentIdProvider provider{saves, config};
    Subject<int> ads;
    std::vector<std::string> moves;
};

TEST_F(SegmentationServiceTest, ThePlayerMovesToTheFirstSegmentThatFitsAndIsAllowed)
{
    SegmentationService& service = StartRun();
    service.RegisterObservableParam("ads", ads, 0);
    EXPECT_EQ(service.CurrentSegment(), service.DefaultSegment());

    ads.Emit(20);
    ads.Emit(21);
    EXPECT_THAT(moves, ElementsAre("new>viewer", "viewer>fan"));
    EXPECT_EQ(std::pair(saves.id, saves.version), std::pair(std::string("fan"), 2));
    EXPECT_EQ(service.CurrentSegment()->GetPayload("pause", 0), 90);
    EXPECT_EQ(service.CurrentSegment()->GetPayload("bonus", 5), 5);
    EXPECT_EQ(service.GetAllParamValues(), (ParamValues{{"ads", 21}, {"segment", "fan"}}));
    EXPECT_FALSE(evaluator.HasExpression("payer"));

    service.RegisterStaticParam("spent", [] { return 3; });
    ads.Emit(22);
    EXPECT_EQ(saves.id, "payer");
}

TEST_F(SegmentationServiceTest, AChangeOnlyWakesTheSegmentsThatNameItsParameter)
{
    SegmentationService& service = StartRun();
    int spent = 0;
    service.RegisterStaticParam("spent", [&] { return spent; });
    service.RegisterObservableParam("ads", ads, 0);

    spent = 5;
    ads.Emit(0);
    EXPECT_THAT(moves, ElementsAre());
    service.SetParamOverride("spent", 1);
    EXPECT_THAT(moves, ElementsAre("new>payer"));

    service.ResetToDefaultSegment();
    service.Dispose();
    ads.Emit(3);
    EXPECT_EQ(saves.id, "new");
}

TEST_F(SegmentationServiceTest, ASegmentThatWasSetByHandIsFoundAtTheNextStartAndLocksKeepTheirVersion)
{
    SegmentConfigLockService locks(saves, provider);
    provider.Initialize();
    EXPECT_EQ(std::pair(saves.id, saves.version), std::pair(std::string("new"), 0));

    SegmentationService& service = StartRun();
    EXPECT_FALSE(service.TrySetSegment("whale"));
    EXPECT_TRUE(service.TrySetSegment("payer"));
    locks.Lock("shop");
    EXPECT_TRUE(service.TrySetSegment("fan"));
    EXPECT_EQ(locks.GetLockedConfigVersion("shop"), 3);
    EXPECT_EQ(StartRun().CurrentSegment()->Id(), "fan");

    saves.id = "gone";
    EXPECT_EQ(provider.CurrentConfigVersion(), 0);
    EXPECT_EQ(StartRun().CurrentSegment()->Id(), "new");

    config.config.Segments.pop_back();
    EXPECT_THAT(ErrorOf([&] { StartRun(); }), testing::HasSubstr("ConfigVersion 0"));
}

} // namespace
} // namespace HalvexTools
