#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Services/Modes/IModeAssembler.h"

namespace Game {

class ILevelStarter;

/// The life of one mode. Each mode's scope has one subclass of it; features take part as `ILevelStateFixer`,
/// `ILevelBuilder` and `ILevelStarter`.
class ModeEntry : public BaseDisposable, public IModeEntry {
public:
    explicit ModeEntry(Container& scope);

    /// Fixers, assets, music, pools, the warden, the level, builders; then the loading screen goes and the starters
    /// run. The first failure ends it.
    Task<> EnterAsync(bool fromApplicationStart, std::shared_ptr<ProgressGroupReporter> progress,
                      CancellationToken token) final;

    /// Is done when it returns. It also clears up after an entry that failed; a step that fails is logged, and the rest
    /// goes on.
    Task<> ExitAsync() final;

protected:
    virtual std::string MusicKey() const { return "MainTheme"; }
    /// The first step of the entry.
    virtual void StartEnter() {}
    /// Places the level's own objects, after the warden and before the builders.
    virtual void BuildLevel() = 0;
    /// The last step of the exit.
    virtual void FinishExit() {}

    Container& Scope() const { return _scope; }
    /// The mode was restored from the save, not chosen just now.
    bool LoadFromApplicationStart() const { return _loadFromApplicationStart; }
    /// The owner of what the mode builds. That ends in its order of building, before any service of the scope.
    BaseDisposable& Disposables() const { return *_disposables; }

private:
    void StartStarters();
    void ExitStarters();

    Container& _scope;
    Owned<BaseDisposable> _disposables{*this, Make<BaseDisposable>()};
    std::vector<ILevelStarter*> _started;
    bool _loadFromApplicationStart = false;
};

} // namespace Game
