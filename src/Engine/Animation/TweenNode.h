#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Subject.h"

namespace Engine {

class SequenceNode;

/// What stands behind a `Tween`: its time, loops and callbacks. A derived class shows one moment of one loop.
/// Private to this folder.
class TweenNode : public BaseDisposable {
public:
    /// Gives a new tween to its owner, and lets it play.
    static TweenNode& Start(BaseDisposable& owner, Owned<TweenNode> node);

    TweenNode(float loopSeconds, Ease defaultEase);

    bool IsPlaying() const { return !_completed && !Disposed(); }
    bool IsNested() const { return _parent != nullptr; }
    bool IsEndless() const { return _loops == Tween::Endless; }
    bool BelongsTo(const BaseDisposable& owner) const { return _owner == &owner; }

    double Duration() const;
    double DurationWithDelay() const { return _delay + Duration(); }
    double Elapsed() const;

    void Step();
    void Complete(Callbacks callbacks);
    void Restart();
    void SetElapsed(double seconds);

protected:
    /// Once, before it is first shown.
    virtual void Begin() {}

    /// `seconds` counts from the start of the loop. Below zero means before it, and it may lie beyond the end.
    virtual void Show(double seconds, Callbacks callbacks);

    /// The eased share of the way.
    float ProgressAt(double seconds) const;

    void OnDispose() override;

private:
    friend class Tween;
    friend class SequenceNode;

    /// `time` includes the delay. An error goes to the log, and kills the tween.
    void GoTo(double time, Callbacks callbacks);
    void Travel(Callbacks callbacks);
    bool EnterLoop(int64_t loop, Callbacks callbacks);
    int64_t LoopAt(double seconds) const;
    bool RunsBackwards() const { return _loopType == LoopType::Yoyo && _loop % 2 == 1; }
    void Finish(Callbacks callbacks);
    void TellLengthChanged();

    /// Whether a callback has killed this tween, or sent it elsewhere, since the move with that number began.
    bool WasOvertaken(unsigned move) const { return move != _moves || Disposed(); }

    double _time = 0;
    double _delay = 0;
    double _loopSeconds;
    int64_t _loop = 0;
    int _loops = 1;
    unsigned _moves = 0;
    LoopType _loopType = LoopType::Restart;
    Ease _ease;
    Ease _defaultEase;
    bool _unscaled = false;
    bool _kept = false;
    bool _begun = false;
    bool _completing = false;
    bool _completed = false;
    /// A sequence kills its tweens when it ends.
    SequenceNode* _parent = nullptr;
    const BaseDisposable* _owner = nullptr;
    std::function<float(float)> _curve;
    Subject<> _onComplete{*this};
    Link _waiting;
};

} // namespace Engine
