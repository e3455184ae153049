/*
 * Carries out the end of an object: its references are emptied, its listeners told, its children
 * ended. Children and listeners are links in its lists, and the helpers here allocate themselves
 * and delete themselves when called. Each is taken out of its list before it is called, so the
 * loops in `Dispose` always move on. `Tie` is in two lists at once, the owner's children and the
 * object's listeners, so that either end can remove it.
 */
#include "Engine/Core/BaseDisposable.h"

#include "Engine/Core/CancellationToken.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/TypeName.h"

#include <stdexcept>

namespace Engine {
namespace {

class CleanUp final : public Child {
public:
    explicit CleanUp(std::function<void()> code) : _code(std::move(code)) {}

    void End() override
    {
        // Moved to a local, because `delete this` destroys the member before the code runs.
        const std::function<void()> code = std::move(_code);
        delete this;
        code();
    }

private:
    std::function<void()> _code;
};

void EndChild(Child& child)
{
    child.Leave();
    Guarded("Ending a child", [&] { child.End(); });
}

} // namespace

/// Stands for an object among the children of another, and frees itself when either of the two ends.
class BaseDisposable::Tie final : public Child, public CancelListener {
public:
    Tie(BaseDisposable& object, Owned<BaseDisposable> memory) : _object(object), _memory(std::move(memory))
    {
        _object.Token().AddListener(*this);
    }

    void End() override
    {
        // Must come before `Dispose`, which would otherwise call `OnCancelled` on this tie and
        // delete it, and `delete this` below would do so again.
        CancelListener::Leave();
        _object.Dispose();
        delete this;
    }

    void OnCancelled() override { delete this; }

private:
    BaseDisposable& _object;
    // Empty when the tie comes from `EndWith`, which does not own the object.
    Owned<BaseDisposable> _memory;
};

BaseDisposable::~BaseDisposable()
{
    // With an exception under way, a constructor has failed.
    if (!Disposed() && std::uncaught_exceptions() == 0)
        Log::Error("An object is freed without having ended. Make it with Make<T>(), or call its Dispose().");
    // Only the hooks of this class run here: the derived parts are gone already, so a derived
    // `OnDispose` is not reached.
    Dispose();
}

void BaseDisposable::Dispose()
{
    // `AboutToEnd` returns too, so a `Dispose` called from within `BeforeDispose` does nothing.
    if (_state != State::Alive)
        return;
    _state = State::AboutToEnd;
    Guarded("BeforeDispose", [this] { BeforeDispose(); });
    // Set before the lists are emptied: from here on `AddChild` ends newcomers at once, and the
    // children's list can only shrink.
    _state = State::Ended;

    while (!_references.IsAlone())
        _references.Next().Leave();

    // Asks for the next one afresh each time, since a listener may remove others while it runs.
    while (!_cancelListeners.IsAlone()) {
        auto& listener = static_cast<CancelListener&>(_cancelListeners.Next());
        listener.Leave();
        listener.OnCancelled();
    }

    while (!_children.IsAlone())
        EndChild(static_cast<Child&>(_children.Next()));

    try {
        OnDispose();
    } catch (...) {
        Log::Failure(TypeName(typeid(*this)) + "::OnDispose");
    }
}

CancellationToken BaseDisposable::Token() const
{
    return CancellationToken(*this);
}

void BaseDisposable::AddChild(Child& child)
{
    if (Disposed())
        EndChild(child);
    else
        child.JoinBefore(_children);
}

void BaseDisposable::AddCleanUp(std::function<void()> cleanUp)
{
    AddChild(*new CleanUp(std::move(cleanUp)));
}

void BaseDisposable::KeepUntilEnd(Owned<BaseDisposable> object)
{
    // Taken before the move, which leaves `object` empty.
    BaseDisposable& kept = *object;
    if (!kept.Disposed())
        AddChild(*new Tie(kept, std::move(object)));
}

void BaseDisposable::EndWith(BaseDisposable& other)
{
    if (!Disposed())
        other.AddChild(*new Tie(*this, {}));
}

void BaseDisposable::EndWith(const CancellationToken& token)
{
    // This object owns the callback, so if it ends first, the callback goes with it.
    token.OnCancelled(*this, [this] { Dispose(); });
}

void RefBase::ThrowEmpty(const std::type_info& type)
{
    throw std::logic_error("A Ref<" + TypeName(type) +
                           "> is used, but it is empty: never set, or its object has ended");
}

} // namespace Engine
