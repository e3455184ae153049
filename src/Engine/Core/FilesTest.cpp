/*
 * Tests content lookup through files written to the overlay: the suggestions for a misspelt name,
 * and the refusal of names that point elsewhere.
 */
#include "Engine/Core/Files.h"

#include "Engine/Core/EngineTest.h"

namespace Engine {
namespace {

using testing::HasSubstr;
using FilesTest = EngineTest;

TEST_F(FilesTest, AMissingContentFileNamesThoseThatComeClosest)
{
    for (int i = 0; i < 20; ++i)
        WriteContent(fmt::format("things/rubble_{}.txt", i), "");
    WriteContent("things/props/bench.txt", "wood");

    EXPECT_EQ(Content::Read("things/props/bench.txt"), "wood");
    EXPECT_THAT(ErrorOf([] { Content::Read("things/prop/Bench.txt"); }),
                HasSubstr("no file 'things/prop/Bench.txt'. Closest: things/props/bench.txt"));
    // No folder is called "thing", so the suggestion has to come from a search of the whole
    // content.
    EXPECT_THAT(ErrorOf([] { Content::Read("thing/props/bench.txt"); }), HasSubstr("Closest: things/props/bench.txt"));
}

TEST_F(FilesTest, NoNameLeadsOutOfTheContent)
{
    WriteFile(Folder() / "secret", "");
    WriteContent("inside", "");

    // Joined to a content folder, an absolute name would replace it, and this file exists, so only
    // the check of the name can refuse it.
    EXPECT_FALSE(Content::Exists((Folder() / "secret").string()));
    EXPECT_FALSE(Content::Exists("../" + Folder().filename().string() + "/secret"));
}

} // namespace
} // namespace Engine
