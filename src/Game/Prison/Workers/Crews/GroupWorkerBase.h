#pragma once

#include "Game/Prison/Workers/Crews/GroupWorkerSkin.h"
#include "Game/Prison/Workers/Crews/IGroupWorkerView.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Game {

struct WorkersLevel;

/// The root of the body of a crew's worker. What he looks like is his skin, which each level replaces.
class GroupWorkerBase : public DisposableComponent, public IGroupWorkerView {
public:
    /// Only keeps its arguments: whoever overrides it calls this one first, and `CreateSkinInner` after it.
    virtual void BuildView(GroupWorkerData workerData, const WorkersLevel& workerLevel, bool isBought);
    virtual void UpdateLevel(const WorkersLevel& workerLevel);
    virtual void SetInitialCollectedItems(const CollectedItems&) {}

    /// May come while he works, and while he is on his way back.
    virtual void StartWorking() {}
    /// He finishes what he is at, and goes back to his stand.
    virtual void StopWorking() {}
    virtual void SetPlayerTriggerActive(bool) {}

    const WorkersLevel& WorkerLevel() const { return *_workerLevel; }

    const std::string& Id() const final { return _workerData.Id; }
    SceneObject& Transform() const final { return Object(); }
    GroupWorkerSkin& Skin() const final { return *_skin; }
    const GroupWorkerData& WorkerData() const final { return _workerData; }
    GroupWorkerStateType WorkerState() const final { return _workerState; }
    void SetWorkerState(GroupWorkerStateType state) final { _workerState = state; }

protected:
    /// Puts on the skin of that level, in place of the one before.
    virtual void CreateSkinInner(const WorkersLevel& workerLevel);

private:
    Ref<SceneObject> _skinRoot;
    BOOST_DESCRIBE_CLASS(GroupWorkerBase, (DisposableComponent), (), (), (_skinRoot))

    Ref<GroupWorkerSkin> _skin;
    GroupWorkerData _workerData;
    const WorkersLevel* _workerLevel = nullptr;
    GroupWorkerStateType _workerState = GroupWorkerStateType::WaitingOnStand;
};

} // namespace Game
