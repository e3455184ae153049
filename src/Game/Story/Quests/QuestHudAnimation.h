#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Game/Services/Screens/DisposableComponent.h"

#include <functional>

namespace Engine {
class Graphic;
}
namespace PendraAnimations {
class PendraAnimator;
}

namespace Game {

class IAudioService;
class QuestHudPanelStatusBar;

/// Plays the animations of a quest card, which its template lists by name, and their sounds.
class QuestHudAnimation final : public DisposableComponent {
public:
    /// Leaves the card invisible.
    void BuildView();

    Task<> PlayAppearAsync();
    Task<> PlayFromCompleteToInProgressAsync();
    /// `onScaleUp` runs when the card swells.
    Task<> FromInProgressToCompleteAsync(std::function<void()> onScaleUp);
    Task<> HideWithAnimationAsync() { return PlayAsync("Hide"); }
    Task<> MinimizeAsync() { return PlayAsync("Minimize"); }
    Task<> MaximizeAsync() { return PlayAsync("Maximize"); }

private:
    Task<> PlayAsync(const char* name);

    // The animations call these two.
    void PlayCachedCompleteScaleUpAnimation();
    void SetPanelShown(bool isShown);

    Ref<PendraAnimator> _animator;
    Ref<QuestHudPanelStatusBar> _statusBar;
    Ref<Graphic> _lookImage;
    Ref<Graphic> _completeIconImage;
    Ref<Graphic> _completeBgImage;

    Inject<IAudioService> _audioService;
    std::function<void()> _cachedCompleteScaleUpAction;

    BOOST_DESCRIBE_CLASS(QuestHudAnimation, (DisposableComponent), (), (),
                         (_animator, _statusBar, _lookImage, _completeIconImage, _completeBgImage,
                          PlayCachedCompleteScaleUpAnimation, SetPanelShown))
};

} // namespace Game
