/*
 * Times canvas frames in three cases: nothing changes, one row moves, or the whole popup is made
 * anew. The popup writes its own templates to a temporary folder, lays them over the content and
 * instantiates them. The shared measuring function applies a change and runs a frame in each
 * iteration, so the clock covers both, and the quiet case shows what the other two add.
 */
#include "AllocationCounter.h"

#include "Engine/Canvas/CanvasComponents.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"

#include <benchmark/benchmark.h>
#include <fmt/core.h>

namespace Engine {
namespace {

/// A canvas of 100 objects: a column of 33 buttons, each a row with an icon and a label.
class Popup {
public:
    Popup()
    {
        WriteFile(_content.Path() / "templates/Row.json", R"({"RectTransform": {"sizeDelta": [900, 56]}, "Button": {},
            "Image": {"sprite": "sprites/ui/card.png"}, "HorizontalLayout": {"fitsChildren": true}, "children": {
                "Icon": {"RectTransform": {"sizeDelta": [48, 48]}, "Image": {"sprite": "sprites/icons/Gem.png"}},
                "Label": {"Text": {"text": "Build the second cell", "style": "button_small"}}}})");
        // The rows become one JSON list of children, with a comma before each but the first:
        // "Row0": {"base": "Row"},"Row1": {"base": "Row"} and so on. With three objects to a row,
        // 33 rows and the root make 100.
        std::string rows;
        for (int i = 0; i < 33; ++i)
            rows += fmt::format(R"({}"Row{}": {{"base": "Row"}})", i > 0 ? "," : "", i);
        WriteFile(_content.Path() / "templates/Popup.json",
                  R"({"Canvas": {}, "VerticalLayout": {}, "children": {)" + rows + "}}");
        // The overlay has to be set before the popup is opened, for its templates exist only in
        // this folder.
        Content::SetOverlay(_content.Path());
        RegisterCanvasComponents();
        Reopen();
        // The first frame is run here, so that the first layout of the popup is not measured.
        RunFrame();
    }

    ~Popup()
    {
        // Left to the members' own order, the canvas system would be destroyed before the scene.
        // Disposing the scene here lets its objects go while that system still exists.
        _scene->Dispose();
        Content::SetOverlay({});
    }

    void Reopen()
    {
        // The first call comes from the constructor and finds no older popup to destroy.
        if (_root)
            _root->Destroy();
        _root = Instantiate(*_scene, "Popup");
    }

    SceneObject& Root() const { return *_root; }

    /// With all that comes before the graphics card.
    void RunFrame()
    {
        _loop.RunFrame(1 / 60.0);
        benchmark::DoNotOptimize(_canvases->ScreenBatch().version);
    }

private:
    const TemporaryFolder _content;
    FrameLoop _loop{{}};
    const Owned<Input> _input = Make<Input>();
    const Owned<Scene> _scene = Make<Scene>();
    const Owned<CanvasSystem> _canvases = Make<CanvasSystem>();
    Ref<SceneObject> _root;
};

template <class Change>
void MeasureFrames(benchmark::State& state, Change change)
{
    Popup popup;
    const AllocationCounter allocations;
    for (auto _ : state) {
        change(popup);
        popup.RunFrame();
    }
    allocations.Report(state);
}

void CanvasQuietFrame(benchmark::State& state)
{
    MeasureFrames(state, [](Popup&) {});
}
BENCHMARK(CanvasQuietFrame)->Unit(benchmark::kMicrosecond);

void CanvasMovingFrame(benchmark::State& state)
{
    MeasureFrames(state, [](Popup& popup) {
        SceneObject& row = *popup.Root().Children().front();
        // Negating gives the row another position without letting it drift away over many
        // iterations: 100 becomes -100, and then 100 again.
        row.SetLocalPosition(-row.LocalPosition());
    });
}
BENCHMARK(CanvasMovingFrame)->Unit(benchmark::kMicrosecond);

void CanvasOpenPopup(benchmark::State& state)
{
    MeasureFrames(state, [](Popup& popup) { popup.Reopen(); });
}
BENCHMARK(CanvasOpenPopup)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Engine
