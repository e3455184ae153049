/*
 * Follows templates from their JSON text to living objects: copying, building on others, binding
 * references, callbacks by name, samples and error messages. The fixture registers a few small
 * components and writes the template "Lamp", on which several tests build. The components record
 * what happens to them, such as the bulb's watts when the lamp's hook ran, so a test can tell
 * afterwards in which order things were done. Copies belong to the fixture's owner, and tests end
 * it to see them go.
 */
#include "Engine/Scene/Template.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Records/Kinds.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Scene.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// A link can ask for this interface although it is no Component. Bulb has it as a base beside
// Component, and the two parts have different addresses, so binding must convert the pointer
// properly.
struct IGlowing {
    virtual ~IGlowing() = default;
    virtual int Watts() const = 0;
};

class Bulb : public IGlowing, public Component {
public:
    int Watts() const override { return _watts; }

    // Not described below and thus unknown to templates: the error for "wats" lists only Tint and
    // _watts.
    std::vector<std::string> calls;
    Color Tint;

private:
    // The four methods are private but described, which is enough to call them by name. Between
    // them they cover no argument, a fraction, a whole number and text.
    void Flash() { calls.push_back("Flash"); }
    void Dim(float share) { calls.push_back(fmt::format("Dim {}", share)); }
    void Blink(int times) { calls.push_back(fmt::format("Blink {}", times)); }
    void Say(const std::string& word) { calls.push_back("Say " + word); }

    int _watts = 40;
    BOOST_DESCRIBE_CLASS(Bulb, (Component), (Tint), (), (_watts, Flash, Dim, Blink, Say))
};

// Adds nothing of its own. It shows that a reference to Bulb accepts a derived class, and that
// inherited methods are found by name.
struct SpareBulb : Bulb {};
BOOST_DESCRIBE_STRUCT(SpareBulb, (Bulb), ())

struct Effect {
    virtual ~Effect() = default;
};
struct Glow : Effect {
    Ref<IGlowing> Target;
};
BOOST_DESCRIBE_STRUCT(Glow, (), (Target))

struct Lamp : Component {
    // The value tells three cases apart: -1 if the hook never ran, 0 if it ran without a bulb, and
    // the bulb's watts if the reference was bound before.
    void OnCreated() override { wattsAtCreation = _mainBulb ? _mainBulb->Watts() : 0; }

    int wattsAtCreation = -1;
    Ref<Bulb> _mainBulb;
    Ref<SceneObject> _socket;
    std::vector<std::unique_ptr<Effect>> Effects;
    std::vector<Callback> OnSwitch;
    std::shared_ptr<const Template> Spare;
    LayerMask Lights;
};
BOOST_DESCRIBE_STRUCT(Lamp, (Component), (_mainBulb, _socket, Effects, OnSwitch, Spare, Lights))

struct Rig : Component, IBuildsChildren {
    // The inner call runs first, so "Arm" stands below the component's object and "Socket" below
    // "Arm". Neither is in any file, so a reference to them can only be bound after this has run.
    void BuildChildren() override { SceneObject::Create("Socket", &SceneObject::Create("Arm", &Object())); }
};
BOOST_DESCRIBE_STRUCT(Rig, (), ())

struct TemplateTest : EngineTest {
    TemplateTest()
    {
        RegisterComponent<Bulb, SpareBulb, Lamp, Rig>();
        RegisterKind<Effect, Glow>();
        // "effects" and "watts" are spelled differently from the members on purpose. _mainBulb is
        // not mentioned, so it is bound to the object "MainBulb" by its name.
        Write("Lamp", R"({
            "position": [0, 2, 0],
            "Lamp": {"effects": [{"$type": "Glow", "Target": "Small"}]},
            "children": {"Shade": {"children": {
                "MainBulb": {"Bulb": {"watts": 60, "Tint": "#FF0000"}},
                "Small": {"active": false, "Bulb": {}}}}}})");
    }

    void Write(const std::string& name, std::string_view text) { WriteContent("templates/" + name + ".json", text); }

    Scene& scene = Start<Scene>();
};

