/*
 * Makes the owner on first use and again after a `Dispose`; a disposed component returns itself.
 */
#include "Game/Services/Screens/DisposableComponent.h"

namespace Game {

BaseDisposable& DisposableComponent::Disposables()
{
    if (Disposed())
        return *this;
    if (!_disposables)
        _disposables = Make<BaseDisposable>();
    return *_disposables;
}

} // namespace Game
