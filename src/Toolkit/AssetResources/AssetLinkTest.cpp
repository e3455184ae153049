#include "Toolkit/AssetResources/AssetLink.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"

namespace AssetResources {

using namespace Engine;
using testing::HasSubstr;
using AssetLinkTest = EngineTest;

struct LinkedSign : Component {
    int Height = 0;
    AssetLink<std::string> Words;
};
BOOST_DESCRIBE_STRUCT(LinkedSign, (), (Height, Words))

struct LinkedLamp : Component {};

struct LinkedRecord {
    int Beds = 0;
};
BOOST_DESCRIBE_STRUCT(LinkedRecord, (), (Beds))

TEST_F(AssetLinkTest, ReadsAPathOrTheStoredFormAndWritesTheStoredForm)
{
    // The test vector of FNV-1a for "a": stored links depend on it.
    const std::string stored = R"({"_assetPath":"a","_assetGuid":"d228cb696f1a8caf78912b704e4a8964"})";
    const std::string invalid = R"({"_assetPath":"","_assetGuid":""})";
    const std::pair<std::string, std::string> cases[] = {
        {R"("a")", stored}, {R"({"_assetPath": "a"})", stored}, {stored, stored}, {R"("")", invalid}, {"{}", invalid},
    };
    for (const auto& [read, written] : cases)
        EXPECT_EQ(ToJson(FromJson<AssetLink<Template>>(read, "link")), written) << read;

    for (const char* wrong : {"7", R"({"path": "a"})", R"({"_assetPath": 7})"})
        EXPECT_THROW(FromJson<AssetLink<Template>>(wrong, "link"), JsonError) << wrong;
}

TEST_F(AssetLinkTest, ATemplateLinkIsInstantiatedAndShowsItsComponents)
{
    Start<Scene>();
    RegisterComponent<LinkedSign>();
    WriteContent("templates/Sign.json", R"({"LinkedSign": {"Height": 3, "Words": "notes/sign.txt"}})");
    WriteContent("notes/sign.txt", "Welcome");
    const AssetLink<Template> link("templates/Sign.json");

    const Ref<LinkedSign> sign = Instantiate<LinkedSign>(owner, link, Pose{{1, 2, 3}});

    EXPECT_EQ(*sign->Words.GetAsset(), "Welcome");
    EXPECT_EQ(link.Name(), "Sign");
    EXPECT_EQ(link.GetAsset<LinkedSign>()->Height, 3);
    EXPECT_EQ(link.GetAsset<LinkedLamp>(), nullptr);
}

TEST_F(AssetLinkTest, AFailureNamesThePathAndTheReason)
{
    WriteContent("cells/A7.json", R"({"Beds": 2})");
    WriteContent("cells/A8.json", R"({"Bads": 2})");
    const auto errorOf = [](const AssetLink<LinkedRecord>& link) { return ErrorOf([&] { link.GetAsset(); }); };

    EXPECT_EQ(AssetLink<LinkedRecord>("cells/A7.json").GetAsset()->Beds, 2);
    EXPECT_EQ(errorOf({"cells/A7.json", ""}), "Invalid AssetLink: cells/A7.json");
    EXPECT_THAT(errorOf(AssetLink<LinkedRecord>("cells/A8.json")),
                testing::AllOf(HasSubstr("Failed to load asset cells/A8.json"), HasSubstr("Bads")));
}

} // namespace AssetResources