TEST_F(TemplateTest, EachCopyIsWholeBeforeItsHooksRunAndRefersToItsOwnParts)
{
    SceneObject& room = SceneObject::Create("Room");
    room.SetPosition({10, 0, 0});
    const Ref<Lamp> first = Instantiate<Lamp>(owner, "Lamp", room);
    const Ref<Lamp> second = Instantiate<Lamp>(owner, "Lamp", Pose{{1, 1, 1}}, &room);

    // The authored position (0, 2, 0) is relative to the room at x = 10, which gives (10, 2, 0).
    // The pose of the second copy is in the world, so the room does not shift it.
    EXPECT_EQ(first->Object().Position(), Vector3(10, 2, 0));
    EXPECT_EQ(second->Object().Position(), Vector3(1, 1, 1));
    for (const Ref<Lamp>& lamp : {first, second}) {
        EXPECT_EQ(lamp->wattsAtCreation, 60);
        // Addresses are compared, since a link into the other copy would give the same watts.
        EXPECT_EQ(&lamp->_mainBulb->Object(), &lamp->Object().Find("Shade/MainBulb"));
        // Nothing in the template is called "Socket". A reference that is bound by its name alone
        // may stay empty.
        EXPECT_FALSE(lamp->_socket);
        const Bulb& small = lamp->Object().Find("Shade/Small").GetComponent<Bulb>();
        EXPECT_EQ(dynamic_cast<Glow&>(*lamp->Effects.at(0)).Target.Get(), &small);
        EXPECT_FALSE(small.IsRunning());
    }

    // The room does not belong to the owner, so it stays while both copies go. An owner that has
    // ended then yields an empty reference and no error.
    owner.Dispose();
    EXPECT_TRUE(room.Children().empty());
    EXPECT_FALSE(Instantiate<Lamp>(owner, "Lamp", room));
}

TEST_F(TemplateTest, BuildsOnOthersAndChangesPartsOfThem)
{
    const Layer ceiling = Layer::Define(30, "Ceiling");
    // The changes reach a grandchild by its path, add a second Bulb with "#2", remove "Small" and
    // put a new child in front.
    Write("Bright", R"({"base": "Lamp", "layer": "Ceiling", "Lamp": {"Effects": [], "Lights": ["*", "-Ceiling"]},
        "children": {"Shade/MainBulb": {"Bulb": {"_watts": 100}, "Bulb#2": {"enabled": false}},
                     "Shade/Small": null, "Cord": {"before": "Shade"}}})");
    // "Left" builds on a template that has a base itself, and "Right" names its base by the long
    // path.
    Write("Hall", R"({"children": {"Left": {"base": "Bright", "scale": 2},
                                   "Right": {"base": "templates/Lamp.json", "Lamp": null}}})");
    const Ref<SceneObject> hall = Instantiate(owner, "Hall");

    SceneObject& left = hall->Find("Left");
    const Lamp& lamp = left.GetComponent<Lamp>();
    EXPECT_EQ(lamp._mainBulb->Watts(), 100);
    // Only the watts were changed in "Bright", so the red tint still comes from "Lamp".
    EXPECT_EQ(lamp._mainBulb->Tint, (Color{1, 0, 0, 1}));
    // The layer is set at the root of "Bright" and passes down to children that name none.
    EXPECT_EQ(lamp._mainBulb->Object().GetLayer(), ceiling);
    EXPECT_FALSE(lamp._mainBulb->Object().Components().at(1)->IsEnabled());
    EXPECT_EQ(lamp.Lights, LayerMask::All().Without(ceiling));
    EXPECT_EQ(left.LocalScale(), Vector3(2));
    EXPECT_EQ(left.Find("Cord").SiblingIndex(), 0);
    EXPECT_EQ(left.FindOrNull("Shade/Small"), nullptr);
    // Null took the Lamp component off the root of "Right", while its children stayed.
    EXPECT_TRUE(hall->Find("Right").Components().empty());
    EXPECT_EQ(hall->Find("Right").GetComponentInChildren<Bulb>().Watts(), 60);
}

TEST_F(TemplateTest, ReferencesFindWhatComponentsBuildAndWhatStandsBeside)
{
    // "Other" is a sibling of the lamp's object and comes later in the file, so it can neither be
    // found below the lamp nor be bound while the lamp is being filled.
    Write("Wall", R"({"children": {"Lamp": {"Lamp": {"mainBulb": "Other"}, "Rig": {}}, "Other": {"SpareBulb": {}}}})");
    const Ref<Lamp> lamp = Instantiate<Lamp>(owner, "Wall");
    EXPECT_EQ(lamp->_socket->Path(), "Wall/Lamp/Arm/Socket");
    EXPECT_EQ(lamp->_mainBulb->Object().Path(), "Wall/Other");
}

