/*
 * Opens and closes the console, and keeps its panel in step with the running scopes. `Initialize`
 * builds the scene objects and wires the tab, the close button and F1, so it has to run before the
 * other methods. While the panel is open, `_whileVisible` owns the subscriptions to the frame loop
 * and the log. Its presence is also what counts as visible, so resetting it both ends the updates
 * and marks the console as hidden.
 */
#include "Game/Debug/Console/DebugConsole.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/Template.h"
#include "Game/Debug/Console/DebugConsolePanel.h"
#include "Game/Services/Modes/GameModeService.h"

namespace Game {

namespace {

/// A mode that is being entered or left has no level to act on.
Container& ScopeToList()
{
    Container* scope = &Container::Innermost();
    const auto* modes = scope->ResolveOrNull<GameModeService>();
    // Climbs to the scope right below the root: with A in the root and B in A, it goes from B to
    // A.
    if (modes && modes->LoadingState() == LoadingState::Loading)
        while (scope->Parent() != &scope->Root())
            scope = scope->Parent();
    return *scope;
}

} // namespace

DebugConsole::DebugConsole() = default;
DebugConsole::~DebugConsole() = default;

void DebugConsole::Initialize()
{
    _root = Instantiate(*this, "Debug/Console");
    _tab = _root->Find("ConsoleTab");
    _panel = Make<DebugConsolePanel>(_root->Find("ConsolePanel"));

    _tab->GetComponent<Button>().OnClick().Subscribe(*this, [this] { ShowPanel(); });
    _panel->OnCloseClick().Subscribe(*this, [this] { HidePanel(); });
    Input::Current().OnKey().Subscribe(*this, [this](Key key) {
        if (key == Key::F1)
            IsPanelVisible() ? HidePanel() : ShowPanel();
    });
}

void DebugConsole::ShowPanel()
{
    if (IsPanelVisible())
        return;
    _whileVisible = Make<BaseDisposable>();
    // After all that could end a mode: the next touch finds no option of a scope that has gone.
    FrameLoop::At(FramePoint::AfterLateUpdate).Subscribe(*_whileVisible, [this] { Refresh(); });
    Log::OnMessage().Subscribe(*_whileVisible, [this](const LogMessage& message) {
        if (message.level != LogLevel::Info)
            _panel->ShowStatus(message);
    });
    _tab->SetActive(false);
    _panel->SetVisible(true);
    Refresh();
}

void DebugConsole::HidePanel()
{
    _whileVisible.Reset();
    _tab->SetActive(true);
    _panel->SetVisible(false);
}

void DebugConsole::Tell(std::string text)
{
    _panel->ShowStatus({LogLevel::Info, std::move(text)});
}

bool DebugConsole::Holds(const SceneObject& object) const
{
    return object.IsBelow(*_root);
}

void DebugConsole::Refresh()
{
    if (Container& scope = ScopeToList(); &scope != _listedScope.Get()) {
        // Noted before the options are gathered, so a set that throws is not asked again in every
        // frame. What was gathered until then is still listed.
        _listedScope = scope;
        OptionList list;
        Guarded("Listing the options", [&] {
            for (IDebugOptions* options : scope.ResolveAll<IDebugOptions>())
                options->Describe(list);
        });
        _panel->List(list.Sorted(), scope);
    }
    _panel->Refresh();
}

} // namespace Game
