/*
 * Runs the whole promotion against a local server: the list request, the downloads, playback,
 * clicks and the events they leave. Each test scripts the answer to the list request, while the
 * fixture's own handler serves videos, redirects and broken replies by path. StartWith starts the
 * SDK and runs the loop long enough for the downloads, after which the tests show, tap and hide
 * the box. Results are read from the analytics log, the server's request list, the files on disk
 * and the addresses given to the browser.
 */
#include "Lumeno/Promotion/CrossPromo.h"

#include "Engine/Canvas/CanvasFixture.h"
#include "Engine/Core/Files.h"
#include "Engine/Net/LoopbackServer.h"
#include "Engine/Render/Bitmap.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Window/Browser.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/Local/AnalyticsLog.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoApp.h"
#include "Lumeno/Promotion/CrossPromoService.h"
#include "Lumeno/Promotion/PromoBoxResizer.h"
#include "Video/FakeVideoFile.h"
#include "Video/Mp4Decoder.h"

#include <fmt/format.h>

namespace Lumeno {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::MatchesRegex;
using Texts = std::vector<std::string>;

struct CrossPromoTest : CanvasFixture {
    CrossPromoTest()
    {
        // Needed before the SDK starts, because the service's Init gives up without a data folder.
        Start<DataFolder>(data);
        Start<Video::Mp4Decoder>();
        Browser::OnOpened().Subscribe(owner, [this](const std::string& address) { opened.push_back(address); });
        server.AnswerWith([video = Video::FakeVideoFile()](const ReceivedRequest& request) -> ScriptedAnswer {
            if (request.path == "/moved" || request.path == "/click")
                return {.status = 302, .headers = {{"Location", "/video"}}};
            // Announces 9999 bytes but sends at most 99 of them, so the download breaks off.
            if (request.path == "/cut")
                return ScriptedAnswer::Raw("HTTP/1.1 200 OK\r\nContent-Length: 9999\r\n\r\n" + video.substr(0, 99));
            // Every other path, such as /seen or /text, gets a short text that is no video.
            return {.body = request.path == "/video" ? video : "noted"};
        });
    }

    std::string Line(std::string_view id, std::string_view creative, std::string_view more = "") const
    {
        // Doubled braces are literal ones for the formatter. The extra fields go in just before
        // the closing brace, so they must bring their own leading comma.
        return fmt::format(R"({{"external_id": "{0}", "app_title": "App {0}", "creative_type": "video",
            "creative_url": "{1}{2}", "impression_url": "{1}/seen", "click_url": "{1}/click?app=1" {3}}})",
                           id, server.Url(""), creative, more);
    }

    void StartSdk(std::string host)
    {
        sdk = Make<LumenoApp>("", std::move(host));
        Show(R"("Box": {"base": "Publisher/CrossPromo"})");
    }

    void StartWith(const Texts& lines)
    {
        // This answers the first request, which is the one for the list. The requests for
        // creatives then reach the handler set in the constructor.
        server.Script({.body = fmt::format(R"({{"lines": [{}]}})", fmt::join(lines, ","))});
        StartSdk(server.Url(""));
        RunSeconds(1);
    }

    Texts Sent(std::string_view eventName) const
    {
        Texts texts;
        for (const AnalyticsEvent& event : sdk->Analytics().Read(eventName))
            texts.push_back(event.extra2.empty() ? event.extra1 : event.extra1 + " | " + event.extra2);
        return texts;
    }

    Texts Requested() const
    {
        Texts paths;
        for (const ReceivedRequest& request : server.Requests())
            paths.push_back(request.path);
        return paths;
    }

    /// In the data folder, and beside it.
    Texts Creatives()
    {
        // Searches from the parent of the data folder, so a file written beside it would turn up
        // too, with a path that starts with "..".
        Texts paths;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Folder()))
            if (entry.path().extension() == ".mp4" || entry.path().extension() == ".draft")
                paths.push_back(entry.path().lexically_relative(data));
        // Directory iteration has no fixed order, and the expectations compare in order.
        std::ranges::sort(paths);
        return paths;
    }

    const std::filesystem::path data = Folder() / "data";
    LoopbackServer server;
    // Declared after the server, so it is destroyed first and never outlives what it talks to.
    Owned<LumenoApp> sdk{owner};
    Texts opened;
};

