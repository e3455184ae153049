#include "Game/World/Player/FadesOverWarden.h"

#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void FadesOverWarden::FadeAll(const Rect& warden)
{
    Roster<FadesOverWarden>::ForEach([&](FadesOverWarden& pin) { pin.Fade(warden); });
}

void FadesOverWarden::Fade(const Rect& warden)
{
    constexpr float MuchOfHim = 0.15f;
    constexpr float SeeThroughAlpha = 0.25f;
    constexpr float FadeSeconds = 0.2f;
    const bool hidesHim = warden.ShareCovered(Object().GetComponent<RectTransform>().ScreenRect()) > MuchOfHim;
    const float alpha = MoveTowards(_alpha, hidesHim ? SeeThroughAlpha : 1, Clock::Delta() / FadeSeconds);
    if (std::exchange(_alpha, alpha) != alpha)
        Object().GetComponent<CanvasGroup>().SetAlpha(alpha);
}

} // namespace Game
