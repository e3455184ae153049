#include "Engine/Core/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Support/GameFixture.h"

namespace Game {
namespace {

using testing::HasSubstr;

struct SaveTroublePlayTest : GameFixture {
    std::filesystem::path File() const { return Data() / "preferences.sqlite"; }

    /// Empty while there is none.
    std::string Line() const
    {
        const SceneObject* line = FindObjectOrNull("SavingLine");
        return line ? TextsOf(*line) : "";
    }

    std::string Told() { return TextsOf(WaitFor<WarningSingleTextPopup>().Object()); }
};

TEST_F(SaveTroublePlayTest, ALineSaysForHowLongTheGameCannotBeSaved)
{
    StartAndLoad();
    const std::filesystem::path inTheWay = File().string() + ".new-copy";
    std::filesystem::create_directories(inTheWay / "x");
    std::filesystem::remove(File());
    SetBalance("Gem", 7);
    RunFrames();
    EXPECT_FALSE(Preferences::Current().Flush());
    RunSeconds(2.5);
    EXPECT_EQ(Line(), "");
    RunSeconds(1);
    EXPECT_THAT(Line(), HasSubstr("can’t be saved"));
    TakePicture("unsaved");

    std::filesystem::remove_all(inTheWay);
    EXPECT_TRUE(Preferences::Current().Flush());
    RunSeconds(1);
    EXPECT_THAT(Line(), HasSubstr("saved again"));
    RunSeconds(3);
    EXPECT_EQ(Line(), "");
    EXPECT_EQ(log.Take("could not be written"), 1);
    EXPECT_EQ(log.Take("is written anew"), 1);
}

TEST_F(SaveTroublePlayTest, ADamagedStoreCostsNothingAndThePlayerIsToldOnce)
{
    StartAndLoad();
    SetBalance("Gem", 7);
    Quit();
    StayAway(std::chrono::hours(5));
    WriteFile(File(), ReadFile(File()).substr(0, 5000));

    StartAndLoad();
    EXPECT_EQ(Balance("Gem"), 7);
    EXPECT_THAT(Told(), HasSubstr("made 5 h ago"));
    RunSeconds(1);
    TakePicture("restored");

    Restart();
    RunSeconds(1);
    EXPECT_FALSE(FindOrNull<WarningSingleTextPopup>());

    Quit();
    for (const char* copy : {".copy", ".older-copy"})
        std::filesystem::remove(File().string() + copy);
    WriteFile(File(), ReadFile(File()).substr(0, 5000));
    StartAndLoad();
    EXPECT_THAT(Told(), HasSubstr("preferences.sqlite.kept-2")) << "a new game begins";
    RunSeconds(1);
    TakePicture("damaged");
    log.Take("");
}

TEST_F(SaveTroublePlayTest, AGameThatWasLostOrReplacedComesBackAsThePlayerIsTold)
{
    StartAndLoad();
    SetBalance("Gem", 7);
    Quit();
    std::filesystem::remove(File());
    StartAndLoad();
    EXPECT_EQ(Balance("Gem"), 0);
    EXPECT_THAT(Told(), HasSubstr("preferences.sqlite.copy.kept-1"));
    RunSeconds(1);
    TakePicture("lost");

    std::filesystem::rename(File().string() + ".copy.kept-1", File()); // during play
    SetBalance("Gem", 1);
    Restart();
    EXPECT_EQ(Balance("Gem"), 1);
    EXPECT_THAT(Told(), HasSubstr("preferences.sqlite.kept-1"));
    RunSeconds(1);
    TakePicture("replaced");

    SetBalance("Gem", 2);
    RunFrames();
    Kill(); // its log stays
    std::filesystem::rename(File().string() + ".kept-1", File().string() + ".successor");
    StartAndLoad();
    EXPECT_EQ(Balance("Gem"), 7);
    EXPECT_TRUE(std::filesystem::exists(File().string() + ".kept-1"))
        << "nor is the game lost that he has played since";
    log.Take("");
}

} // namespace
} // namespace Game
