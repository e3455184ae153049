#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Storage/DataFolder.h"
#include "Toolkit/LogCollector/DiagnosticsInstaller.h"
#include "Toolkit/LogCollector/FakeSlack.h"
#include "Toolkit/LogCollector/LogReportService.h"
#include "Toolkit/LogCollector/LogSessionService.h"
#include "Toolkit/LogCollector/SlackUploadService.h"

#include <gmock/gmock.h>

namespace CustomLoggerCollector {
namespace {

using namespace Engine;
using namespace testing;
namespace fs = std::filesystem;

struct FakeProvider final : IDiagnosticFileProvider {
    bool InArchive() const override { return true; }
    Task<std::vector<FileInfo>> GetFiles() override
    {
        if (isBroken)
            throw std::runtime_error("no files");
        co_return files;
    }
    void Clean() override
    {
        if (isBroken)
            throw std::runtime_error("no cleaning");
        isCleaned = true;
    }

    std::vector<FileInfo> files;
    bool isBroken = false;
    bool isCleaned = false;
};

class LogCollectorTest : public EngineTest {
protected:
    LogCollectorTest() { Start<DataFolder>(Folder()); }

    fs::path Write(const std::string& name, std::string_view content)
    {
        WriteFile(Folder() / name, content);
        return Folder() / name;
    }

    std::vector<fs::path> Sessions() { return LogSessionService::FindSessionFiles(Folder() / "SessionLogs"); }

    bool Send(std::vector<SlackFile> files, std::string message = "")
    {
        return Finish(Start<SlackUploadService>(slack.Config()).SendFilesAsync(std::move(files), std::move(message)));
    }

    FakeSlack slack;
};

TEST_F(LogCollectorTest, TheSessionsFileHoldsHeaderEntriesAndTrailer)
{
    auto collector = DiagnosticsFactory::Create({});
    Log::Info("first");
    RunSeconds(2.2);
    EXPECT_THAT(ReadFile(Sessions().at(0)), EndsWith("[Log] first\n\n")) << "a kill would lose it";

    Log::Warning("last");
    collector.Reset();
    Log::Info("too late");

    const std::string time = "[0-9]{4}-[0-9]{2}-[0-9]{2} [0-9:]{8}";
    const std::string text = ReadFile(Sessions().at(0));
    EXPECT_THAT(Sessions().at(0).filename().string(), MatchesRegex("session_[0-9]{8}_[0-9]{6}\\.txt"));
    EXPECT_THAT(text, StartsWith("\xEF\xBB\xBF"));
    EXPECT_THAT(text.substr(3),
                MatchesRegex("=== Application Logs ===\nDate: " + time +
                             "\nPlatform: Linux\nApp Version: [0-9.]+\nEngine Version: [0-9.]+\n={50}\n\n\\[" + time +
                             "\\] \\[Log\\] first\n\n\\[" + time +
                             "\\] \\[Warning\\] last\n\n\n=== Session Ended ===\nEnd Time: " + time + "\n={50}\n"));
}

TEST_F(LogCollectorTest, OnlyTheFiveNewestSessionsAreKept)
{
    for (int age = 1; age <= 7; ++age)
        fs::last_write_time(Write(fmt::format("SessionLogs/session_{}.txt", age), "old"),
                            fs::file_time_type::clock::now() - std::chrono::hours(age));
    const fs::path other = Write("SessionLogs/notes.txt", "no session");

    const auto collector = DiagnosticsFactory::Create({});
    RunSeconds(0.2);

    ASSERT_THAT(Sessions(), SizeIs(5));
    EXPECT_EQ(Sessions().back().filename(), "session_4.txt");
    EXPECT_TRUE(fs::exists(other));
}

TEST_F(LogCollectorTest, APostLeavesOutWhatIsMissingAndEscapesTheRest)
{
    const std::string comment = "a \"b\" \\ c/d\n\x01\x1b";

    EXPECT_TRUE(Send({SlackFile(Write("a.txt", "A"), "a & \"b\"/c"), SlackFile(Folder() / "missing"),
                      SlackFile(Write("empty.txt", "")), SlackFile("b.bin", {}, std::string("\0B", 2))},
                     comment));

    EXPECT_EQ(slack.wire.Requests().at(0).body, "filename=a%20%26%20%22b%22%2Fc&length=1");
    EXPECT_THAT(slack.Files(), ElementsAre(FieldsAre("a & \"b\"/c", "A"), FieldsAre("b.bin", std::string("\0B", 2))));
    EXPECT_EQ(slack.Comment(), comment);
}

TEST_F(LogCollectorTest, APostThatIsNotAcceptedIsNoSuccess)
{
    LoopbackServer plain(LoopbackServer::Security::None);
    const auto addressOn = [](const LoopbackServer& server) {
        return ScriptedAnswer{.body = fmt::format(R"({{"upload_url":"{}","file_id":"F"}})", server.Url("/upload/F"))};
    };
    const ScriptedAnswer refusal{.body = fmt::format(R"({{"ok":false,"error":"bad {}"}})", FakeSlack::Token)};
    const std::map<std::string, std::vector<ScriptedAnswer>> cases{
        {"no address", {refusal}},
        {"an address without https", {addressOn(plain)}},
        {"the bytes are refused", {addressOn(slack.wire), {.status = 500}}},
        {"the post is refused", {addressOn(slack.wire), {}, refusal}},
    };
    for (const auto& [name, answers] : cases) {
        SCOPED_TRACE(name);
        const size_t requests = slack.wire.Requests().size();
        for (const ScriptedAnswer& answer : answers)
            slack.wire.Script(answer);

        EXPECT_FALSE(Send({SlackFile("a.txt", {}, "A")}));

        EXPECT_EQ(slack.wire.Requests().size(), requests + answers.size());
    }
    EXPECT_THAT(plain.Requests(), IsEmpty());
    EXPECT_EQ(log.Take(FakeSlack::Token), 0);
}

TEST_F(LogCollectorTest, AReportSurvivesABrokenProviderAndCleansOnlyAfterSuccess)
{
    FakeProvider broken, good;
    broken.isBroken = true;
    good.files = {FileInfo(Write("one/a.txt", "1")), FileInfo(Folder() / "gone.txt"),
                  FileInfo(Write("two/a.txt", "2"))};
    const auto collector = DiagnosticsFactory::Create(slack.Config(), {}, {&broken, &good});
    const fs::path archives = DataFolder::Current().TemporaryCache() / "Archive";

    slack.wire.Script({.status = 500});
    EXPECT_FALSE(Finish(collector->LOGReportService().SendCustomFilesToSlack({Folder() / "one/a.txt"}, "")));
    EXPECT_FALSE(good.isCleaned);
    EXPECT_TRUE(fs::exists(archives));

    EXPECT_TRUE(Finish(collector->LOGReportService().SendLogsToSlack()));
    EXPECT_EQ(slack.Comment(), "Application logs with session history");
    EXPECT_THAT(FakeSlack::Unzip(slack.Files().at(0).content), ElementsAre(Pair("a.txt", "1"), Pair("a_1.txt", "2")));
    EXPECT_TRUE(good.isCleaned);
    EXPECT_FALSE(fs::exists(archives));
    EXPECT_GE(log.Take("no cleaning"), 1);
    broken.isBroken = false;
}

} // namespace
} // namespace CustomLoggerCollector