TEST_F(TemplateTest, CallsMethodsByName)
{
    // The raw string needs the delimiter "json", because texts such as "Dim(0.5)" contain the
    // characters that would end a plain one. In "Far:Say(a:b)" the first colon ends the object's
    // name, and the second belongs to the argument.
    Write("Switch", R"json({"SpareBulb": {},
        "Lamp": {"OnSwitch": ["Flash", "Dim(0.5)", "Far:Blink(3)", "Far:Say(a:b)"]},
        "children": {"Far": {"Bulb": {}}}})json");
    const Ref<Lamp> lamp = Instantiate<Lamp>(owner, "Switch");
    for (const Callback& callback : lamp->OnSwitch)
        callback();
    EXPECT_TRUE(InvokeCallback(lamp->Object(), "Blink", {.integer = 7}));
    EXPECT_FALSE(InvokeCallback(lamp->Object(), "Explode"));

    EXPECT_THAT(lamp->Object().GetComponent<Bulb>().calls, ElementsAre("Flash", "Dim 0.5", "Blink 7"));
    EXPECT_THAT(lamp->Object().Find("Far").GetComponent<Bulb>().calls, ElementsAre("Blink 3", "Say a:b"));
}

TEST_F(TemplateTest, CanBeLookedAtWithoutEnteringTheScene)
{
    Write("Box", R"({"Lamp": {"Spare": "Lamp"}})");
    const auto spare = Template::Load("Box")->GetComponent<Lamp>().Spare;

    // The short and the long name lead to the same object, not just to equal ones.
    EXPECT_EQ(spare, Template::Load("templates/Lamp.json"));
    EXPECT_EQ(spare->GetComponent<Lamp>()._mainBulb->Watts(), 60);
    // The reference to the bulb is bound in a sample, but OnCreated has not run.
    EXPECT_EQ(spare->GetComponent<Lamp>().wattsAtCreation, -1);
    EXPECT_TRUE(scene.Objects().empty());
}

TEST_F(TemplateTest, BrokenContentNamesFileAndPlaceAndLeavesNothingBehind)
{
    // A case's position gives its template's name. The one that needs itself is at index 10 and
    // says "Case10", so it has to be renamed if cases are put in before it.
    const std::pair<const char*, const char*> cases[] = {
        {"{\n\"Lamp\": {},\n}", " is no valid JSON: line 3, column 1: expected a name"},
        {"[]", ": An object should be {...}"},
        {R"({"children": {"A": {"Bulp": {}}}})", ": A: No component 'Bulp' is registered."},
        {R"({"Bulb": {"wats": 1}})", ": Bulb has no member 'wats'. There is: Tint, _watts."},
        {R"({"Bulb": {"watts": "many"}})", R"(: Bulb.watts is "many", but should be a whole number)"},
        {R"({"postion": [0, 0, 0]})", ": 'postion' is no component"},
        {R"({"layer": "Nowhere"})", ": layer: There is no layer 'Nowhere'"},
        {R"({"children": {"A": {}, "A": {}}})", ": 'A' stands twice"},
        {R"({"base": "Lamp", "children": {"Shad/X": {}}})", ": There is no 'Shad' here. There is: Shade."},
        {R"({"base": "Missing"})", ": base: "},
        {R"({"base": "Case10"})", ": base: A template needs itself"},
        {R"({"Lamp": {"socket": "Nut"}, "children": {"Bolt": {}}})",
         ": Lamp.socket: There is no object 'Nut'. There is: Bolt."},
        {R"({"Lamp": {}, "children": {"MainBulb": {}}})", ": Lamp._mainBulb: There is no Bulb on"},
        {R"({"Lamp": {"OnSwitch": ["Flush"]}, "Bulb": {}})", ": Lamp.OnSwitch: [0]: No component of"},
    };
    for (int number = 0; const auto& [text, error] : cases) {
        const std::string name = fmt::format("Case{}", number++);
        Write(name, text);
        EXPECT_THAT(ErrorOf([&] { Instantiate(owner, name); }), HasSubstr("templates/" + name + ".json" + error));
    }
    // Here the template is fine, but the wanted component is missing. That shows while the copy is
    // being prepared, and the copy has to go again.
    EXPECT_THAT(ErrorOf([&] { Instantiate<Rig>(owner, "Lamp"); }), HasSubstr("no Rig on or below 'Lamp'"));
    EXPECT_TRUE(scene.Objects().empty());
}

} // namespace
} // namespace Engine
