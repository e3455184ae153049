#pragma once

#include "Engine/Animation/AnimatorParameter.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

#include <memory>
#include <vector>

namespace Engine {

class Frustum;
class ModelView;
struct AnimatorController;
struct ModelClip;

/// What an animator does while the camera does not see its model.
enum class AnimatorCulling { AlwaysAnimate, SkipPose, CullCompletely };
BOOST_DESCRIBE_ENUM(AnimatorCulling, AlwaysAnimate, SkipPose, CullCompletely)

/// Moves the nodes of the first `ModelView` on or below its object, by a controller from content/animators. Without a
/// controller each clip of the model is a state, and `_clip` is the one that plays. See docs/animation.md.
///
/// It advances at `FramePoint::Animation` while it runs; all else also works while it does not. Deactivating its object
/// resets states and parameters, so what comes out of a pool begins anew. Disabling only the animator does not.
class Animator final : public Component {
public:
    Animator();
    /// "animators/Prisoner.json".
    explicit Animator(const std::string& controller);
    /// Without a controller.
    Animator(std::string clip, bool loop);
    ~Animator() override;

    // A parameter that the controller does not have gives one warning, and reads as zero.

    void SetBool(const NameHash& name, bool value) { Set(name, value); }
    void SetInt(const NameHash& name, int value) { Set(name, value); }
    void SetFloat(const NameHash& name, float value) { Set(name, value); }
    /// It stays set until a transition takes it.
    void SetTrigger(const NameHash& name) { Set(name, 1); }

    bool GetBool(const NameHash& name) { return Get(name) != 0; }
    int GetInt(const NameHash& name) { return static_cast<int>(Get(name)); }
    float GetFloat(const NameHash& name) { return static_cast<float>(Get(name)); }

    /// In the controller's order.
    const std::vector<AnimatorParameter>& Parameters();

    // The states of the first layer. A state is current from the moment it begins to fade in.

    NameHash CurrentState();
    bool IsInState(const NameHash& state) { return CurrentState() == state; }

    /// Rounds since the state began: it counts on beyond 1, whether the state loops or not.
    float NormalizedTime();

    /// Seconds for one round, leaving aside the animator's speed. Throws if there is no such state, as does `Play`.
    float StateLength(const NameHash& state);

    /// Jumps into a state, without a fade and without events. It shows at the next advance.
    void Play(const NameHash& state, float normalizedTime = 0);

    /// Lets time pass now, with transitions and events, and shows the pose whether it is seen or not.
    /// Zero seconds only show the pose.
    void Advance(float seconds);

    /// Back to the first states, and all parameters to zero.
    void Rebind();

    /// Those that the states use.
    std::vector<const ModelClip*> Clips();

    void SetSpeed(float speed) { _speed = speed; }

    void SetCulling(AnimatorCulling culling) { _culling = culling; }

private:
    friend class AnimationSystem;
    struct Machine;

    struct Turn : Link {
        explicit Turn(Animator& animator) : animator(animator) {}
        Animator& animator;
    };

    void OnEnabled() override;
    void OnDisabled() override;

    /// Made at first need, when the model's nodes and the rest of the template exist.
    Machine& GetMachine();
    void FollowModel();

    /// `view` is null if there is no camera.
    void Step(float seconds, const Frustum* view);
    bool IsSeenIn(const Frustum* view) const;
    void Run(float seconds, bool showPose);

    AnimatorParameter* FindParameterOrWarn(const NameHash& name);
    void Set(const NameHash& name, double value);
    double Get(const NameHash& name);
    bool IsFirstWarningAbout(const NameHash& name);

    std::shared_ptr<const AnimatorController> _controller;
    std::string _clip;
    bool _loop = true;
    float _speed = 1;
    AnimatorCulling _culling = AnimatorCulling::SkipPose;
    BOOST_DESCRIBE_CLASS(Animator, (Component), (), (), (_controller, _clip, _loop, _speed, _culling))

    std::unique_ptr<Machine> _machine;
    Ref<ModelView> _view;
    std::vector<NameHash> _warnedAbout;
    Turn _turn{*this};
};

} // namespace Engine
