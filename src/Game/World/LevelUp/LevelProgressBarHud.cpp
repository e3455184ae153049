/*
 * Shows the level and the progress that its owner passes in, and receives flying XP items.
 * BuildView registers it as a receiver and OnDestroyed takes it out again, with the bounce as its
 * answer to the flight service. Immediate and animated progress share one path, so text and bar
 * follow the same rules.
 */
#include "Game/World/LevelUp/LevelProgressBarHud.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/Text.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Services/Screens/ProgressBarView.h"

#include <fmt/format.h>

namespace Game {

constexpr float FillSeconds = 0.25f;

void LevelProgressBarHud::BuildView()
{
    // The instance id keeps receivers of several bars apart.
    _receiver = {.ReceiverId = std::to_string(Object().InstanceId()),
                 .TargetItemId = InventoryItems::XP,
                 .ItemFlightRoot = _flightRoot,
                 .ItemFlightSettings = _flightSettings,
                 .OnApplyBounce = [this] { Bounce(); }};
    _flights->AddItemReceiver(_receiver);
}

void LevelProgressBarHud::SetLevel(int level)
{
    for (const Ref<Text>& text : _levelTexts)
        text->SetText(std::to_string(level));
}

void LevelProgressBarHud::SetProgressImmediate(int xp, int xpRequired)
{
    // Starts the usual tween and jumps to its end.
    AnimateProgress(xp, xpRequired).Complete();
}

Tween LevelProgressBarHud::AnimateProgress(int xp, int xpRequired)
{
    // 3 of 4 gives 0.75 and the text "3/4". With nothing required, the share is 1, which also
    // avoids a division by zero, and the text is empty. The text changes at once, while the bar
    // takes its time.
    const float share = xpRequired > 0 ? static_cast<float>(xp) / static_cast<float>(xpRequired) : 1;
    _progressText->SetText(xpRequired > 0 ? fmt::format("{}/{}", xp, xpRequired) : "");
    // An earlier filling would otherwise go on pulling the bar toward its old share.
    _filling.Kill();
    _filling = Tweens::Property<&ProgressBarView::Progress, &ProgressBarView::SetProgress>(*_bar, share, FillSeconds);
    return _filling;
}

void LevelProgressBarHud::OnDestroyed()
{
    if (_flights)
        _flights->RemoveItemReceiver(_receiver);
}

void LevelProgressBarHud::Bounce()
{
    // Items may land in quick succession. Whatever scale the stopped bounce left, the new one ends
    // at 1.
    _bounce.Kill();
    _bounce = Sequence(*this)
                  .Append(Tweens::Scale(*_bounceRoot, _bounceScale, _bounceTime / 2).SetEase(Ease::OutQuad))
                  .Append(Tweens::Scale(*_bounceRoot, 1.f, _bounceTime / 2));
}

} // namespace Game
