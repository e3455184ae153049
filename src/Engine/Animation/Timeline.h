#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/PoseKey.h"
#include "Engine/Scene/Links.h"

namespace Engine {

/// A scripted scene, authored in its template: see docs/animation.md. How its objects look follows from its time alone,
/// so it can be shown at any moment. It shows its first pose when it is created, and holds its last at the end.
class Timeline final : public Component {
public:
    struct Move {
        Ref<SceneObject> Target;
        std::vector<PoseKey> Keys;

        void AfterRead() { track = BakeTrack(Keys); }
        NodeTrack track;
        BOOST_DESCRIBE_CLASS(Move, (), (Target, Keys), (), ())
    };

    /// An object is active during its spans, and inactive outside of them.
    struct Activation {
        Ref<SceneObject> Target;
        float From = 0;
        /// Left out: for good.
        std::optional<float> To;
        BOOST_DESCRIBE_CLASS(Activation, (), (Target, From, To), (), ())
    };

    /// Plays a state of an animator, which the timeline disables and poses itself. Between its spans an animator holds
    /// the pose where the last one ended; before them, the one where the first begins.
    struct Animation {
        Ref<Animator> Target;
        std::string State;
        float From = 0;
        float To = 0;
        float Speed = 1;
        /// Of its progress, so that wheels slow down with their bus.
        Engine::Ease Ease = Engine::Ease::Linear;
        BOOST_DESCRIBE_CLASS(Animation, (), (Target, State, From, To, Speed, Ease), (), ())
    };

    /// Only playing makes a call. Setting the time and evaluating make none.
    struct Cue {
        float At = 0;
        Callback Call;
        BOOST_DESCRIBE_CLASS(Cue, (), (At, Call), (), ())
    };

    /// On from its time; from the start if it has ended. It advances by game time, while it runs.
    void Play();
    /// Leaves all as it stands, and sets the time back to zero.
    void Stop();
    bool IsPlaying() const { return static_cast<bool>(_playing); }

    /// Seconds. At the end it is exactly the duration. Setting it shows nothing before the next frame or `Evaluate`.
    float Time() const { return _time; }
    void SetTime(float seconds);

    /// Until the last thing on it ends, and at least `_duration`.
    float Duration() const;

    /// Shows the moment of its time, now.
    void Evaluate();

    /// Checks what a template has written.
    void AfterRead();

private:
    void OnCreated() override { Evaluate(); }
    void Step();
    bool IsActiveNow(const SceneObject& target) const;
    void Show(const Animation& animation) const;

    std::vector<Move> _moves;
    std::vector<Activation> _activations;
    std::vector<Animation> _animations;
    std::vector<Cue> _cues;
    float _duration = 0;
    BOOST_DESCRIBE_CLASS(Timeline, (Component), (), (),
                         (_moves, _activations, _animations, _cues, _duration, Play, Stop))

    float _time = 0;
    Owned<BaseDisposable> _playing{*this};
};

} // namespace Engine
