#pragma once

#include "Engine/Core/CancellationToken.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// A view that can let go of what it holds, and be built again. What should last as long as the view itself is tied to
/// `*this`, as in any component.
class DisposableComponent : public Component {
public:
    /// The owner for subscriptions, tweens and objects that last until the next `Dispose`.
    BaseDisposable& Disposables();
    CancellationToken DisposeToken() { return Disposables().Token(); }

    template <class T>
    T& AddToDisposables(Owned<T> object)
    {
        return Disposables().AddDisposable(std::move(object));
    }

    /// Ends what belongs to `Disposables`. The component lives on: `Destroy` ends that, and calls this on the way.
    virtual void Dispose() { _disposables.Reset(); }

protected:
    void OnDestroyed() override { Dispose(); }

private:
    Owned<BaseDisposable> _disposables{*this};

    BOOST_DESCRIBE_CLASS(DisposableComponent, (Component), (), (), ())
};

} // namespace Game
