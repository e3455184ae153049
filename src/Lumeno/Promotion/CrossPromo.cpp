/*
 * Connects the box in the scene with the `CrossPromoService`, which gets its object, button and
 * player from `Show` and its player's errors while the box is enabled.
 */
#include "Lumeno/Promotion/CrossPromo.h"

#include "Engine/Core/Log.h"
#include "Engine/Scene/Scene.h"
#include "Lumeno/Promotion/CrossPromoService.h"

namespace Lumeno {

using namespace Engine;

void CrossPromo::Init()
{
    CrossPromoService::Instance().Init();
}

void CrossPromo::Show()
{
    CrossPromo* box = Scene::Current().FindComponentOrNull<CrossPromo>(Search::IncludeInactive);
    if (!box)
        return Log::Error("[LMPromo] There is no box in the scene.");
    // Must be set before the service shows the box, as `OnCreated` may run during that call and
    // would otherwise hide it again.
    box->_isWanted = true;
    CrossPromoService::Instance().Show(box->Object(), box->_promoButton, box->_videoPlayer);
    box->_isWanted = false;
}

void CrossPromo::Hide()
{
    CrossPromoService::Instance().Hide();
}

void CrossPromo::OnCreated()
{
    // A box that was made inactive is only created when it is shown.
    Object().SetActive(_isWanted);
}

void CrossPromo::OnEnabled()
{
    _listening = Make<BaseDisposable>();
    _videoPlayer->OnError().Subscribe(
        *_listening, [](const std::string& message) { CrossPromoService::Instance().OnVideoPlayerError(message); });
}

} // namespace Lumeno
