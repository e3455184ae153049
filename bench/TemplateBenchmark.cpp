/*
 * Times the cloning of a template of a hundred objects, together with their destruction.
 * WritePopup writes three nested templates into a temporary folder, which is laid over the content
 * so that Template::Load finds them; the loaded template is then cloned over and over into one
 * scene.
 */
#include "Engine/Core/Files.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"

#include <benchmark/benchmark.h>
#include <fmt/core.h>

namespace Engine {
namespace {

struct Frame : Component {
    Vector2 Anchor;
    Vector2 Size;
};
BOOST_DESCRIBE_STRUCT(Frame, (), (Anchor, Size))

struct Caption : Component {
    std::string Words;
    Color Tint;
};
BOOST_DESCRIBE_STRUCT(Caption, (), (Words, Tint))

struct Row : Component {
    Ref<Caption> Title;
    std::vector<Ref<SceneObject>> Parts;
};
BOOST_DESCRIBE_STRUCT(Row, (), (Title, Parts))

/// A root and 33 rows of three objects.
void WritePopup(const std::filesystem::path& folder)
{
    WriteFile(folder / "Label.json", R"({"Frame": {"Anchor": 0.5, "Size": [200, 60]},
        "Caption": {"Words": "A caption of ordinary length", "Tint": "#FFCC00"}})");
    WriteFile(folder / "Row.json", R"({"Frame": {"Size": [900, 80]}, "Row": {"Parts": ["Title", "Amount"]},
        "children": {"Title": {"base": "Label"}, "Amount": {"base": "Label"}}})");
    std::string rows;
    for (int i = 0; i < 33; ++i)
        rows += fmt::format(R"({}"Row{}": {{"base": "Row"}})", i > 0 ? "," : "", i);
    // One root and 33 * 3 objects make 100.
    WriteFile(folder / "Popup.json", R"({"children": {)" + rows + "}}");
}

/// With their hooks, their end and their freeing.
void CloneHundredObjects(benchmark::State& state)
{
    const TemporaryFolder content;
    WritePopup(content.Path() / "templates");
    Content::SetOverlay(content.Path());
    // The templates name these components, so they are registered before Popup is loaded.
    RegisterComponent<Frame, Caption, Row>();
    FrameLoop loop(UtcTime{});
    Owned<Scene> scene = Make<Scene>();
    const auto popup = Template::Load("Popup");

    for (auto _ : state) {
        Instantiate(*scene, popup)->Destroy();
        // Called in each round, so that freeing is part of the time and ended clones do not pile
        // up.
        FreeEndedObjects();
    }
    // The overlay outlasts this function unless it is taken back, and the folder is about to be
    // deleted.
    Content::SetOverlay({});
}
BENCHMARK(CloneHundredObjects)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Engine
