#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Prelude.h"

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

    /// Builds the scope, and begins to enter the saved mode.
    void Load(std::shared_ptr<ProgressGroupReporter> progress, const DirIziri& configs);

private:
    Container& _rootScope;
    Owned<Container> _gameScope{*this};
};

} // namespace Game
