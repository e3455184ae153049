/*
 * Counts the dissolving actors in each trigger and, whenever one enters or leaves, tweens all the
 * models to the largest factor among the occupied triggers. `OnCreated` first fills in the models
 * and triggers that were left out, then sizes the counters and subscribes. Settings and counters
 * share an index, so the settings must not be reordered afterwards.
 */
#include "Game/Services/Effects/MeshDissolveBehaviour.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Effects/IMeshDissolvingActor.h"

namespace Game {

namespace {

/// The usual camera looks north and down: each metre of height hides so much of the ground behind it.
constexpr float HiddenByAMetre = 0.8f;
/// Whoever shows from here up is not lost.
constexpr float ChestHeight = 0.9f;
/// Faint enough to make him out through it, and solid enough to see what it is.
constexpr float UsualFactor = 0.65f;

} // namespace

void MeshDissolveBehaviour::OnCreated()
{
    if (_renderers.empty())
        for (ModelView* model : Object().GetComponentsInChildren<ModelView>())
            _renderers.emplace_back(model);
    // Needs the models from the step above, whose bounds give the triggers their place.
    if (_collidersSettings.empty())
        for (const Ref<ModelView>& model : _renderers)
            AddTriggerBehind(model->WorldBounds());

    _previousFactor = _defaultDissolveFactor;
    _actorsInside.resize(_collidersSettings.size());
    for (size_t index = 0; index < _collidersSettings.size(); ++index) {
        const Collider& trigger = *_collidersSettings[index].Collider;
        trigger.OnTriggerEnter.Subscribe(Disposables(), [this, index](Collider& other) { Count(index, other, 1); });
        trigger.OnTriggerExit.Subscribe(Disposables(), [this, index](Collider& other) { Count(index, other, -1); });
    }
}

void MeshDissolveBehaviour::AddTriggerBehind(const Bounds& model)
{
    // With its top at 4 metres and a depth of 2, a model hides (4 - 0.9) * 0.8 = 2.48 metres. The
    // trigger is then 1 + 2.48 = 3.48 deep, from the middle of the model northwards. A top at 0.9
    // or lower gives no trigger.
    const float hidden = (model.Max().y - ChestHeight) * HiddenByAMetre;
    if (hidden <= 0)
        return;
    SceneObject& ground = SceneObject::Create("Behind", &Object());
    ground.SetPose({{model.center.x, 0, model.center.z + (model.size.z / 2 + hidden) / 2}, {}});
    auto& trigger = ground.AddComponent<BoxCollider>();
    // The new object inherits the scale of its parent, which would otherwise stretch the size a
    // second time.
    trigger.SetSize(Vector3(model.size.x, 1, model.size.z / 2 + hidden) / ground.Scale());
    trigger.SetTrigger(true);
    _collidersSettings.push_back({trigger, UsualFactor});
}

void MeshDissolveBehaviour::Count(size_t setting, const Collider& other, int change)
{
    if (!other.Object().GetComponentOrNull<IMeshDissolvingActor>())
        return;

    // An exit whose entry was not counted must not push the number below zero.
    _actorsInside[setting] = std::max(_actorsInside[setting] + change, 0);
    _dissolveTween.Kill();
    // Starts from the factor applied last, so that turning back in the middle of a fade makes no
    // jump.
    _dissolveTween = Tweens::Between(*this, _previousFactor, TargetFactor(), _dissolveDuration,
                                     [this](float factor) { Apply(factor); });
}

float MeshDissolveBehaviour::TargetFactor() const
{
    std::optional<float> largest;
    for (size_t index = 0; index < _collidersSettings.size(); ++index)
        if (_actorsInside[index] > 0)
            largest = std::max(largest, std::optional(_collidersSettings[index].DissolveFactor));
    return largest.value_or(_defaultDissolveFactor);
}

void MeshDissolveBehaviour::Apply(float factor)
{
    _previousFactor = factor;
    for (const Ref<ModelView>& model : _renderers)
        if (model)
            model->SetDissolve(factor);
}

} // namespace Game
