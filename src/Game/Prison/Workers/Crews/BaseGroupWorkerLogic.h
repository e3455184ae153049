#pragma once

#include "Game/Prison/Workers/Crews/IGroupWorkerView.h"

namespace Game {

/// What one worker of a crew does. His view makes and owns it.
class BaseGroupWorkerLogic : public BaseDisposable {
public:
    explicit BaseGroupWorkerLogic(IGroupWorkerView& view) : _view(view) {}

    virtual void SetInitialCollectedItems(const CollectedItems&) {}

protected:
    IGroupWorkerView& View() const { return _view; }

private:
    IGroupWorkerView& _view;
};

} // namespace Game