TEST_F(CrossPromoTest, TheBoxFetchesCachesPlaysAndReportsAClick)
{
    // The first and third are leftovers that go before the cache is listed, which is why only
    // "gone" is posted below. That file is then removed because the list doesn't name it.
    for (const char* name : {"korvpromo_old.mp4", "crosspromo_gone.mp4", "crosspromo_a.mp4.7.draft"})
        WriteFile(data / name, "stale");
    // Both lines have the same id, so only the first is downloaded, by way of its redirect.
    StartWith({Line("a", "/moved", R"(, "result_url": "https://apps.example/a")"), Line("a", "/video")});

    const ReceivedRequest asked = server.Requests().at(0);
    // The body is the JSON array of ids that were in the cache before the request.
    EXPECT_EQ(asked.method + " " + asked.body, R"(POST ["gone"])");
    // The pattern for "_" follows from its range: nine digits, the first from 1 to 8.
    EXPECT_THAT(asked.query, MatchesRegex("bundle=[a-z.]+&os=android&idfa=&device_id=&lang=[a-z]+&lumeno=2026070600"
                                          "&_=[1-8][0-9]{8}&memory=[0-9]+&device_os=[^ &]+&device_name=[^ &]+"));
    EXPECT_THAT(Creatives(), ElementsAre("crosspromo_a.mp4"));
    EXPECT_THAT(Sent("cross_config"), ElementsAre(R"(["a","a"])"));
    EXPECT_THAT(Sent("cross_downloaded"), ElementsAre(R"({"a":"App a"})"));
    EXPECT_THAT(Sent("cross_cached"), ElementsAre(R"({"a":"App a"})"));
    EXPECT_THAT(Sent("cross_installed"), ElementsAre("No installed apps"));
    EXPECT_FALSE(Find("Box").IsActive());

    CrossPromo::Show();
    RunSeconds(0.7);
    EXPECT_GT(Get<VideoPlayer>("VideoPlayer").PictureOrNull()->At(200, 400)[2], 200);
    EXPECT_THAT(Sent("cross_show"), ElementsAre("App a | a"));

    Tap(MiddleOf("Box"));
    RunSeconds(0.2);
    // The single /video is the target of /moved, not the second line's download. /click answers
    // with a redirect as well, yet nothing comes after it: that redirect isn't followed.
    EXPECT_THAT(Requested(), ElementsAre("/promo/v1", "/moved", "/video", "/seen", "/click"));
    EXPECT_THAT(Sent("cross_click"), ElementsAre("App a | a"));
    const std::string query = server.Requests().back().query;
    EXPECT_THAT(query, MatchesRegex("app=1&click_id=[0-9a-zA-Z]{10}"));
    // The last ten characters of the query are the click id, which must equal the one in the
    // event.
    EXPECT_THAT(Sent("cross_click_id"), ElementsAre(query.substr(query.size() - 10) + " | a"));
    EXPECT_THAT(opened, ElementsAre("https://apps.example/a"));

    CrossPromo::Hide();
    EXPECT_FALSE(Find("Box").IsActive());
}

TEST_F(CrossPromoTest, AppsTakeTurnsAndEachClickLeadsToItsOwnPlace)
{
    WriteContent("publisher/links.json", R"({"storePage": "https://store.example/app?id="})");
    // The download of "missing" is cut short, so it never becomes ready and the three turns go to
    // shop, list and shop.
    StartWith({Line("shop", "/video", R"(, "app_store_id": "a&b")"), Line("missing", "/cut"),
               Line("list", "/video", R"(, "hasCatalog": true, "catalogParams": "page=2")")});

    for (int turn = 0; turn < 3; ++turn) {
        CrossPromo::Show();
        CrossPromoService::Instance().Click();
        // Comes while the first click still waits for its answer, so it must leave no event and
        // open no page.
        if (turn == 0)
            CrossPromoService::Instance().Click();
        RunSeconds(0.2);
    }

    EXPECT_THAT(Sent("cross_click"), ElementsAre("App shop | shop", "App list | list", "App shop | shop"));
    // Both come from the two turns of "shop". The store id is escaped, "a&b" becoming "a%26b", and
    // "list" opens the catalogue instead of a page.
    EXPECT_THAT(opened, ElementsAre("https://store.example/app?id=a%26b", "https://store.example/app?id=a%26b"));
    EXPECT_THAT(Sent("catalogue_offer"), ElementsAre("crosspromo"));
    EXPECT_THAT(Sent("catalogue_show"), ElementsAre("crosspromo | page=2"));
}

TEST_F(CrossPromoTest, AHostileReplyWritesNothingElsewhereAndOpensNothing)
{
    // With this folder in place, "crosspromo_" followed by "/../../escaped" would be a valid path
    // that climbs out of the data folder. Creatives looks there as well.
    std::filesystem::create_directories(data / "crosspromo_");
    WriteFile(Folder() / "secret", "of the player");
    StartWith({Line("/../../escaped", "/video"), Line(R"(cut\u0000off)", "/video"), Line(R"(two\nlines)", "/video"),
               Line(std::string(300, 'x'), "/video"), Line("short", "/cut"),
               fmt::format(R"({{"external_id": "local", "creative_type": "video", "creative_url": "file://{}"}})",
                           (Folder() / "secret").string()),
               Line("fine", "/video", R"(, "result_url": "file:///bin/sh")")});
    EXPECT_EQ(log.Take("Error saving file"), 1);
    EXPECT_THAT(Creatives(), ElementsAre("crosspromo_fine.mp4"));

    CrossPromo::Show();
    Tap(MiddleOf("Box"));
    RunSeconds(0.2);
    // The tap does reach the browser call, which refuses the file address and logs it.
    EXPECT_EQ(log.Take("only http and https"), 1);
    EXPECT_THAT(opened, IsEmpty());
}

TEST_F(CrossPromoTest, ABrokenVideoOrAHiddenPlayerIsReported)
{
    // The reply is plain text but is stored like any creative, so the trouble only shows when the
    // player opens it.
    StartWith({Line("a", "/text")});

    CrossPromo::Show();
    EXPECT_FALSE(Find("Box").IsActive());
    // The second Show activates the box again, so the disabled component is the only reason left
    // to report.
    Get<VideoPlayer>("VideoPlayer").SetEnabled(false);
    CrossPromo::Show();

    EXPECT_THAT(Sent("cross_error"), ElementsAre(HasSubstr("can't be played"), "Show failed. Component is disabled; "));
}

TEST_F(CrossPromoTest, WithoutAUsableReplyNothingIsShownAndTheCacheIsKept)
{
    WriteFile(data / "crosspromo_a.mp4", "kept");
    // In turn an error status, a page that isn't JSON, an empty answer and a closed connection.
    for (const ScriptedAnswer& answer : {ScriptedAnswer{.status = 500, .body = "{}"}, ScriptedAnswer{.body = "<html>"},
                                         ScriptedAnswer{}, ScriptedAnswer::HangUp()}) {
        // The service fetches once in its life, so each answer needs a new SDK.
        sdk.Reset();
        server.Script(answer);
        StartSdk(server.Url(""));
        RunSeconds(0.2);
        CrossPromo::Show();
        EXPECT_FALSE(CrossPromoService::Instance().IsAvailable());
    }
    // Of the four answers only "<html>" is reported as a parsing error.
    EXPECT_EQ(log.Take("Error parsing response"), 1);
    EXPECT_THAT(Sent("cross_show"), IsEmpty());
    // Stale files are removed only after a list has been parsed, so this one survives all four
    // starts.
    EXPECT_THAT(Creatives(), ElementsAre("crosspromo_a.mp4"));
}

TEST_F(CrossPromoTest, ASilentServerHoldsUpNeitherTheStartNorTheEnd)
{
    server.Script(ScriptedAnswer::Silence());
    StartSdk(server.Url(""));

    // Initialization has to finish while the list request is still unanswered.
    RunUntil(isInitialized);
    WaitForNetwork([this] { return !server.Requests().empty(); });

    EXPECT_EQ(server.ConnectionsOpen(), 1);
    // Ending the SDK must drop the waiting request, seen by its connection closing.
    sdk.Reset();
    WaitForNetwork([this] { return server.ConnectionsOpen() == 0; });
}

TEST_F(CrossPromoTest, ABoxThatIsTooSmallGrowsOrSaysSo)
{
    StartSdk("");
    EXPECT_FALSE(Get<PromoBoxResizer>("Box").wasResized);

    Show(R"("Grows": {"RectTransform": {"sizeDelta": [300, 600]}, "PromoBoxResizer": {}},
            "Stays": {"RectTransform": {"sizeDelta": [629.7, 700]},
                      "PromoBoxResizer": {"increase": false, "overrideReferenceResolution": true}})");
    // The width grows from 300 to the needed 473 while the height stays 600. The other box may not
    // grow: its 629.7 is shown as 629, since 630 would look like enough.
    EXPECT_EQ(Get<PromoBoxResizer>("Grows").status, "Ref 1080×1920 (canvas) | need ≥ 473 px | current 473×600 px | OK");
    EXPECT_EQ(Get<PromoBoxResizer>("Stays").status,
              "Ref 1440×2960 (override) | need ≥ 630 px | current 629×700 px | TOO SMALL");
}

} // namespace
} // namespace Lumeno
