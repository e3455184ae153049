/*
 * Tests the SDK's public calls against a bridge whose native side is scripted. A call goes through
 * the manager to `ScriptedBridge`; the answer comes back through the callbacks or the reply that
 * the bridge has kept, at the moment the test chooses. Tests that speak through the callbacks call
 * `Init` first, and those that need the gated calls go on to stage 7 with `InitToTheEnd`. Time is
 * moved by simulated frames and by setting the clock, and expected messages are counted by taking
 * them from the log.
 */
#include "Lumeno/Lumeno.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Net/LoopbackServer.h"
#include "Engine/Window/Browser.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/Local/LocalBridge.h"

#include <thread>

namespace Lumeno {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

/// A native part that does nothing by itself, and whose answers the test decides.
struct ScriptedBridge final : LocalBridge {
    // Kept so that a test can play the native part and report events itself.
    void setCallback(std::shared_ptr<ILumenoBridgeCallbacks> given) override { callbacks = given; }
    void initIfNeeded(Text, Text) override {}
    // German comes first, so de.json is searched before en.json.
    std::string getPrioritizedLanguages() override { return R"(["de", "en"])"; }
    bool isInterstitialAvailable(Text, int) override { return hasAd; }
    bool isRewardedAvailable(Text) override { return hasAd; }
    bool showInterstitial(Text, int) override { return adStarts; }
    bool showRewarded(Text) override { return adStarts; }
    // Only keeps the reply, which lets a test answer late, twice or from another thread.
    void fetchProducts(Text, Reply given) override { reply = given; }
    // Never replies: the exception is all that the caller gets.
    void purchaseProduct(Text, Text, Text, Text, Text, Reply) override { throw std::runtime_error("The store broke"); }

    std::shared_ptr<ILumenoBridgeCallbacks> callbacks;
    Reply reply;
    bool hasAd = true;
    // Apart from `hasAd`, because an ad can be available and still fail to start.
    bool adStarts = true;
};

struct LumenoTest : EngineTest {
    LumenoTest()
    {
        // "bye" is empty in German but has an English text behind it, while "blank" is empty with
        // nothing behind it. "greeting" has {2} twice, to show that each occurrence is filled.
        WriteContent("texts/de.json", R"({"greeting": "Hallo {1}, {2} {2}", "bye": "", "blank": ""})");
        WriteContent("texts/en.json", R"({"greeting": "Hello", "bye": "Bye"})");
    }

    void Init(std::string liveRuntimeHost = "")
    {
        auto config = std::make_unique<LumenoConfig>();
        config->liveRuntimeHost = liveRuntimeHost;
        init(std::move(config));
    }

    void InitToTheEnd(std::string liveRuntimeHost = "")
    {
        Init(liveRuntimeHost);
        // The stage that completes the initialisation; the first test shows that its neighbours 6
        // and 8 do not.
        bridge.callbacks->OnInitStateChanged(7, 1);
    }

    /// Zero for a failure.
    int64_t AskForTheTime()
    {
        // Empty means that no answer has come yet, which a plain 0 could not tell from a failure.
        std::optional<int64_t> answer;
        GetServerTimestamp(owner, [&](bool success, int64_t timestamp) {
            // Success must come with a time and failure with 0, so the returned number alone tells
            // which it was.
            EXPECT_EQ(success, timestamp != 0);
            answer = timestamp;
        });
        RunUntil([&] { return answer.has_value(); });
        return *answer;
    }

    // Must stay above `manager`: members are initialised in the order of their declaration, and
    // the manager is built on the bridge.
    ScriptedBridge& bridge = Start<ScriptedBridge>();
    LMManager& manager = Start<LMManager>(bridge);
};

} // namespace

