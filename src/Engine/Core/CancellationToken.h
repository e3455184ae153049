#pragma once

#include "Engine/Core/Ref.h"

#include <functional>

namespace Engine {

/// Is told when a token is cancelled.
class CancelListener : public Link {
public:
    /// It has left the token's list when this is called.
    virtual void OnCancelled() = 0;

protected:
    ~CancelListener() = default;
};

/// Cancelled when the object that gave it has ended; it may outlive that object. An empty token is never cancelled.
/// Among the parameters of a coroutine, it ends that coroutine. Main thread only.
class CancellationToken {
public:
    CancellationToken() = default;
    explicit CancellationToken(const BaseDisposable& source) : _source(source), _hasSource(true) {}

    bool CanBeCancelled() const { return _hasSource; }
    bool IsCancelled() const { return _hasSource && !_source; }
    void ThrowIfCancelled() const;

    /// Runs the callback when the token is cancelled, or at once if it is, unless `owner` has ended before.
    void OnCancelled(BaseDisposable& owner, std::function<void()> callback) const;

    /// Does nothing if the token is cancelled already.
    void AddListener(CancelListener& listener) const;

private:
    Ref<const BaseDisposable> _source;
    bool _hasSource = false;
};

} // namespace Engine
