#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Guard.h"

namespace Game {

class BlockerService;
class UiTutorialOverlayEntity;

struct UiTutorialOverlayInfo {
    /// It is lifted over the darkness, where it can be seen and tapped.
    Ref<SceneObject> UiToHighlight;
    /// The finger points here, also when it moves.
    Ref<SceneObject> FingerPivot;
    /// Else there is no darkness.
    bool WithFade = false;
    /// Nothing else can be tapped, the warden can't walk, and no ad breaks in.
    bool AddBlockers = false;
};

/// Points a finger at one element of the interface.
class UiTutorialOverlayService final : public BaseDisposable {
public:
    explicit UiTutorialOverlayService(BlockerService& blockers) : _blockers(blockers) {}

    /// While one is shown, a further request only adds its blockers.
    void ShowUiTutorialOverlay(const UiTutorialOverlayInfo& info);
    /// This one replaces whatever is shown.
    [[nodiscard]] Guard ShowWhileHeld(const UiTutorialOverlayInfo& info);

    /// Harmless when none is shown.
    void HideUiTutorialOverlay();

    bool HasOverlay() const { return static_cast<bool>(_overlay); }
    /// Null when none is shown.
    const UiTutorialOverlayInfo* OverlayInfo() const;

private:
    void OnDispose() override { HideUiTutorialOverlay(); }

    BlockerService& _blockers;
    Owned<UiTutorialOverlayEntity> _overlay{*this};
};

} // namespace Game
