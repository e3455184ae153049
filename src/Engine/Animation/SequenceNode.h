#pragma once

#include "Engine/Animation/TweenNode.h"

#include <vector>

namespace Engine {

/// What stands behind a `Sequence`. Private to this folder.
class SequenceNode final : public TweenNode {
public:
    SequenceNode() : TweenNode(0, Ease::Linear) {}

    void Append(TweenNode& tween);
    void Join(TweenNode& tween) { Insert(_lastAppendedAt, tween); }
    void Insert(double at, TweenNode& tween);

    /// Works out its length anew.
    void Measure();

private:
    struct Entry {
        double start;
        double end;
        Ref<TweenNode> tween;
    };

    void Show(double seconds, Callbacks callbacks) override;
    void PlayForward(Callbacks callbacks);
    void PlayBack();
    void OnDispose() override;

    /// By their start, then in the order of coming.
    std::vector<Entry> _entries;
    double _lastAppendedAt = 0;
    double _shown = -1;
};

} // namespace Engine
