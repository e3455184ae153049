#include "Game/World/Player/FadesOverWarden.h"

#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/StaysSeen.h"

namespace Game {

void FadesOverWarden::LateUpdate()
{
    constexpr float SeeThroughAlpha = 0.25f;
    constexpr float FadeSeconds = 0.2f;
    const float alpha = MoveTowards(_alpha, HidesWarden() ? SeeThroughAlpha : 1, Clock::Delta() / FadeSeconds);
    if (std::exchange(_alpha, alpha) != alpha)
        Object().GetComponent<CanvasGroup>().SetAlpha(alpha);
}

bool FadesOverWarden::HidesWarden() const
{
    constexpr float MuchOfHim = 0.15f;
    const StaysSeen* warden = StaysSeen::WalkerOrNull();
    return warden && warden->ScreenRect().ShareCovered(Object().GetComponent<RectTransform>().ScreenRect()) > MuchOfHim;
}

} // namespace Game
