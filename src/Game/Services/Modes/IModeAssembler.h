#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/GameMode.h"

#include <memory>

namespace Engine {
class Container;
class ContainerBuilder;
} // namespace Engine

namespace Game {

class ProgressGroupReporter;

/// The life of one mode.
class IModeEntry {
public:
    virtual Task<> EnterAsync(bool fromApplicationStart, std::shared_ptr<ProgressGroupReporter> progress,
                              CancellationToken token) = 0;
    virtual Task<> ExitAsync() = 0;

protected:
    ~IModeEntry() = default;
};

/// Knows what the modes are made of. `GameModeService` decides when one is made.
class IModeAssembler {
public:
    /// The place, among so many expeditions, of the one whose turn it is.
    virtual int NextExpeditionIndex(int expeditionCount) = 0;

    /// For an expedition, the caller has registered its `LevelGroupContent` and `LevelConfig`.
    virtual void Configure(ContainerBuilder& builder, GameMode mode) = 0;
    virtual IModeEntry& EntryOf(Container& modeScope) = 0;

    /// The player has set out on an expedition, whose scope is built. Not called for one that the save brings back.
    virtual void NotifyExpeditionStarted(Container& modeScope) = 0;
    /// A mode that is not the run's first is being shown.
    virtual void NotifySwitched(GameMode mode) = 0;

protected:
    ~IModeAssembler() = default;
};

} // namespace Game
