#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/BaseDisposable.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

namespace Game {

class RequirementNotMetTooltip;
class RescuableWorkerEntity;
class UIRoots;
struct WorkersContent;

/// Tells over one facility that its worker has yet to be freed.
class RequirementNotMetWorkerPresenter final : public BaseDisposable {
public:
    /// False, and nothing is shown, without a worker or once he is freed.
    bool TryToShowRequirementTooltip(const RescuableWorkerEntity* worker, Vector3 position);
    /// Harmless if none is open.
    void CloseTooltip();

private:
    Inject<UIRoots> _uiRoots;
    Inject<const WorkersContent> _workersContent;
    Ref<RequirementNotMetTooltip> _tooltip;
};

} // namespace Game
