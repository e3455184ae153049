/*
 * Tests the loading of models against the game's real content: that each file can be read, that
 * mirroring leaves left and right in place, that errors name the file and the cause, and that
 * recolouring leaves the original alone. Several tests depend on the names of nodes, clips and
 * colours in the character files, so a change to those files can break them.
 */
#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Files.h"
#include "Engine/Render/LinearColor.h"
#include "Engine/Render/ModelFile.h"
#include "Engine/Render/Texture.h"

namespace Engine {
namespace {

using testing::AllOf;
using testing::HasSubstr;

using ModelTest = EngineTest;

constexpr const char* Warden = "models/characters/warden.glb";

const ModelNode& NodeOf(const Model& model, std::string_view name)
{
    // The node must exist: the result of the search is not checked.
    return *std::ranges::find(model.Nodes(), name, &ModelNode::name);
}

TEST_F(ModelTest, AllModelsOfTheContentCanBeRead)
{
    int count = 0;
    for (const std::string& name : Content::List("models")) {
        if (name.ends_with(".glb")) {
            EXPECT_GT(glm::length(Model::Load(name).GetBounds().size), 0) << name;
            ++count;
        }
    }
    // Without this, an empty or misplaced folder would pass.
    EXPECT_GT(count, 0);
}

TEST_F(ModelTest, APersonWhoFacesForwardHasHisRightArmOnTheRight)
{
    const Model& warden = Model::Load(Warden);

    // Column 3 of the matrix is the node's place in the model. Checking x and z together tells a
    // mirror in x from one in z or from a half turn.
    EXPECT_GT(NodeOf(warden, "arm_r").toModel[3].x, 0.1f);
    EXPECT_GT(NodeOf(warden, "carry").toModel[3].z, 0.1f);
}

TEST_F(ModelTest, BrokenFilesAreNamedWithWhatIsWrong)
{
    const std::string whole = Content::Read(Warden);
    // The replacements are as long as what they replace, so the file stays whole around them.
    const auto with = [&](std::string_view old, std::string_view replacement) {
        // If the file no longer holds `old`, `find` gives npos and `replace` throws, so a stale
        // case fails and does not pass unnoticed.
        return std::string(whole).replace(whole.find(old), old.size(), replacement);
    };
    const struct {
        std::string bytes;
        const char* error;
    } cases[] = {
        {"", "no binary glTF"},
        {whole.substr(0, whole.size() / 2), "no binary glTF"},
        {with("COLOR_0", "COLOR_1"), "has no COLOR_0"},
        {with(R"("children":[1)", R"("children":[0)"), "two parents"},
        {with(R"("byteStride":12)", R"("byteStride":96)"), "beyond the data"},
        {with(R"("scene":0)", R"("scene":7)"), "refers to scene 7, but has 1"},
    };
    for (const auto& broken : cases)
        EXPECT_THAT(ErrorOf([&] { ReadModelFile(broken.bytes, "models/x.glb"); }),
                    AllOf(HasSubstr("'models/x.glb'"), HasSubstr(broken.error)));

    // Both names are slightly misspelt: the message has to suggest the right one.
    EXPECT_THAT(ErrorOf([] { Model::Load("models/characters/wardon.glb"); }), HasSubstr(Warden));
    EXPECT_THAT(ErrorOf([] { Model::Load(Warden).FindClip("Wakl"); }), HasSubstr("Walk"));

    WriteContent("sprites/torn.png", "not a picture");
    EXPECT_THAT(ErrorOf([] { Texture::Load("sprites/torn.png"); }), HasSubstr("'sprites/torn.png' is no PNG"));
}

TEST_F(ModelTest, RecoloringChangesOneColorOfACopy)
{
    // The orange must match the palette colour in the file to the byte, since `count` compares
    // exactly.
    const Color orange{1, 0x8A / 255.f, 0x1F / 255.f}, blue{0, 0, 1};
    const auto count = [](const Model& model, Color color) {
        return std::ranges::count(NodeOf(model, "torso").mesh->Vertices(), ToBytes(Vector4(ToLinear(color), 1)),
                                  &Vertex::color);
    };
    const Model& prisoner = Model::Load("models/characters/prisoner_1.glb");

    const Model& dyed = prisoner.Recolored({{orange, blue}});

    EXPECT_GT(count(prisoner, orange), 0);
    // Holds only while the torso has no blue of its own.
    EXPECT_EQ(count(dyed, blue), count(prisoner, orange));
    EXPECT_EQ(count(dyed, orange), 0);
    // The same address shows that the second call found the first result.
    EXPECT_EQ(&prisoner.Recolored({{orange, blue}}), &dyed);
}

} // namespace
} // namespace Engine
