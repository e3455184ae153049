/*
 * Checks that a sign-in id is found again in its file, and what happens when that file holds none
 * or can't be reached. The fixture draws an id first; the tests then change the file and ask
 * again.
 */
#include "Engine/Storage/SignInId.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"

#include <cstdlib>

namespace Engine {
namespace {

using namespace std::string_literals;

class SignInIdTest : public EngineTest {
protected:
    SignInIdTest()
    {
        // Set before the first call, since the id's file is looked for below this folder.
        setenv("XDG_CONFIG_HOME", Folder().c_str(), true);
        id = SignInId();
    }

    const std::filesystem::path file = Folder() / "warden/sign-in-id";
    std::string id;
};

TEST_F(SignInIdTest, AnIdIsFoundWhateverAnEditorPutsBesideIt)
{
    // The id in UTF-16, low byte first, behind its byte order mark.
    std::string inTwoBytes = "\xFF\xFE";
    for (const char letter : id)
        inTwoBytes += {letter, '\0'};
    for (const std::string& text : {id, id + "\r\n", "\xEF\xBB\xBF" + id, "# Mine\n" + id + " \n", inTwoBytes}) {
        WriteFile(file, text);
        EXPECT_EQ(SignInId(), id) << text;
        EXPECT_EQ(ReadFile(file), text);
    }
}

TEST_F(SignInIdTest, AFileWithoutAnIdIsKeptAside)
{
    int number = 0;
    // Empty, one letter short, two ids run together, and prose.
    for (const std::string& text : {""s, id.substr(1), id + id, "See my other machine"s}) {
        WriteFile(file, text);
        const std::string fresh = SignInId();
        EXPECT_NE(fresh, id);
        EXPECT_EQ(SignInId(), fresh);

        const std::string aside = "sign-in-id.kept-" + std::to_string(++number);
        EXPECT_EQ(log.Take(aside), 1);
        EXPECT_EQ(ReadFile(file.parent_path() / aside), text);
    }
}

TEST_F(SignInIdTest, ALinkWhoseDiskIsMissingMakesNoNewAccount)
{
    // A link can't be created where a file still stands.
    std::filesystem::remove(file);
    std::filesystem::create_symlink("/missing-disk/sign-in-id", file);
    EXPECT_THROW(SignInId(), std::exception);
    EXPECT_TRUE(std::filesystem::is_symlink(file));
}

} // namespace
} // namespace Engine