TEST_F(LumenoTest, GatedCallsAreDroppedUntilTheLastStage)
{
    Init();
    // The repeated call is on purpose: it must be reported now, and counted in the message
    // expected at the end.
    Init();
    EXPECT_EQ(log.Take("Initialize method has already been called"), 1);
    // None of these completes the initialisation, not even 8, which lies beyond the last stage.
    for (const int stage : {1, 6, 8, 0, INT_MIN})
        bridge.callbacks->OnInitStateChanged(stage, 0.5f);
    EXPECT_EQ(manager.InitState(), EInitState::Gdpr);

    GetAvailableProducts(owner, {{.Id = "gems"}}, [](auto...) { FAIL(); });
    GetServerTimestamp(owner, [](auto...) { FAIL(); });
    // A dropped call must not be answered later either, so two frames pass before the log is read.
    RunFrames(2);
    EXPECT_EQ(log.Take("Wait for Lumeno initialization."), 2);

    bridge.callbacks->OnInitStateChanged(7, 1);
    EXPECT_TRUE(isInitialized());
    EXPECT_EQ(log.Take("Lumeno.init() method was called 2 times."), 1);
}

TEST_F(LumenoTest, ATextComesFromTheFirstTableThatHasOne)
{
    Init();
    // The first argument is empty, so {1} stays as it is. The second replaces both {2}, and the
    // "{2}" that it brings along is not filled again.
    EXPECT_EQ(getLocalizedString("greeting", {}, "{2}!"), "Hallo {1}, {2}! {2}!");
    EXPECT_EQ(getLocalizedString("bye"), "Bye");
    // No table has a text for it, so the key itself is returned.
    EXPECT_EQ(getLocalizedString("blank"), "blank");
    EXPECT_EQ(getLocalizedString("missing"), "missing");
    // Here the key counts, although its text is empty.
    EXPECT_TRUE(hasLocalizedMessage("blank"));
    EXPECT_FALSE(hasLocalizedMessage("missing"));

    WriteFile(Folder() / "en_1f.json", R"({"bye": "See you"})");
    // This file can't be read, so the German table from before must stay in force; "greeting"
    // below still comes from it.
    WriteFile(Folder() / "de_2e.json", "{broken");
    bridge.callbacks->OnLocalizationsUpdated(fmt::format(R"(["{0}/en_1f.json", "{0}/de_2e.json"])", Folder().native()));
    EXPECT_EQ(getLocalizedString("bye"), "See you");
    EXPECT_EQ(getLocalizedString("greeting", "A", "B"), "Hallo A, B B");
    EXPECT_EQ(log.Take("Error with language 'de'"), 1);
}

TEST_F(LumenoTest, AvailabilityIsAskedTwiceASecondWhateverTheDevicesClockSays)
{
    InitToTheEnd();
    EXPECT_TRUE(isInterstitialAvailable("exit"));
    bridge.hasAd = false;
    // The first question about rewarded ads gets a fresh answer, though the other kind was asked a
    // moment ago: each kind has its own interval.
    EXPECT_FALSE(isRewardedAvailable("double"));

    // Setting the clock back must neither lengthen nor shorten the interval, which follows the
    // time of the frames.
    Clock::SetUtcNow(Clock::UtcNow() - std::chrono::hours(5));
    loop.SimulateFrame(0.499);
    // Still within the interval, so the earlier answer is repeated although `hasAd` is false by
    // now.
    EXPECT_TRUE(isInterstitialAvailable("exit"));
    EXPECT_EQ(log.Take("more than once within 500 ms"), 1);
    // 0.499 and 0.001 make up the full 500 ms, and the bridge is asked again.
    loop.SimulateFrame(0.001);
    EXPECT_FALSE(isInterstitialAvailable("exit"));
}

TEST_F(LumenoTest, AskingForAnAdAndThenShowingItIsNotAskingTooOften)
{
    InitToTheEnd();
    EXPECT_TRUE(isInterstitialAvailable("exit"));
    EXPECT_TRUE(showInterstitial("exit"));
    EXPECT_TRUE(isRewardedAvailable("double"));
    // A local of the test, so this listener ends before the fixture's manager does.
    const Owned<BaseDisposable> viewer = Make<BaseDisposable>();
    showRewarded(*viewer, "double", [](bool) { ADD_FAILURE() << "The video has not ended"; });
    EXPECT_EQ(log.Take("more than once within 500 ms"), 0);
}

