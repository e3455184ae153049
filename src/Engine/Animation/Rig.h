#pragma once

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Core/Ref.h"

namespace Engine {

class ModelView;
class SceneObject;

/// The clips of a controller, tied to the objects that they move in one place of the scene. Private to this folder.
class Rig {
public:
    struct Joint {
        Vector3 position;
        Quaternion rotation;
        Vector3 scale;
    };

    /// A joint for each object that some clip moves.
    using Posture = std::vector<Joint>;

    /// A clip or an object that is missing is an error in the log, and moves nothing.
    Rig(const AnimatorController& controller, SceneObject& root, ModelView* view);

    /// By its index among the controller's used clips.
    const ModelClip& Clip(size_t clip) const { return *_clips[clip].clip; }

    const Posture& Rest() const { return _rest; }

    /// For each joint, whether a layer with this mask moves it.
    std::vector<bool> JointsBelow(const std::vector<std::string>& mask, SceneObject& root) const;

    /// Takes the joints that the clip has tracks for towards its pose at that share of its length.
    void Sample(size_t clip, float share, float weight, const std::vector<bool>& joints, Posture& posture) const;

    /// Writes only what some clip moves.
    void Show(const Posture& posture) const;

private:
    struct Target {
        Ref<SceneObject> object;
        bool moves = false;
        bool turns = false;
        bool scales = false;
    };

    struct TiedTrack {
        const NodeTrack* track;
        size_t joint;
    };

    struct TiedClip {
        const ModelClip* clip;
        std::vector<TiedTrack> tracks;
    };

    void TieAuthored(const AnimatorController::UsedClip& used, SceneObject& root);
    void TieFromModel(const std::string& clipName, ModelView* view);
    void Tie(const NodeTrack& track, SceneObject& object, const Joint& rest);

    std::vector<TiedClip> _clips;
    std::vector<Target> _targets;
    Posture _rest;
};

} // namespace Engine
