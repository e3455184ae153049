#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

#include <memory>
#include <string>

// The workers, as their offers see them.

namespace Game {

class GameTimer;

/// A crew that is hired level by level.
class ICrewForHire {
public:
    virtual ~ICrewForHire() = default;

    /// False once it is complete.
    virtual bool CanUpgradeWorkers() const = 0;
    virtual const Subject<>& OnLevelUpdated() const = 0;
};

class ICrewsForHire {
public:
    virtual ~ICrewsForHire() = default;

    /// Null for a crew that this mode does not have. It lasts as long as the mode.
    virtual const ICrewForHire* CrewOrNull(const std::string& groupWorkerId) const = 0;
};

/// A worker of a production station, on the map.
class IWorkerForHire {
public:
    virtual ~IWorkerForHire() = default;

    /// His first try is free.
    virtual bool IsDemoAvailable() const = 0;
    virtual bool IsDemoUsed() const = 0;

    /// Null unless the next trial must be waited for.
    virtual std::shared_ptr<GameTimer> TrialCooldownTimer() const = 0;
};

/// A purchase must be in the saves before the trackers hear of it: listen to it from the scope's start on.
class IWorkersForHire {
public:
    virtual ~IWorkersForHire() = default;

    /// Null for one who is not on this level.
    virtual const IWorkerForHire* WorkerOrNull(const std::string& workerId) const = 0;

    /// Starts his try, and shows him.
    virtual void RequestDemoShow(const std::string& workerId) = 0;
};

} // namespace Game
