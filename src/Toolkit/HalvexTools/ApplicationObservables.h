#pragma once

#include "Engine/Core/FrameLoop.h"

/// The program's focus as streams. They tell nothing at the moment of subscribing.
namespace HalvexTools::ApplicationObservables {

/// True when the program gains the focus, false when it loses it.
inline const Engine::Subject<bool>& FocusChanged()
{
    return Engine::FrameLoop::OnFocus();
}

struct FocusLosses {
    template <class Callback>
    void Subscribe(Engine::BaseDisposable& owner, Callback callback) const
    {
        FocusChanged().Subscribe(owner, [callback = std::move(callback)](bool focused) mutable { callback(!focused); });
    }
};

/// The opposite of `FocusChanged`. For the real pause, in which frames stop, there is `FrameLoop::OnPause`.
inline FocusLosses PauseChanged()
{
    return {};
}

} // namespace HalvexTools::ApplicationObservables
