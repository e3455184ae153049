#pragma once

#include "Engine/Scene/SceneObject.h"

#include <functional>
#include <memory>
#include <optional>

namespace Engine {

class JsonValue;

/// A tree of scene objects with components, authored in a file of content/templates: see docs/templates.md. It is read
/// once and copied from then on. A described member `std::shared_ptr<const Template>` names one by its path.
/// Main thread only.
class Template {
public:
    /// "templates/ui/Popup.json", or "ui/Popup" for short. It stays loaded as long as the scene lasts. An error names
    /// the file, the place in it, and what would fit.
    static std::shared_ptr<const Template> Load(std::string_view path);

    ~Template();

    /// A copy that ends with `owner` at the latest. `pose` is in the world. `prepare` sees it whole, before any hook
    /// has run. The reference is empty if the owner or the parent had ended. After an error nothing stays behind.
    Ref<SceneObject> Instantiate(BaseDisposable& owner, SceneObject* parent, const std::optional<Pose>& pose = {},
                                 const std::function<void(SceneObject&)>& prepare = {}) const;

    /// A copy only to be looked at. It is in no scene, and none of its hooks ever runs.
    const SceneObject& Sample() const;

    /// The authored values of a component at the root, or else the first below it.
    template <class T>
    const T& GetComponent() const
    {
        return Sample().GetComponentInChildren<T>(Search::IncludeInactive);
    }

    /// The file's content, with all that it builds on worked in.
    const JsonValue& Description() const;

private:
    struct Data;

    explicit Template(const std::string& path);

    std::unique_ptr<const Data> _data;
    mutable Ref<SceneObject> _sample;
};

/// As a parameter: a template, a pointer to one, its path, or a link whose `GetAsset` gives it.
class AnyTemplate {
public:
    AnyTemplate(const Template& source) : _template(&source) {}
    /// Throws for null.
    AnyTemplate(std::shared_ptr<const Template> source);
    template <std::convertible_to<std::string_view> Text>
    AnyTemplate(const Text& path) : AnyTemplate(Template::Load(path))
    {
    }
    template <class Link>
    requires std::same_as<decltype(std::declval<const Link&>().GetAsset()), std::shared_ptr<const Template>>
    AnyTemplate(const Link& link) : AnyTemplate(link.GetAsset())
    {
    }

    const Template* operator->() const { return _template; }

private:
    std::shared_ptr<const Template> _loaded;
    const Template* _template;
};

/// Makes a copy that ends with `owner` at the latest, and gives its `View`: the component at the root, or else the
/// first below it. With a pose the copy stands there in the world, else where the template says, relative to its
/// parent.
template <class View = SceneObject>
Ref<View> Instantiate(BaseDisposable& owner, const AnyTemplate& source, const std::optional<Pose>& pose,
                      SceneObject* parent = nullptr)
{
    if constexpr (std::is_same_v<View, SceneObject>) {
        return source->Instantiate(owner, parent, pose);
    } else {
        Ref<View> view;
        source->Instantiate(owner, parent, pose, [&](SceneObject& root) {
            view = root.GetComponentInChildren<View>(Search::IncludeInactive);
        });
        return view;
    }
}

template <class View = SceneObject>
Ref<View> Instantiate(BaseDisposable& owner, const AnyTemplate& source, SceneObject* parent = nullptr)
{
    return Instantiate<View>(owner, source, std::nullopt, parent);
}

template <class View = SceneObject>
Ref<View> Instantiate(BaseDisposable& owner, const AnyTemplate& source, SceneObject& parent)
{
    return Instantiate<View>(owner, source, std::nullopt, &parent);
}

} // namespace Engine