TEST_F(LumenoTest, ARewardIsDecidedOnceAndOnlyAnInterstitialThatBeganIsClosed)
{
    InitToTheEnd();
    // No ad, an ad that fails to start, and an ad that runs. `rewarded` is also the result
    // expected of `showInterstitial`.
    struct {
        bool hasAd, adStarts, rewarded;
    } const cases[] = {{false, true, false}, {true, false, false}, {true, true, true}};
    for (const auto [hasAd, adStarts, rewarded] : cases) {
        // Longer than the 500 ms between questions, so each case sees its own `hasAd`.
        RunSeconds(1);
        bridge.hasAd = hasAd;
        bridge.adStarts = adStarts;
        std::vector<bool> answers;
        int closings = 0;

        showRewarded(owner, "double", [&](bool earned) { answers.push_back(earned); });
        EXPECT_EQ(showInterstitial(owner, "exit", [&] { ++closings; }), rewarded);
        // Every closing is reported twice, and the second must change nothing. In the first two
        // cases even the first comes for an ad that never ran, so the answer stays false despite
        // the `true` given here.
        for (int time = 0; time < 2; ++time) {
            bridge.callbacks->OnRewardedClosed(true);
            bridge.callbacks->OnInterstitialClosed();
        }

        EXPECT_THAT(answers, ElementsAre(rewarded));
        EXPECT_EQ(closings, rewarded ? 1 : 0);
    }
}

TEST_F(LumenoTest, ABadRemoteConfigurationLeavesTheLastGoodOneAndStaysOutOfTheLog)
{
    Init();
    int updates = 0;
    config().remoteConfigUpdated.Subscribe(owner, [&] { ++updates; });
    const auto deliver = [&](std::string_view text) {
        WriteFile(Folder() / "config.json", text);
        bridge.callbacks->OnRemoteConfigUpdated(Folder() / "config.json");
    };
    EXPECT_EQ(remoteConfig(), nullptr);
    // Before any delivery the settings can already be read, with their defaults.
    EXPECT_EQ(gameConfig().Offers, "");

    deliver(R"({"game_settings": {"Offers": "{}"}, "runtime": {"debug": 1}})");
    // Readable, but with no data in it. The message gives its length, 24 bytes with the leading
    // space, and not its content.
    deliver(R"( {"ServerKey": "secret"})");
    deliver(R"({"runtime": [)");
    EXPECT_EQ(log.Take("secret"), 0);
    EXPECT_EQ(log.Take("No data: 24 bytes"), 1);
    EXPECT_EQ(log.Take("the remote configuration"), 1);
    // Still the settings of the first delivery, after two bad ones. The lower-case name also
    // checks that case is ignored.
    EXPECT_EQ(*FindTextOrNull(gameConfig(), "offers"), "{}");
    EXPECT_TRUE(IsDebugUser());
    // The first configuration replaced none, and the bad ones don't count.
    EXPECT_EQ(updates, 0);

    // A null section is valid, and puts the settings back to their defaults instead of keeping
    // "{}".
    deliver(R"({"game_settings": null})");
    EXPECT_EQ(gameConfig().Offers, "");
    EXPECT_EQ(updates, 1);
}

