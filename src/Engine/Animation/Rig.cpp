/*
 * Ties the tracks of a controller's clips to scene objects and carries blended poses over to them.
 * Each object gets one joint index, which `_targets`, `_rest`, the masks and the postures share.
 * The constructor settles these indices; after that, `Sample` mixes clips into a posture without
 * touching the scene, and `Show` writes the posture to the objects.
 */
#include "Engine/Animation/Rig.h"

#include "Engine/Core/Log.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {
namespace {

template <class T>
void Approach(T& value, const Keyframes<T>& keys, float seconds, float weight)
{
    // A track without keys for this channel leaves the value alone. A weight below 1 starts from
    // what is there already: 0.25 goes a quarter of the way to the clip.
    if (!keys.IsEmpty())
        value = weight >= 1 ? keys.At(seconds) : Lerp(value, keys.At(seconds), weight);
}

} // namespace

Rig::Rig(const AnimatorController& controller, SceneObject& root, ModelView* view)
{
    for (const AnimatorController::UsedClip& used : controller.usedClips) {
        // Added before it is tied, because tying works on `_clips.back()`, and because a clip that
        // fails must still take up its index among the used clips.
        _clips.push_back({&used.clip});
        try {
            if (used.paths.empty())
                TieFromModel(used.clip.name, view);
            else
                TieAuthored(used, root);
        } catch (...) {
            Log::Failure(fmt::format("Animating '{}' by {}", root.Path(), controller.source));
        }
    }
}

void Rig::TieAuthored(const AnimatorController::UsedClip& used, SceneObject& root)
{
    for (const NodeTrack& track : used.clip.tracks) {
        SceneObject& object = root.Find(used.paths[track.node]);
        // The rest pose is the object's pose at this moment, whereas clips of a model take it from
        // the model's node.
        Tie(track, object, {object.LocalPosition(), object.LocalRotation(), object.LocalScale()});
    }
}

void Rig::TieFromModel(const std::string& clipName, ModelView* view)
{
    if (!view)
        throw std::runtime_error(fmt::format("There is no ModelView on or below it to have the clip '{}'", clipName));
    // A view may be given its model later.
    const Model* model = view->GetModelOrNull();
    if (!model)
        return;

    // Replaces the controller's clip in this entry, so that `Clip` and the tied tracks speak of
    // the same one.
    _clips.back().clip = &model->FindClip(clipName);
    for (const NodeTrack& track : _clips.back().clip->tracks) {
        const ModelNode& node = model->Nodes()[track.node];
        if (SceneObject* object = view->NodeOrNull(track.node))
            Tie(track, *object, {node.position, node.rotation, node.scale});
    }
}

// Clips that move the same object share its joint, and the first to name it decides its rest pose.
void Rig::Tie(const NodeTrack& track, SceneObject& object, const Joint& rest)
{
    const auto known = std::ranges::find_if(_targets, [&](const Target& target) { return target.object == &object; });
    // For an unknown object this is the size of `_targets`, which is just the index that the new
    // target gets.
    const size_t joint = known - _targets.begin();
    if (known == _targets.end()) {
        _targets.push_back({object});
        _rest.push_back(rest);
    }
    // Gathered over the clips, since `Show` does not know which of them went into a posture.
    _targets[joint].moves |= !track.position.IsEmpty();
    _targets[joint].turns |= !track.rotation.IsEmpty();
    _targets[joint].scales |= !track.scale.IsEmpty();
    _clips.back().tracks.push_back({&track, joint});
}

std::vector<bool> Rig::JointsBelow(const std::vector<std::string>& mask, SceneObject& root) const
{
    // Without a mask each joint belongs to the layer, and the loop below has nothing to do.
    std::vector<bool> joints(_targets.size(), mask.empty());
    for (const std::string& name : mask) {
        const SceneObject* top = root.FindDescendantOrNull(name);
        if (!top && !_targets.empty())
            Log::Error("The mask of an animator names '{}', but there is no such node below '{}'", name, root.Path());
        for (size_t joint = 0; top && joint < _targets.size(); ++joint)
            if (_targets[joint].object && _targets[joint].object->IsBelow(*top))
                joints[joint] = true;
    }
    return joints;
}

void Rig::Sample(size_t clip, float share, float weight, const std::vector<bool>& joints, Posture& posture) const
{
    // Half of a clip of 3 seconds is sampled at 1.5.
    const float seconds = share * Clip(clip).duration;
    for (const auto& [track, joint] : _clips[clip].tracks) {
        if (!joints[joint])
            continue;
        Approach(posture[joint].position, track->position, seconds, weight);
        Approach(posture[joint].rotation, track->rotation, seconds, weight);
        Approach(posture[joint].scale, track->scale, seconds, weight);
    }
}

void Rig::Show(const Posture& posture) const
{
    for (size_t joint = 0; joint < _targets.size(); ++joint) {
        const Target& target = _targets[joint];
        if (!target.object)
            continue;
        // An object that clips only turn keeps the position and scale that others give it.
        if (target.moves)
            target.object->SetLocalPosition(posture[joint].position);
        if (target.turns)
            target.object->SetLocalRotation(posture[joint].rotation);
        if (target.scales)
            target.object->SetLocalScale(posture[joint].scale);
    }
}

} // namespace Engine
