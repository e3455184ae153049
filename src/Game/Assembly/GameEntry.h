#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class Container;
}

namespace Game {

class ProgressGroupReporter;
struct DirIziri;

/// Owns the game scope: the services that need the configuration, and last from one mode to the next.
class GameEntry final : public BaseDisposable {
public:
    explicit GameEntry(Container& rootScope) : _rootScope(rootScope) {}

    /// Builds the scope, and enters the saved mode. Tells whether that has worked; if not, the log tells why, the scope
    /// has ended, and it may be tried again.
    Task<bool> Load(std::shared_ptr<ProgressGroupReporter> progress, std::shared_ptr<const DirIziri> configs);

private:
    void BuildScope(const DirIziri& configs);

    Container& _rootScope;
    Owned<Container> _gameScope{*this};
};

} // namespace Game