TEST_F(LumenoTest, EveryReplyOfTheStoreBecomesProductsOrAnError)
{
    InitToTheEnd();
    using enum LMBillingErrorType;
    // A null `message` stands for success. The type is matched without regard to case, as
    // "purchaseispending" shows, and a new kind such as "newkind" becomes `Unknown`.
    struct {
        const char* reply;
        size_t products;
        const char* message;
        LMBillingErrorType type = Unknown;
    } const cases[] = {
        {R"({"products": [{"id": "gems", "type": "Consumable"}], "error": null})", 1, nullptr},
        {R"({"error": {"message": "Later", "type": "purchaseispending"}})", 0, "Later", PurchaseIsPending},
        {R"({"products": null, "error": {"message": "Odd", "type": "newkind"}})", 0, "Odd"},
        {"", 0, "[LumenoBridgeProductFetchCallback][Error] Invalid json data."},
        {"null", 0, "[LumenoBridgeProductFetchCallback][Error] FetchProduct is null."},
        {"{\"products\": 7}", 0, "products"},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.reply);
        int answers = 0;
        GetAvailableProducts(owner, {{.Id = "gems"}}, [&](const auto& products, const BillingError& error) {
            ++answers;
            EXPECT_EQ(products.size(), expected.products);
            ASSERT_EQ(error.has_value(), expected.message != nullptr);
            if (error) {
                EXPECT_THAT(error->Message, HasSubstr(expected.message));
                EXPECT_EQ(error->Type, expected.type);
            }
        });
        bridge.reply(expected.reply);
        // A second reply to the same question must be ignored, so `answers` stays at 1.
        bridge.reply(expected.reply);
        EXPECT_EQ(answers, 1);
    }
    EXPECT_EQ(log.Take("[LumenoBridgeProductFetchCallback][Error] "), 1);
}

TEST_F(LumenoTest, ANativeFailureIsReportedAndTheBuyerIsNotLeftWaiting)
{
    InitToTheEnd();
    bool refused = false;
    PurchaseProduct(owner, {.Id = "gems"},
                    [&](bool success, const auto&, const auto& error) { refused = !success && error; });

    // No frame has run since the call, so the refusal has arrived without waiting for one.
    EXPECT_TRUE(refused);
    EXPECT_EQ(log.Take("The store broke, stacktrace: "), 1);
    EXPECT_EQ(bridge.Analytics().Read("lm_error").size(), 1);
}

TEST_F(LumenoTest, CallsFromAnotherThreadArriveOnTheMainThreadUnlessTheListenerHasEnded)
{
    InitToTheEnd();
    int answers = 0;
    const auto askAndAnswerFromAfar = [&](BaseDisposable& listener) {
        GetAvailableProducts(listener, {{.Id = "gems"}}, [&](auto...) { ++answers; });
        // The join makes sure that the reply was given before the test goes on. The 0 below
        // therefore means that it waits for a frame, not that the thread was slow.
        std::jthread(bridge.reply, "{}").join();
    };
    askAndAnswerFromAfar(owner);
    // This listener is a temporary that ends with the statement, after the reply but before the
    // next frame. Of the two replies, just the owner's is heard.
    askAndAnswerFromAfar(*Make<BaseDisposable>());
    EXPECT_EQ(answers, 0);
    RunFrames();
    EXPECT_EQ(answers, 1);

    askAndAnswerFromAfar(owner);
    // The last reply was already given, yet the manager's end must keep it from being delivered.
    manager.Dispose();
    RunFrames();
    EXPECT_EQ(answers, 1);
}

TEST_F(LumenoTest, WithoutAHostTheDeviceTellsTheTimeEveryFiveSeconds)
{
    InitToTheEnd();
    Clock::SetUtcNow(UtcTime(std::chrono::seconds(2000)));
    EXPECT_EQ(AskForTheTime(), 2000);

    RunSeconds(4.5);
    // Refused, as 4.5 seconds are less than five.
    EXPECT_EQ(AskForTheTime(), 0);
    EXPECT_EQ(log.Take("more than once within 5000 ms"), 1);

    // Five seconds since the first question: the refused one did not start the interval anew. The
    // clock is then set back, which must not matter.
    RunSeconds(0.5);
    Clock::SetUtcNow(UtcTime(std::chrono::seconds(1000)));
    EXPECT_EQ(AskForTheTime(), 1000);
}

