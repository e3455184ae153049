#pragma once

#include "Game/Debug/Console/DebugOptions.h"
#include "Game/Debug/Console/DebugOverlay.h"

namespace Game {

class BlockerService;

/// A square for each blocker: red with the names of its holders, or green.
class BlockerOverlay final : public DebugOverlay {
public:
    explicit BlockerOverlay(const BlockerService& blockers) : _blockers(blockers) {}

private:
    void Draw() override;

    const BlockerService& _blockers;
};

class BlockerDebuggerOptions final : public BaseDisposable, public IDebugOptions {
public:
    explicit BlockerDebuggerOptions(const BlockerService& blockers) : _blockers(blockers) {}

    void Describe(OptionList& list) override;

private:
    void ToggleBlockerOverlay();

    const BlockerService& _blockers;
    Ref<BlockerOverlay> _overlay;
};

} // namespace Game
