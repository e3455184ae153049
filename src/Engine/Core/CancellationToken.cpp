/*
 * Lets code run when the object behind a token ends. A callback is linked twice, as a child of its
 * owner and as a listener of the token's source, and whichever ends first deletes it.
 */
#include "Engine/Core/CancellationToken.h"

#include "Engine/Core/Cancelled.h"
#include "Engine/Core/Log.h"

namespace Engine {
namespace {

/// Frees itself with the token or with its owner, whichever ends first.
class CancelCallback final : public Child, public CancelListener {
public:
    explicit CancelCallback(std::function<void()> callback) : _callback(std::move(callback)) {}

    void End() override { delete this; }

    void OnCancelled() override
    {
        // Moved out first, since the callback must outlive the listener that held it.
        const std::function<void()> callback = std::move(_callback);
        delete this;
        Guarded("A cancellation callback", callback);
    }

private:
    std::function<void()> _callback;
};

} // namespace

void CancellationToken::ThrowIfCancelled() const
{
    if (IsCancelled())
        throw Cancelled();
}

void CancellationToken::OnCancelled(BaseDisposable& owner, std::function<void()> callback) const
{
    // An empty token can never be cancelled, so there is nothing to wait for.
    if (!CanBeCancelled() || owner.Disposed())
        return;
    auto* listener = new CancelCallback(std::move(callback));
    owner.AddChild(*listener);
    // Called directly, for the source is gone and `AddListener` would do nothing.
    if (IsCancelled())
        listener->OnCancelled();
    else
        AddListener(*listener);
}

void CancellationToken::AddListener(CancelListener& listener) const
{
    if (_source)
        listener.JoinBefore(_source->_cancelListeners);
}

} // namespace Engine
