#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

#include <map>

namespace Game {

class GroupWorkerSkin;

enum class GroupWorkerStateType { WaitingOnStand = 1, StoppingWork, Working };

/// Amounts by item id.
using CollectedItems = std::map<std::string, int>;

/// Who a crew's worker is, and where he belongs.
struct GroupWorkerData {
    /// "CleanerWorker_0".
    std::string Id;
    /// Of the level that brings him.
    int Index = 0;
    Ref<SceneObject> RestPoint;
    /// Empty for one who was bought before the level began, and once the stand is gone.
    Ref<SceneObject> StandPoint;
};

/// A crew's worker, as his logic sees him.
class IGroupWorkerView {
public:
    virtual const std::string& Id() const = 0;
    virtual SceneObject& Transform() const = 0;
    /// It changes with his level.
    virtual GroupWorkerSkin& Skin() const = 0;
    virtual const GroupWorkerData& WorkerData() const = 0;

    /// His logic keeps it true: a try is over only when all are `WaitingOnStand` again.
    virtual GroupWorkerStateType WorkerState() const = 0;
    virtual void SetWorkerState(GroupWorkerStateType state) = 0;

protected:
    ~IGroupWorkerView() = default;
};

} // namespace Game
