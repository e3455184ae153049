/*
 * Checks how the nodes of a model live on as scene objects, and which models reach the draw lists.
 * The fixture starts a scene with a camera that looks at the origin. The tests place models in
 * front of it, then look at the objects themselves or collect a draw list and count the copies in
 * its batches. No picture is drawn, so these tests say nothing about colours.
 */
#include "Engine/Render/ModelView.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/DrawList.h"
#include "Engine/Render/RenderComponents.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"

namespace Engine {
namespace {

class ModelViewTest : public EngineTest {
public:
    // From 20 up and 20 back, a view tilted down by 45 degrees meets the ground at the origin,
    // where `Place` puts things by default.
    ModelViewTest() { camera.Object().SetPose({{0, 20, -20}, Euler({45, 0, 0})}); }

    static ModelView& Place(std::string_view model, Vector3 position = {})
    {
        SceneObject& object = SceneObject::Create("Thing");
        object.SetPosition(position);
        return object.AddComponent<ModelView>(model);
    }

    // Hands out the fixture's own list, which the next call fills anew, so compare a result before
    // collecting again.
    const DrawList& Collected()
    {
        _list.Collect(Views(camera, {1, 1, 0}, 512), camera.CullingMask());
        return _list;
    }

    /// How many copies each call draws.
    static std::vector<size_t> Calls(const MeshBatches& batches)
    {
        // Two boxes that share a batch give {2}, while two batches of one would give {1, 1}.
        std::vector<size_t> calls;
        for (const MeshBatches::Batch& batch : batches.Batches())
            calls.push_back(batch.instances.size());
        return calls;
    }

    // Stands before `camera` because members are built in this order, and the camera's object is
    // created once the scene runs.
    Scene& scene = Start<Scene>();
    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();

private:
    DrawList _list;
};

using testing::ElementsAre;
using testing::IsEmpty;

TEST_F(ModelViewTest, AToolStaysInTheHandThatClipsMoveAlsoWhenTheSkinChanges)
{
    ModelView& person = Place("models/characters/prisoner_1.glb");
    const Ref<SceneObject> tool = SceneObject::Create("Tool", &person.FindNode("grip"));
    const Vector3 atRest = tool->Position();

    // Both skins have a "grip", so its object stays and keeps the tool. The pose then has to move
    // that same object for the tool to rise.
    person.SetModel("models/characters/prisoner_2.glb");
    person.ShowPose(person.GetModelOrNull()->FindClip("Cheer"), 0.4f);
    EXPECT_GT(tool->Position().y, atRest.y + 0.3f);

    person.SetModel("models/props/floor_grass.glb");
    // This model has no "grip", so the node goes and takes the tool with it. The `Ref` turns empty
    // by itself.
    EXPECT_FALSE(tool);
    EXPECT_THAT(person.Object().Children(), IsEmpty());
}

TEST_F(ModelViewTest, ATemplateCanPutThingsIntoNodesAndReferToThem)
{
    RegisterRenderComponents();
    // "hips" is listed here, but "torso" and "head" come from the model alone, so `_lookAt` can be
    // resolved only once the nodes stand.
    WriteContent("templates/Guard.json", R"({
        "ModelView": {"_model": "models/characters/warden.glb"},
        "VirtualCamera": {"_lookAt": "hips/torso/head"},
        "children": {"hips": {"children": {"Belt": {"ModelView": {"_model": "primitives/box"}}}}}
    })");

    const Ref<SceneObject> guard = Template::Load("Guard")->Instantiate(owner, nullptr);

    // One child, not two: the template's "hips" was taken for the model's node.
    EXPECT_EQ(guard->Children().size(), 1u);
    EXPECT_EQ(guard->Find("hips/Belt").Parent(), &guard->GetComponent<ModelView>().FindNode("hips"));
}

TEST_F(ModelViewTest, AMissingModelIsReportedWithItsPlaceAndNothingElseSuffers)
{
    using testing::HasSubstr;
    RegisterRenderComponents();
    // The misspelling is intended. The error has to name the file, the field and the similar model
    // that does exist.
    WriteContent("templates/Seat.json", R"({"ModelView": {"_model": "models/props/bensh.glb"}})");
    EXPECT_THAT(ErrorOf([] { Template::Load("Seat"); }),
                AllOf(HasSubstr("Seat.json"), HasSubstr("_model"), HasSubstr("models/props/bench.glb")));

    ModelView& view = Place(Model::Box);
    EXPECT_THROW(view.SetModel("models/props/bensh.glb"), std::runtime_error);
    EXPECT_THAT(Calls(Collected().solid), ElementsAre(1));
}

TEST_F(ModelViewTest, CopiesInViewShareOneCallAndOthersAreLeftOut)
{
    ModelView& seen = Place(Model::Box);
    // The tint does not split the batch: the red box and the plain one count as two copies in one
    // call.
    Place(Model::Box, {2, 0, 0}).SetTint({1, 0, 0});
    ModelView& far = Place(Model::Box, {100, 0, 0});
    ModelView& hidden = Place(Model::Box);
    hidden.Object().SetActive(false);
    ModelView& masked = Place(Model::Box);
    masked.Object().SetLayer({5});
    camera.SetCullingMask(LayerMask::All().Without({5}));

    EXPECT_THAT(Calls(Collected().solid), ElementsAre(2));
    EXPECT_THAT((std::array{seen.IsVisible(), far.IsVisible(), hidden.IsVisible(), masked.IsVisible()}),
                ElementsAre(true, false, false, false));

    seen.Object().Destroy();
    EXPECT_THAT(Calls(Collected().solid), ElementsAre(1));
}

TEST_F(ModelViewTest, ATowerBesideTheViewStillCastsItsShadowIntoIt)
{
    // The box lies outside the view, but at 15 times its height its shadow reaches in. So it must
    // be missing from `solid` and still be among the casters.
    ModelView& tower = Place(Model::Box, {14, 0, 0});
    tower.Object().SetLocalScale({1, 15, 1});

    EXPECT_THAT(Calls(Collected().solid), IsEmpty());
    EXPECT_THAT(Calls(Collected().stillCasters), ElementsAre(1));
}

} // namespace
} // namespace Engine
