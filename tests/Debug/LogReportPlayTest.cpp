#include "Debug/DebugFixture.h"

#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "Lumeno/Local/LocalRemoteConfig.h"
#include "Toolkit/LogCollector/FakeSlack.h"

namespace Game {
namespace {

using CustomLoggerCollector::FakeSlack;
using testing::AllOf;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;
using LogReportPlayTest = DebugFixture;

TEST_F(LogReportPlayTest, AReportHoldsTheLogTheConfigurationAndEarlierRunsButNoSecret)
{
    FakeSlack slack;
    UseSettings({.slack = slack.Config(), .saveLibrary = LibraryId});
    // A debug user's log tells of every request.
    WriteFile(Data() / Lumeno::LocalRemoteConfig::OverrideFile,
              fmt::format(R"({{"runtime": {{"debug": 1}}, "game_settings": {{"CloudFeatures": {}}}}})",
                          ToJson(cloudFeatures)));
    const auto useTheLibrary = [&] {
        TapOption("LoadCustomSave");
        Tap("FindButton");
        Tap("CloseButton");
    };
    StartAndLoad();
    useTheLibrary();
    Log::Info("Said in the first run");
    Quit();
    StayAway(std::chrono::seconds(5));
    StartAndLoad();
    useTheLibrary();

    TypeOption("From", "Ира");
    TapOption("SendLogs");
    RunUntil("it is sent", [&] { return Status() == "The logs are sent."; });

    const std::vector<FakeSlack::File> files = slack.Files();
    ASSERT_EQ(files.size(), 3u);
    EXPECT_THAT(files[0].title, StartsWith("logs_full_"));
    EXPECT_THAT(files[0].content, AllOf(HasSubstr("Lumeno Version: "), HasSubstr("authenticate/custom")));
    EXPECT_THAT(files[1].title, StartsWith("remote_config_"));
    EXPECT_THAT(files[1].content, HasSubstr(cloudFeatures.Collection));
    EXPECT_THAT(files[2].title, AllOf(StartsWith("SessionArtifacts_"), EndsWith(".zip")));
    const auto archived = FakeSlack::Unzip(files[2].content);
    ASSERT_EQ(archived.size(), 1u);
    EXPECT_THAT(archived.begin()->second,
                AllOf(HasSubstr("Said in the first run"), HasSubstr("=== Session Ended ===")));
    EXPECT_THAT(slack.Comment(), StartsWith("От: Ира\n\n🪪 Device Name: "));

    const std::string all = files[0].content + files[1].content + archived.begin()->second + slack.Comment();
    for (const char* secret : {FakeSlack::Token, LibraryId, TestServer::ServerKey, PlayerId})
        EXPECT_EQ(all.find(secret), std::string::npos) << secret;
    EXPECT_TRUE(std::filesystem::is_empty(Data() / "LastLogs"));
}

} // namespace
} // namespace Game
