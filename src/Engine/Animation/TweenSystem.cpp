/*
 * Steps all playing tweens once a frame, after resuming the coroutines whose tweens were killed
 * since. The list holds references that do not own, so ended tweens leave empty entries, which are
 * swept out behind the loop.
 */
#include "Engine/Animation/TweenSystem.h"

#include "Engine/Animation/TweenNode.h"
#include "Engine/Core/FrameLoop.h"

namespace Engine {

TweenSystem::TweenSystem()
{
    FrameLoop::At(FramePoint::Tweens).Subscribe(*this, [this] { Step(); });
}

std::vector<Ref<TweenNode>> TweenSystem::TweensOf(const BaseDisposable& owner) const
{
    std::vector<Ref<TweenNode>> found;
    for (const Ref<TweenNode>& tween : _playing)
        if (tween && tween->BelongsTo(owner) && !tween->IsNested())
            found.push_back(tween);
    return found;
}

void TweenSystem::Step()
{
    // What callbacks and coroutines make from here on begins in the next frame.
    const size_t count = _playing.size();
    VisitMembers<Wait>(_waitingForKilled, [](Wait& wait) { wait.Resume(); });

    bool someLeave = false;
    for (size_t i = 0; i < count; ++i) {
        // Read by index, because a callback may start tweens, and the growing vector would
        // invalidate iterators.
        TweenNode* tween = _playing[i].Get();
        // A nested tween gets its time from its sequence; stepping it here too would move it
        // twice.
        if (!tween || tween->IsNested())
            someLeave = true;
        else if (tween->IsPlaying())
            tween->Step();
    }
    if (someLeave)
        std::erase_if(_playing, [](const Ref<TweenNode>& tween) { return !tween || tween->IsNested(); });
}

void TweenSystem::OnDispose()
{
    for (const Ref<TweenNode>& tween : _playing)
        if (tween)
            tween->Dispose();
    // No further step will wake these. It comes after the disposals, as they may add to this list.
    while (!_waitingForKilled.IsAlone())
        static_cast<Wait&>(_waitingForKilled.Next()).Cancel();
}

} // namespace Engine
