#pragma once

#include "Engine/Core/FrameLoop.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Turns all the changes of a frame into one write at its end. What is unwritten when the owner ends is written then.
/// It is a member of its owner.
class DeferredSave {
public:
    DeferredSave(BaseDisposable& owner, std::function<void()> write) : _write(std::move(write))
    {
        FrameLoop::At(FramePoint::Save).Subscribe(owner, [this] { SaveIfDirty(); });
        owner.AddCleanUp([this] { SaveIfDirty(); });
    }
    DeferredSave(const DeferredSave&) = delete;

    void MarkDirty() { _isDirty = true; }

    void SaveNow()
    {
        _write();
        _isDirty = false;
    }

private:
    void SaveIfDirty()
    {
        if (_isDirty)
            SaveNow();
    }

    std::function<void()> _write;
    bool _isDirty = false;
};

} // namespace Game
