#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

#include <set>

namespace Engine {
enum class Key;
}

namespace Game {

class DebugConsole;
class DestroyDebuggerOptions;

/// 1 to 9 set the time scale, D destroys, T teleports and S does both. They rest while the console or a popup with
/// a field to type in is open.
class KeyboardShortcuts final : public BaseDisposable, public IInitializable {
public:
    KeyboardShortcuts(const DebugConsole& console, const DestroyDebuggerOptions& destroy)
        : _console(console), _destroy(destroy)
    {
    }

    void Initialize() override;

private:
    void ActOnPressed();

    const DebugConsole& _console;
    const DestroyDebuggerOptions& _destroy;
    /// In this frame.
    std::set<Key> _pressed;
};

} // namespace Game
