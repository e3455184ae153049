/*
 * Finds components in the scene by class, and shares one search among all callers instead of
 * walking the scene for each question. NoticedOfClass registers a class when it is first asked
 * for, and Renew fills the lists of all registered classes in one pass. A search in frame 100
 * serves until frame 114, so a component created since then may be missing.
 */
#include "Support/Player/Sight.h"

#include "Engine/Core/Clock.h"
#include "Engine/Scene/Scene.h"

#include <deque>

namespace Game::Sight {
namespace {

constexpr int FramesOfAGlance = 15;

struct Class {
    const std::type_info* type;
    std::vector<Ref<Component>> views{};
};

/// The last search, for all classes that were ever asked for.
struct Glance {
    Ref<Scene> scene;
    int64_t frame = 0;
    // A deque keeps its elements in place when it grows at the end, so lists handed out earlier
    // stay valid, though Renew replaces their contents.
    std::deque<Class> classes;

    bool IsRecent() const { return scene && Clock::FrameNumber() - frame < FramesOfAGlance; }

    void Renew()
    {
        scene = Scene::Current();
        frame = Clock::FrameNumber();
        std::vector<const std::type_info*> types;
        for (Class& each : classes) {
            each.views.clear();
            types.push_back(each.type);
        }
        // The exact class has to match: a component of a derived class is not listed under its
        // base.
        for (Component* component : scene->FindComponents<Component>())
            if (const auto type = std::find(types.begin(), types.end(), &typeid(*component)); type != types.end())
                classes[type - types.begin()].views.emplace_back(component);
    }
};

} // namespace

const std::vector<Ref<Component>>& NoticedOfClass(const std::type_info& type)
{
    static Glance glance;
    const auto known = std::ranges::find(glance.classes, &type, &Class::type);
    const bool isNew = known == glance.classes.end();
    const Class& wanted = isNew ? glance.classes.emplace_back(Class{&type}) : *known;
    if (isNew || !glance.IsRecent())
        glance.Renew();
    return wanted.views;
}

} // namespace Game::Sight
