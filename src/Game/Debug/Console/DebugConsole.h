#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class SceneObject;
}

namespace Game {

class DebugConsolePanel;

/// The developers' console: F1, or a tab at the screen's edge, opens a panel with all `IDebugOptions` of the running
/// scopes. It lies above everything else, and knows no blockers.
class DebugConsole final : public BaseDisposable, public IInitializable {
public:
    DebugConsole();
    ~DebugConsole() override;

    void Initialize() override;

    bool IsPanelVisible() const { return static_cast<bool>(_whileVisible); }
    void ShowPanel();
    void HidePanel();

    /// In the line below the options, where the warnings and errors of the log are shown too.
    void Tell(std::string text);

    /// Whether that object is a part of it.
    bool Holds(const SceneObject& object) const;

private:
    void Refresh();

    Ref<SceneObject> _root;
    Ref<SceneObject> _tab;
    /// Kept while it is hidden, so that it opens where it was left.
    Owned<DebugConsolePanel> _panel{*this};
    /// Whose options the panel lists.
    Ref<Container> _listedScope;
    Owned<BaseDisposable> _whileVisible{*this};
};

} // namespace Game
