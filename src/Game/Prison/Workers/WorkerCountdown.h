#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Economy/Widgets/Tooltips.h"

namespace Game {

class UIRoots;

/// How far over a worker's feet his bubbles hang.
inline constexpr Vector3 OverWorker{0, 2.5f, 0};

/// The time left of a try, in a bubble that follows the worker for as long as this lives.
class WorkerCountdown final : public BaseDisposable {
public:
    WorkerCountdown(const GameTimer& timer, SceneObject& worker);

    void SetVisible(bool isVisible);

private:
    Inject<UIRoots> _uiRoots;
    Ref<TooltipWithTimer> _tooltip;
};

} // namespace Game
