/*
 * Turns a template's name into one shared Template, and that into copies in the scene. Load keys a
 * table of weak pointers by the long path, so callers share a template while anyone holds it, and
 * a later call reads the file again. Instantiate fills a new root from the tree while it is
 * inactive and sets its active state last. Sample uses the same way below a parent that stays
 * inactive.
 */
#include "Engine/Scene/Template.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Scene/LoadedTemplates.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/TemplateFile.h"
#include "Engine/Scene/TemplateTree.h"

#include <fmt/format.h>

#include <algorithm>
#include <filesystem>

namespace Engine {
namespace {

// An expired entry stays here as an empty pointer until its path is loaded again, so readers have
// to lock and check.
std::unordered_map<std::string, std::weak_ptr<const Template>> loaded;
// The paths being read right now, outermost first. If A builds on B and B on A, the error shows "A
// > B > A".
std::vector<std::string> loading;

std::string LongFormOf(std::string_view path)
{
    return path.ends_with(".json") ? std::string(path) : fmt::format("templates/{}.json", path);
}

} // namespace

struct Template::Data {
    // The tree is built from the description, so it has to be declared after it.
    explicit Data(const std::string& path)
        : name(std::filesystem::path(path).stem()), description(ReadTemplateFile(path)), tree(path, description)
    {
    }

    std::string name;
    JsonValue description;
    TemplateTree tree;
};

Template::Template(const std::string& path) : _data(std::make_unique<Data>(path)) {}

Template::~Template() = default;

std::shared_ptr<const Template> Template::Load(std::string_view name)
{
    const std::string path = LongFormOf(name);
    if (auto known = loaded[path].lock())
        return known;
    if (std::ranges::count(loading, path) > 0)
        throw JsonError(fmt::format("A template needs itself: {} > {}", fmt::join(loading, " > "), path));

    loading.push_back(path);
    const ScopeExit done([] { loading.pop_back(); });
    const std::shared_ptr<const Template> read(new Template(path));
    loaded[path] = read;
    // The function does nothing when called: its capture is what keeps the template.
    if (Scene* scene = Scene::CurrentOrNull())
        scene->AddCleanUp([keptUntilThen = read] {});
    return read;
}

Ref<SceneObject> Template::Instantiate(BaseDisposable& owner, SceneObject* parent, const std::optional<Pose>& pose,
                                       const std::function<void(SceneObject&)>& prepare) const
{
    SceneObject& root = SceneObject::Create(_data->name, parent);
    root.EndWith(owner);
    if (root.Disposed())
        return {};

    root.SetActive(false); // which holds the hooks back until all is there
    try {
        _data->tree.Fill(root);
        if (pose)
            root.SetPose(*pose);
        if (prepare)
            prepare(root);
    } catch (...) {
        root.Destroy();
        throw;
    }
    root.SetActive(_data->tree.IsRootActive());
    return root;
}

const SceneObject& Template::Sample() const
{
    if (!_sample) {
        Scene& scene = Scene::Current();
        SceneObject& shelf = SceneObject::CreateLoose("Sample");
        shelf.SetActive(false);
        shelf.EndWith(scene);
        // The root gets its authored active state here too, so it is the inactive shelf that keeps
        // the hooks from running.
        _sample = Instantiate(scene, &shelf);
    }
    return *_sample;
}

const JsonValue& Template::Description() const
{
    return _data->description;
}

std::vector<std::shared_ptr<const Template>> LoadedTemplates()
{
    std::vector<std::shared_ptr<const Template>> all;
    for (const auto& [path, known] : loaded)
        if (auto inUse = known.lock())
            all.push_back(std::move(inUse));
    return all;
}

AnyTemplate::AnyTemplate(std::shared_ptr<const Template> source) : _loaded(std::move(source)), _template(_loaded.get())
{
    if (!_template)
        throw std::invalid_argument("A template is to be instantiated, but none is named");
}

} // namespace Engine