TEST_F(LumenoTest, WhatTheNativePartTellsUnaskedReachesItsListener)
{
    std::vector<std::string> heard;
    auto config = std::make_unique<LumenoConfig>();
    // Subscribed before `init`, which takes the configuration over.
    config->offerwallCashRewarded.Subscribe(owner,
                                            [&](const auto& reward) { heard.push_back("cash " + reward.offerId); });
    config->offerwallNoAdsRewarded.Subscribe(owner,
                                             [&](const auto& reward) { heard.push_back("no ads " + reward.offerId); });
    init(std::move(config));
    manager.AfterCatalogueShown([&](const std::string& placement) { heard.push_back(placement); });
    manager.Debug().OnMenuRequested.Subscribe(owner, [&] { heard.push_back("menu"); });

    // Without a type the reward counts as `Cash`, the default of `OfferwallRewardData`.
    bridge.callbacks->OnOfferwallRewarded(R"({"offerId": "A", "coins": 5})");
    bridge.callbacks->OnOfferwallRewarded(R"({"offerId": "B", "type": "NoAds"})");
    bridge.callbacks->OnOfferwallRewarded("{broken");
    bridge.callbacks->OnKorvCatalogueShown("shop");
    // The action given to `AfterCatalogueShown` runs once, so this second showing is not heard.
    bridge.callbacks->OnKorvCatalogueShown("again");
    bridge.callbacks->OnOpenDebugMenu();
    // One more than are kept: the ad with time "0" drops out and "1" becomes the oldest. The empty
    // network is kept as "unknown".
    for (size_t ad = 0; ad <= DebugService::MostShownAds; ++ad)
        bridge.callbacks->OnAdShown("rewarded", std::to_string(ad), "", "");

    EXPECT_THAT(heard, ElementsAre("cash A", "no ads B", "shop", "menu"));
    EXPECT_EQ(log.Take("the offerwall's reward"), 1);
    EXPECT_EQ(manager.Debug().ShownAds.front().time, "1");
    EXPECT_EQ(manager.Debug().ShownAds.front().network, "unknown");
}

TEST_F(LumenoTest, TheSupportPageOpensIfThereIsOne)
{
    std::vector<std::string> opened;
    Browser::OnOpened().Subscribe(owner, [&](const std::string& address) { opened.push_back(address); });

    // The file is rewritten for each round. An empty address is returned as it is, but opens
    // nothing.
    for (const std::string address : {"", "https://example.com/help"}) {
        WriteContent("publisher/links.json", R"({"support": ")" + address + R"("})");
        EXPECT_EQ(OpenSupportPage(), address);
    }

    EXPECT_THAT(opened, ElementsAre("https://example.com/help"));
}

TEST_F(LumenoTest, WithAHostOnlyAProperAnswerTellsTheTime)
{
    LoopbackServer server(LoopbackServer::Security::None);
    InitToTheEnd(server.Url(""));
    // Each failure differs in one respect: the 500 has a readable body, so its status alone must
    // refuse it, and -4 is well-formed but no valid time.
    const std::pair<ScriptedAnswer, int64_t> cases[] = {
        {ScriptedAnswer::HangUp(), 0},
        {{.body = R"({"timestamp": 1700000000})"}, 1700000000},
        {{.body = R"({"timestamp": -4})"}, 0},
        {{.status = 500, .body = R"({"timestamp": 5})"}, 0},
        {{.body = "<html>"}, 0},
    };
    for (const auto& [answer, timestamp] : cases) {
        server.Script(answer);
        EXPECT_EQ(AskForTheTime(), timestamp) << answer.body;
        // Waits out the interval between questions; otherwise the next one would be refused
        // without reaching the server.
        RunSeconds(5);
    }
    EXPECT_EQ(server.Requests().at(0).path, "/runtime");
    EXPECT_EQ(log.Take("[GetServerTimestamp]"), 2);
}

} // namespace Lumeno
